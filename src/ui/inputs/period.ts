import { parseDate } from '#/core/format/dates';

/** A span of time. Both ends are local times as the pickers answer them. */
export interface Period {
  from?: string;
  to?: string;
}

/** The message if the picked time would put the start after the end. Both may be equal. */
export function rangeProblem(period: Period, end: keyof Period, picked: string): string | undefined {
  const other = period[end === 'from' ? 'to' : 'from'];
  if (!other) return undefined;
  const distance = parseDate(picked).getTime() - parseDate(other).getTime();
  if (end === 'from' && distance > 0) return '开始时间不能晚于结束时间';
  if (end === 'to' && distance < 0) return '结束时间不能早于开始时间';
  return undefined;
}
