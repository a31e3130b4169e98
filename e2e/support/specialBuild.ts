import { extname } from 'node:path';
import { build, type InlineConfig, type Rolldown } from 'vite';
import { onTestFinished } from 'vitest';
import { startDemo } from '../../demo/startDemo';

const types: Record<string, string> = {
  '.js': 'text/javascript',
  '.css': 'text/css',
  '.wasm': 'application/wasm',
};

async function buildInMemory(config: InlineConfig) {
  const built = await build({ ...config, logLevel: 'error', build: { write: false } });
  const { output } = built as Rolldown.RolldownOutput;
  return new Map(output.map(file => [`/${file.fileName}`, file.type === 'chunk' ? file.code : file.source]));
}

/** A build that differs from the normal one, made once. Each call of the result starts a demo that serves it. */
export function specialBuild(config: InlineConfig) {
  let built: ReturnType<typeof buildInMemory> | undefined;
  return async () => {
    const files = await (built ??= buildInMemory(config));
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
    return demo;
  };
}
