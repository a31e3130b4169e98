import { expect, test } from 'vitest';
import { daysFrom, daysInMonth, monthGrid, monthsFrom } from './months';

test.each([
  ['a month that fills its weeks', '2027-02', 1, undefined, 28, '2027-02-01', '2027-02-28'],
  ['one that begins on the last day of a week', '2026-02', 1, undefined, 35, '2026-01-26', '2026-03-01'],
  ['one that touches six weeks', '2026-08', 1, undefined, 42, '2026-07-27', '2026-09-06'],
  ['weeks from Sunday on, always six', '2026-02', 0, 6, 42, '2026-02-01', '2026-03-14'],
  ['a leap year', '2028-02', 1, undefined, 35, '2028-01-31', '2028-03-05'],
])('%s', (_, month, firstDay, weeks, count, first, last) => {
  const days = monthGrid(month, firstDay, weeks);
  expect([days.length, days[0], days.at(-1)]).toEqual([count, first, last]);
});

test('months go on over the end of a year', () => {
  expect([monthsFrom('2026-12', 1), monthsFrom('2026-01', -1)]).toEqual(['2027-01', '2025-12']);
});

test.each([
  ['2024-02-28', 1, '2024-02-29'],
  ['2023-03-01', -1, '2023-02-28'],
  ['2024-12-31', 1, '2025-01-01'],
])('%s and %i days', (day, count, expected) => expect(daysFrom(day, count)).toBe(expected));

test('February follows the leap years', () => {
  expect(['2024-02', '2100-02', '2000-02'].map(daysInMonth)).toEqual([29, 28, 29]);
});
