import { execFile } from 'node:child_process';
import { mkdtemp, rm } from 'node:fs/promises';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { promisify } from 'node:util';
import { clientIn } from '../demo/builtClient';

/** Builds the app with the gallery, which the normal build leaves out. `remove` deletes this build. */
export async function buildGallery() {
  const folder = await mkdtemp(join(tmpdir(), 'gallery-'));
  const command = ['node_modules/vite/bin/vite.js', 'build', '--mode', 'gallery', '--outDir', folder];
  await promisify(execFile)(process.execPath, command, { env: { ...process.env, NODE_ENV: 'production' } });
  return { client: clientIn(folder), remove: () => rm(folder, { recursive: true }) };
}
