import tailwind from '@tailwindcss/vite';
import react from '@vitejs/plugin-react';
import type { Plugin } from 'vite';
import { defineConfig } from 'vitest/config';
import packageJson from './package.json' with { type: 'json' };

/** Nobody else's code runs beside the user's tokens. Not under `npm start`, whose reloading needs more. */
const contentPolicy: Plugin = {
  name: 'content-policy',
  apply: 'build',
  transformIndexHtml: () => [
    {
      tag: 'meta',
      attrs: {
        'http-equiv': 'Content-Security-Policy',
        content:
          "script-src 'self' 'wasm-unsafe-eval'; worker-src 'self'; object-src 'none'; base-uri 'none'; form-action 'none'",
      },
      injectTo: 'head-prepend',
    },
  ],
};

export default defineConfig({
  plugins: [react(), tailwind(), contentPolicy],
  resolve: { tsconfigPaths: true },
  define: { __APP_VERSION__: JSON.stringify(packageJson.version) },
  // The oldest web view the app promises to run in.
  build: { target: ['chrome111', 'safari16.4'] },
  test: {
    env: { TZ: 'Asia/Shanghai' },
    reporters: ['default', './tools/closingLine.ts'],
    projects: [
      {
        extends: true,
        test: { name: 'unit', include: ['{src,demo}/**/*.test.{ts,tsx}'], sequence: { groupOrder: 0 } },
      },
      {
        extends: true,
        // The journeys drive the built app in a browser; `npm test` builds it first.
        test: {
          name: 'journeys',
          include: ['e2e/**/*.test.ts'],
          // Patient, few browsers at a time, and a second chance: a busy machine is no fault of the app.
          // The report names what was repeated.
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
