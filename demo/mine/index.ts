import type { Api } from '../Api';
import { certification } from './certification';
import { profile } from './profile';
import { terminals } from './terminals';

/** What the user's own pages ask for. Avatars are in `files.ts`, versions in `versions.ts`. */
export function mine(api: Api) {
  profile(api);
  terminals(api);
  return certification(api);
}
