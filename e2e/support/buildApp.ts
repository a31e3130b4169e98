import { execSync } from 'node:child_process';

/** The journeys drive the built app, so it is built first. `DIST` names a build that is ready. */
export default function buildApp() {
  if (process.env.DIST) return;
  // Vitest sets it to "test". The build would then have React's development code.
  const env = { ...process.env, NODE_ENV: 'production' };
  execSync('npm run --silent build -- --logLevel warn', { env, stdio: 'inherit' });
}
