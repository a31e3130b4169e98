import tailwind from '@tailwindcss/vite';
import react from '@vitejs/plugin-react';
import { defineConfig } from 'vitest/config';
import packageJson from './package.json' with { type: 'json' };
import { directImports } from './tools/build/directImports.ts';
import { firstLoad } from './tools/build/firstLoad.ts';
import { licenses } from './tools/build/licenses.ts';
import { olderStyles } from './tools/build/olderStyles.ts';
import { packOf } from './tools/build/packs.ts';
import { safeImports } from './tools/build/safeImports.ts';
import { refreshPages } from './tools/refreshPages.ts';

export default defineConfig({
  // Where Vite keeps the packages that it prepares for the browser. `npm ci` empties the usual folder, and a running app
  // would break. The React plug-in leaves packages as they are only in a folder with the name `node_modules`.
  cacheDir: '.vite/node_modules',
  plugins: [refreshPages, react(), tailwind(), directImports, safeImports, olderStyles, firstLoad, licenses],
  resolve: { tsconfigPaths: true },
  // Only a worker imports this, so the development server would not find it until the first scan.
  optimizeDeps: { include: ['barcode-detector/ponyfill'] },
  define: { __APP_VERSION__: JSON.stringify(packageJson.version) },
  build: {
    // The oldest web views that the app runs in.
    target: ['chrome92', 'safari15.4'],
    rolldownOptions: {
      output: {
        codeSplitting: {
          includeDependenciesRecursively: false,
          groups: [{ name: packOf, debugName: 'packs' }],
        },
      },
    },
  },
  test: {
    env: { TZ: 'Asia/Shanghai' },
    reporters: ['default', './tools/closingLine.ts'],
    projects: [
      {
        extends: true,
        test: {
          name: 'unit',
          include: ['{src,demo}/**/*.test.{ts,tsx}'],
          testTimeout: 30_000, // the machine may be busy
          sequence: { groupOrder: 0 },
        },
      },
      {
        extends: true,
        test: {
          name: 'journeys',
          include: ['e2e/**/*.test.ts'],
          globalSetup: 'e2e/support/buildApp.ts',
          // Long time limits, few browsers and one retry, because the machine may be busy.
          // The report names the tests that were repeated.
          retry: 1,
          testTimeout: 120_000,
          hookTimeout: 60_000,
          expect: { poll: { timeout: 20_000 } },
          maxWorkers: 4,
          sequence: { groupOrder: 1 },
        },
      },
    ],
  },
});
