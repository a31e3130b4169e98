import { readFile } from 'node:fs/promises';
import { extname, join, normalize } from 'node:path';
import type { Client } from './startDemo';

const types: Record<string, string> = {
  '.js': 'text/javascript',
  '.css': 'text/css',
  '.html': 'text/html; charset=utf-8',
  '.svg': 'image/svg+xml',
  '.wasm': 'application/wasm',
  '.mp3': 'audio/mpeg',
  '.png': 'image/png',
};

/** The folder of the build. */
const dist = process.env.DIST ?? 'dist';

/** The app as `npm run build` leaves it. */
export const builtClient: Client = {
  page: () => readFile(join(dist, 'index.html'), 'utf8'),
  async file(request, response) {
    const path = normalize(new URL(request.url!, 'http://demo').pathname);
    try {
      const content = await readFile(join(dist, path));
      response.setHeader('content-type', types[extname(path)] ?? 'application/octet-stream');
      response.end(content);
    } catch {
      response.writeHead(404).end();
    }
  },
};
