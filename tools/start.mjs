// `npm start`: the app with a demo back end behind it, in one process. It starts again when a file of the demo changes.
// Only this computer can open it, unless HOST names another address. The demo's passwords are known to everybody.
import { readFile } from 'node:fs/promises';
import { createServer as createHttpServer } from 'node:http';
import { connect } from 'node:net';
import { createServer } from 'vite';

const port = Number(process.env.PORT) || 5173;
const host = process.env.HOST || '127.0.0.1';
const server = createHttpServer();
const vite = await createServer({ appType: 'custom', server: { middlewareMode: true, hmr: { server } } });
const { startDemo } = await vite.ssrLoadModule('/demo/startDemo.ts');

const client = {
  page: async () => vite.transformIndexHtml('/', await readFile('index.html', 'utf8')),
  file: vite.middlewares,
};
/** Another development server may have the port on ::1 only, where browsers look first for `localhost`. */
const failIfTaken = port =>
  new Promise((done, fail) => {
    connect(port, '::1', () => fail({ code: 'EADDRINUSE', port }))
      .on('error', done)
      .setTimeout(1000, done); // a firewall may never answer
  });
try {
  await Promise.all([port, port + 1].map(failIfTaken));
  const { url, webUrl } = await startDemo({ port, host, server, client });
  console.log(`
  The app   ${url}
  Sign in   13800000001, password demo1234
  Others    ${webUrl} has more accounts, codes to scan and notifications to send
`);
} catch (error) {
  if (error.code !== 'EADDRINUSE') throw error;
  console.error(`Port ${error.port} is taken. Choose another: PORT=5200 npm start`);
  process.exit(1);
}
