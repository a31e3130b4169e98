import { parseDate } from '#/core/dates';

/** A span of time. Both ends are local times as the pickers answer them. */
export interface Period {
  from?: string;
  to?: string;
}

/** Why an end can't be taken next to the other one, if so. A span may be as short as a moment. */
export function rangeProblem(period: Period, end: keyof Period, picked: string): string | undefined {
  const other = period[end === 'from' ? 'to' : 'from'];
  if (!other) return undefined;
  const distance = parseDate(picked).getTime() - parseDate(other).getTime();
  if (end === 'from' && distance > 0) return '开始时间不能晚于结束时间';
  if (end === 'to' && distance < 0) return '结束时间不能早于开始时间';
  return undefined;
}
