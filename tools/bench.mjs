// The second half of `npm run bench`: the built app in a browser whose processor is slowed four times.
import { createServer } from 'vite';

const vite = await createServer({
  appType: 'custom',
  server: { middlewareMode: true, ws: false, watch: null },
});
try {
  await (await vite.ssrLoadModule('/bench/phone.ts')).measure();
} finally {
  await vite.close();
}
