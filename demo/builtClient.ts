/*
 * Reads the files of a built web client from a folder and answers requests with them. `page` hands
 * the text of index.html to its caller, while `file` writes the whole response itself, with type,
 * caching and compression, or a 404. Both read from disk at each call and keep nothing in memory.
 * The folder of the exported client is fixed when the module loads.
 */
import { readFile } from 'node:fs/promises';
import { extname, join, normalize } from 'node:path';
import { promisify } from 'node:util';
import { gzip } from 'node:zlib';
import type { Client } from './startDemo';

/**
 * Keys are in the form that extname returns, with the dot and in lower case. Other extensions are
 * sent as a plain byte stream.
 */
const types: Record<string, string> = {
  '.js': 'text/javascript',
  '.css': 'text/css',
  '.html': 'text/html; charset=utf-8',
  '.svg': 'image/svg+xml',
  '.wasm': 'application/wasm',
  '.mp3': 'audio/mpeg',
  '.png': 'image/png',
};

/** Serves a build from its folder. Scripts and styles are compressed, as a real server does. */
export const clientIn = (folder: string): Client => ({
  // The encoding makes this a string instead of a buffer. If index.html is missing, the promise
  // rejects and the caller has to deal with it, unlike in `file`.
  page: () => readFile(join(folder, 'index.html'), 'utf8'),
  async file(request, response) {
    // The base is there because request.url is only a path, which URL can't parse alone. Taking
    // the pathname drops the query, so "/assets/a.js?v=1" reads assets/a.js.
    const path = normalize(new URL(request.url!, 'http://demo').pathname);
    try {
      // The read comes before any header is set, so a failed read still leaves a clean response
      // for the 404 below.
      const content = await readFile(join(folder, path));
      const isCompressed = /\.(js|css)$/.test(path) && request.headers['accept-encoding']?.includes('gzip');
      response.setHeader('content-type', types[extname(path)] ?? 'application/octet-stream');
      // 31536000 seconds are 365 days, and "immutable" tells the browser not to ask again. This
      // suits only files whose name changes with their content.
      if (request.url!.startsWith('/assets/'))
        response.setHeader('cache-control', 'max-age=31536000, immutable');
      if (isCompressed) response.setHeader('content-encoding', 'gzip');
      response.end(isCompressed ? await promisify(gzip)(content) : content);
    } catch {
      response.writeHead(404).end();
    }
  },
});

/** The app as `npm run build` leaves it. */
export const builtClient = clientIn(process.env.DIST ?? 'dist');
