import type { Api } from '../Api';
import { clockIn } from './clockIn';

/** Everything about attendance. All of it reads the one `attendanceBook`. */
export function attendance(api: Api) {
  clockIn(api);
}
