/*
 * Answers look-ups of enum members by full name, and of areas.
 */
import type { Api } from './Api';
import { areas } from './areas';
import { membersOf } from './enums';

export function lookUps(api: Api) {
  api.get('/api/common/get-enum', ({ query }) => membersOf(query.fullName ?? ''));
  api.get('/api/area/get-areas', () => areas);
}
