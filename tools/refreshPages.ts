import type { Plugin } from 'vite';

/**
 * Under `npm start`, a changed definition shows at once, and open pages keep their input. Vite's React plug-in does that
 * only for a file with a component of its own. After a change in any other, the app would start again.
 * An open form keeps its old `follow` and `number`.
 */
export const refreshPages: Plugin = {
  name: 'refresh-pages',
  apply: (_, { mode }) => mode === 'development',
  enforce: 'pre',
  transform: {
    // Not `pages.ts`: a new `lazyPage` has no code yet, and open pages would be empty.
    filter: { id: /\/src\/modules\/.*(?<!\/pages)\.tsx?$/, code: "'#/kit/" },
    // This is how the plug-in knows such a file.
    handler: code => ({
      code: `${code}\nimport 'react/jsx-dev-runtime';\nif (0) $RefreshReg$();`,
      map: null,
    }),
  },
};
