import { fieldsOf } from '#/core/fieldsOf';
import { looseInteger, looseList, looseText } from './looseValues';

/** When a door lets people through. */
export interface Passage {
  /** 1 is Sunday, 7 is Saturday. */
  openWeekDays: readonly number[];
  groupPeriodList: readonly { beginTime: string; endTime: string }[];
}

export const passageDays = [
  { label: '周一', value: 2 },
  { label: '周二', value: 3 },
  { label: '周三', value: 4 },
  { label: '周四', value: 5 },
  { label: '周五', value: 6 },
  { label: '周六', value: 7 },
  { label: '周日', value: 1 },
];

export const allDayPassage = { beginTime: '00:00', endTime: '23:59' };

export function readPassage(reply: Record<string, unknown>): Passage {
  const periods = looseList(reply.groupPeriodList)
    .map(fieldsOf)
    .map(({ beginTime, endTime }) => ({
      beginTime: looseText(beginTime, allDayPassage.beginTime),
      endTime: looseText(endTime, allDayPassage.endTime),
    }));
  return {
    openWeekDays: looseList(reply.openWeekDays)
      .map(day => looseInteger(day) ?? 0)
      .filter(day => day > 0),
    groupPeriodList: periods.length ? periods : [allDayPassage],
  };
}

/** The days keep the server's order until one is added. */
export const orderedDays = (before: readonly number[], now: readonly number[]) =>
  now.length > before.length ? now.toSorted((one, other) => one - other) : now;

/** "8:5" and "08:05:00" as "08:05". What can't be read counts as 0. */
export function hourAndMinute(time: string): string {
  const [hour, minute] = time.split(':');
  return [hour, minute].map(part => String(looseInteger(part) ?? 0).padStart(2, '0')).join(':');
}

export function passageProblem({ openWeekDays, groupPeriodList }: Passage): string | undefined {
  if (!openWeekDays.length) return '请选择可通行周期';
  const isWrong = groupPeriodList.some(
    ({ beginTime, endTime }) => hourAndMinute(beginTime) >= hourAndMinute(endTime),
  );
  return isWrong ? '结束时间必须大于开始时间' : undefined;
}
