import type { Plugin } from 'vite';
import { idOf } from './packs.ts';

/** Replaces the function that Vite puts around every `import()`, so that a failed import can be tried again. */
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
