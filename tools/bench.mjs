// The second half of `npm run bench`: the built app in a browser whose processor is slowed four times.
// `node tools/bench.mjs longList` runs one measurement on the last build.
import { createServer } from 'vite';

const vite = await createServer({
  appType: 'custom',
  server: { middlewareMode: true, ws: false, watch: null },
});
try {
  await (await vite.ssrLoadModule('/bench/run.ts')).measure(process.argv.slice(2));
} finally {
  await vite.close();
}
