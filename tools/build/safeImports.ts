import type { Plugin } from 'vite';
import { idOf } from './packs.ts';

/** Vite puts a helper around every `import()`, and tells it the files. Ours takes its place, so that no failure lasts. */
export const safeImports: Plugin = {
  name: 'safe-imports',
  apply: 'build',
  config: () => ({
    build: {
      modulePreload: {
        // Vite would leave out a file that needs no others.
        resolveDependencies: (file, needed, { hostType }) =>
          hostType === 'js' ? [...new Set([file, ...needed])] : needed,
      },
    },
  }),
  transform: {
    filter: { id: /vite\/preload-helper/ },
    handler: () => ({
      code: `import { importWhenFetched } from ${JSON.stringify(idOf('src/core/importWhenFetched.ts'))};
        export { importWhenFetched as __vitePreload };
        export const __vitePreloadThunk = (code, files) => importWhenFetched(code, files).then(next => next?.());`,
      map: null,
    }),
  },
};
