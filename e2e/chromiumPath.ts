import { existsSync } from 'node:fs';
import { delimiter, join } from 'node:path';

const names = ['chromium', 'chromium-browser', 'google-chrome', 'chrome'];

/** The browser of the journeys: the one that CHROMIUM names, or the first on the path. */
export function chromiumPath(): string {
  const places = (process.env.PATH ?? '').split(delimiter);
  const found = names.flatMap(name => places.map(place => join(place, name))).find(existsSync);
  const path = process.env.CHROMIUM || found;
  if (!path) throw new Error('No Chromium on the PATH. Install it, or set CHROMIUM to where it is.');
  return path;
}
