import { extname } from 'node:path';
import { build, type Rolldown } from 'vite';
import { onTestFinished } from 'vitest';
import { startDemo } from '../demo/startDemo';
import { openApp } from './phone';

let built: Promise<Map<string, string | Uint8Array>> | undefined;

/** The normal build leaves the gallery out. This one has it, and stays in memory. */
async function buildWithGallery() {
  const { output } = (await build({
    logLevel: 'error',
    mode: 'gallery',
    build: { write: false },
  })) as Rolldown.RolldownOutput;
  return new Map(output.map(file => [`/${file.fileName}`, file.type === 'chunk' ? file.code : file.source]));
}

const types: Record<string, string> = { '.js': 'text/javascript', '.css': 'text/css' };

/** Like `openApp`, on one page of the gallery: for widgets and kits in states that no real page shows. */
export async function openGallery(name: string) {
  const files = await (built ??= buildWithGallery());
  const demo = await startDemo({
    client: {
      page: async () => String(files.get('/index.html')),
      file({ url = '' }, response) {
        response.writeHead(files.has(url) ? 200 : 404, { 'content-type': types[extname(url)] ?? '' });
        response.end(files.get(url));
      },
    },
  });
  onTestFinished(demo.close);
  const app = await openApp({ demo, query: `?gallery=${name}` });
  await app.page.locator('.layer[data-phase=settled]').nth(1).waitFor();
  return app;
}
