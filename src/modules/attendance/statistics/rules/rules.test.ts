import { expect, test } from 'vitest';
import { DayClockRecord } from '#/modules/attendance/records/dayStatistics';
import { UserClockRecord } from '#/modules/attendance/records/monthStatistics';
import { clockStep, dotsOfDay } from './dayRecords';
import { dayOnEntering, halfYearOf, type PeriodUnit, steppedDate } from './periods';

test.each([
  ['2023-11', '2023-12', '2023-12-01'],
  ['2024-04', '2024-05', '2024-05-10'],
  ['2024-05', '2024-06', undefined],
  ['2024-07', '2024-06', '2024-06-01'],
])('on 10 May 2024 a move from %s to %s selects %s', (from, month, day) => {
  expect(dayOnEntering(from, month, '2024-05-10')).toBe(day);
});

test.each([
  ['2024-06', '2024-01', '2024-06'],
  ['2024-07', '2024-07', '2024-12'],
])('%s is in the half year from %s to %s', (month, first, last) => {
  expect([halfYearOf(month)[0], halfYearOf(month).at(-1)]).toEqual([first, last]);
});

test.each<[string, PeriodUnit, 1 | -1, string | undefined]>([
  ['2024-02-28', 'day', 1, '2024-02-29T00:00:00.000'],
  ['2024-01-01T00:00:00.000', 'day', -1, '2023-12-31T00:00:00.000'],
  ['2024-01-31T17:45:00.120', 'month', 1, '2024-02-01T00:00:00.000'],
  ['2060-05-20', 'month', 1, '2060-06-01T00:00:00.000'],
  ['2060-06-01', 'month', 1, undefined],
  ['2060-06-06', 'day', 1, undefined],
  ['2000-01-01', 'day', -1, undefined],
  ['2000-01-20', 'month', -1, undefined],
])('%s, one %s by %i: %s', (date, unit, step, next) => {
  expect(steppedDate(date, unit, step)).toBe(next);
});

test.each([
  [{}, []],
  [{ isClock: true }, ['bg-brand']],
  [{ isClock: true, isAbnormal: true, isChange: true }, ['bg-warning', 'bg-faint']],
])('a day with %o has the dots %o', (flags, dots) => {
  expect(dotsOfDay(UserClockRecord.fromJson(flags))).toEqual(dots);
});

const at = { clockAddress: '一厂', clockSqName: '门口' };
test.each([
  [{ recordType: 2 }, { isInOrder: true, approvalTime: undefined, source: undefined }],
  [
    { recordType: 7, clockTime: '2024-03-05T09:01:00' },
    { isInOrder: true, approvalTime: '2024-03-05T09:01:00' },
  ],
  [{ recordType: 4, clockTime: '2024-03-05T08:41:00+09:00' }, { approvalTime: '2024-03-05T08:41:00' }],
  [
    { recordType: 6, clockTime: '' },
    { isInOrder: false, approvalTime: '2024-03-05T00:00:00' },
  ],
  [{ ...at, clockMethods: 0 }, { source: { by: 'place', text: '一厂' } }],
  [{ ...at, clockMethods: 1 }, { source: { by: 'wifi', text: '门口' } }],
  [{ ...at, clockMethods: 3 }, { source: { by: 'machine', text: '门口' } }],
  [{ ...at, clockMethods: 2 }, { source: { by: 'place', text: '' } }],
])('the record %o shows %o', (record, shown) => {
  expect(clockStep(DayClockRecord.fromJson(record), '2024-03-05')).toMatchObject(shown);
});
