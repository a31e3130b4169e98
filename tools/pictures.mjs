// `npm run pictures`: makes the README's strip of pictures again, from the last build.
import { createServer } from 'vite';

process.env.TZ = 'Asia/Shanghai';
process.env.FONTS = 'machine'; // the journeys' own have no Chinese letters
const vite = await createServer({
  appType: 'custom',
  server: { middlewareMode: true, ws: false, watch: null },
});
try {
  await (await vite.ssrLoadModule('/tools/pictures/makeStrip.ts')).makeStrip('docs/pictures.webp');
} finally {
  await vite.close();
}
