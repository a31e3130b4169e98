import { daysFrom, monthOfDay, monthsFrom, weekdayOf } from '#/core/format/months';

// The server's key of an option is its position in these two lists.
export const peopleLabels = ['全公司', '选部门', '选员工', '本人'];
export const timeLabels = ['今天', '昨天', '本周', '上周', '本月', '上月'];

const WHOLE_COMPANY = 0;
export const SOME_DEPARTMENTS = 1;
export const SOME_MEMBERS = 2;
export const ONLY_ME = 3;
const THIS_MONTH = 4;

/** Whose figures are shown. `ids` are departments or users. `label` replaces that of the option. */
export interface CountedPeople {
  key: number;
  ids: readonly string[];
  label?: string;
}

export interface DashboardScope {
  people: CountedPeople;
  time: number;
}

const wholeDays = (first: string, last: string) => ({
  startTime: `${first}T00:00:00`,
  endTime: `${last}T23:59:59`,
});

export function periodOfOption(time: number, today: string) {
  if (time < 2) return wholeDays(daysFrom(today, -time), daysFrom(today, -time));
  if (time < THIS_MONTH) {
    const monday = daysFrom(today, -((weekdayOf(today) + 6) % 7) - 7 * (time - 2));
    return wholeDays(monday, daysFrom(monday, 6));
  }
  const month = monthsFrom(monthOfDay(today), THIS_MONTH - time);
  return wholeDays(`${month}-01`, daysFrom(`${monthsFrom(month, 1)}-01`, -1));
}

/** Turns "last visited so many days ago" into a period of dates. */
export const lastVisitPeriod = ([least, most]: readonly [number, number?], today: string) =>
  wholeDays(most ? daysFrom(today, -most) : '0001-01-01', daysFrom(today, -least));

export const queryOfScope = ({ people: { key, ids }, time }: DashboardScope, today: string) => ({
  allCompany: key === WHOLE_COMPANY,
  departmentIds: key === SOME_DEPARTMENTS ? ids : [],
  userIds: key === SOME_MEMBERS || key === ONLY_ME ? ids : [],
  ...periodOfOption(time, today),
});
export type DashboardQuery = ReturnType<typeof queryOfScope>;

/** For the two options that need no picker. */
export const plainPeople = (key: number, userId: string): CountedPeople => ({
  key,
  ids: key === ONLY_ME ? [userId] : [],
});

/**
 * The scope that the user has saved on the server. Invalid parts are replaced by defaults.
 * 全公司 is never chosen unless it is offered.
 */
export function startingScope(saved: string, offered: readonly number[], userId: string): DashboardScope {
  const { user, time } = Object(parsedOrNothing(saved));
  const isCompany = offered.includes(WHOLE_COMPANY) && !offered.includes(ONLY_ME);
  const fallback = plainPeople(isCompany ? WHOLE_COMPANY : ONLY_ME, userId);
  return {
    people: (offered.includes(user?.key) && savedPeople(user, userId)) || fallback,
    time: typeof time?.key === 'number' && timeLabels[time.key] ? time.key : THIS_MONTH,
  };
}

function savedPeople(
  { key, data }: { key: number; data: unknown },
  userId: string,
): CountedPeople | undefined {
  if (key === WHOLE_COMPANY || key === ONLY_ME) return plainPeople(key, userId);
  const chosen = Array.isArray(data) ? data : [];
  const ids = chosen.flatMap(one => (typeof one === 'string' ? one : (one?.id?.toString() ?? [])));
  if (!ids.length) return undefined;
  const named = chosen.filter(one => one?.id != null && one.name != null).length;
  return { key, ids, label: key === SOME_MEMBERS && named ? `${named}个员工` : undefined };
}

function parsedOrNothing(json: string): unknown {
  try {
    return JSON.parse(json);
  } catch {
    return undefined;
  }
}
