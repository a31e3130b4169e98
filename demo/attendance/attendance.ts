import type { Api } from '../Api';
import { clockIn } from './clockIn';
import { confirmations } from './confirmations';
import { statistics } from './statistics';

/** Everything about attendance. All of it reads the one `attendanceBook`. */
export function attendance(api: Api) {
  clockIn(api);
  statistics(api);
  confirmations(api);
}
