// `npm start`: the app with a demo back end behind it, in one process.
import { readFile } from 'node:fs/promises';
import { createServer } from 'vite';

const port = Number(process.env.PORT) || 5173;
const vite = await createServer({
  appType: 'custom',
  server: { middlewareMode: true, hmr: { port: port + 2 } },
});
const { startDemo } = await vite.ssrLoadModule('/demo/startDemo.ts');

const client = {
  page: async () => vite.transformIndexHtml('/', await readFile('index.html', 'utf8')),
  file: vite.middlewares,
};
try {
  const { url } = await startDemo({ port, client });
  console.log(`\n  vuda    ${url}\n  account 13800000001, demo1234\n`);
} catch (error) {
  console.error(
    error.code === 'EADDRINUSE' ? `Port ${port} is taken. Choose another: PORT=5200 npm start` : error,
  );
  process.exit(1);
}
