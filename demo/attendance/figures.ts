import type { AttendanceBook, RecordType, WorkDay } from './AttendanceBook';

/** One thing that the statistics count. */
export interface Figure {
  name: string;
  unit: string;
  /** How much of it a day has. */
  amount(day: WorkDay, book: AttendanceBook): number;
}

const BREAK_HOURS = 1;

const tenths = (value: number) => Math.round(value * 10) / 10;

const sides = ['on', 'off'] as const;
const cards =
  (...types: (RecordType | undefined)[]): Figure['amount'] =>
  (day, book) =>
    sides.filter(side => types.includes(book.typeOf(day, side))).length;
const approvedHours =
  (kind: string) =>
  ({ approval }: WorkDay) =>
    approval?.kind === kind ? approval.hours : 0;

/** By the keys under which they are sent. */
export const figures = {
  averageWorkTime: {
    name: '平均工时',
    unit: '小时',
    amount: ({ on, off }) =>
      on && off
        ? Math.max(
            0,
            tenths((Date.parse(`${off.time}Z`) - Date.parse(`${on.time}Z`)) / 3_600_000 - BREAK_HOURS),
          )
        : 0,
  },
  workDays: { name: '出勤天数', unit: '天', amount: ({ on, off }) => (on || off ? 1 : 0) },
  restDays: { name: '休息天数', unit: '天', amount: ({ state }) => Number(state === 'rest') },
  lateCount: { name: '迟到', unit: '次', amount: cards('late', 'veryLate') },
  earlyCount: { name: '早退', unit: '次', amount: cards('early') },
  lostCardCount: {
    name: '缺卡',
    unit: '次',
    amount: (day, book) => (book.isAbsent(day) ? 0 : cards('missed')(day, book)),
  },
  absenteeismCount: { name: '旷工', unit: '天', amount: (day, book) => Number(book.isAbsent(day)) },
  overTime: { name: '加班', unit: '小时', amount: approvedHours('overtime') },
  outCardCount: {
    name: '外勤卡',
    unit: '次',
    amount: day => sides.filter(side => day[side]?.isOutside).length,
  },
  userNotScheduleCount: {
    name: '未排班',
    unit: '天',
    amount: ({ state }) => Number(state === 'unscheduled'),
  },
  outWork: { name: '外出', unit: '小时', amount: approvedHours('outing') },
  outTrip: { name: '出差', unit: '天', amount: ({ approval }) => Number(approval?.kind === 'trip') },
  leaveTime: { name: '请假', unit: '小时', amount: approvedHours('leave') },
} satisfies Record<string, Figure>;

/** The sum over these days. For the working time it is the average of the days that have one. */
export function totalOf(figure: Figure, days: readonly WorkDay[], book: AttendanceBook) {
  const amounts = days.map(day => figure.amount(day, book)).filter(Boolean);
  const sum = amounts.reduce((all, one) => all + one, 0);
  return tenths(figure === figures.averageWorkTime ? sum / (amounts.length || 1) : sum);
}

/** Marks a number that `withDecimals` writes with its decimal point, also if it is whole. */
export const decimal = (value: number, places = 1) => `decimal:${value.toFixed(places)}`;

export const withDecimals = (answer: object) =>
  new Response(JSON.stringify(answer).replace(/"decimal:([-\d.]+)"/g, '$1'), {
    headers: { 'content-type': 'application/json' },
  });
