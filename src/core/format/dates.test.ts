import { expect, test } from 'vitest';
import {
  clockTimeOf,
  formatDate,
  localIso,
  padDate,
  padDateWithSlashes,
  parseDate,
  showDateTime,
} from './dates';

test.each([
  ['2024-04-30T20:00:00Z', 'yyyy-MM-dd', '2024-05-01'],
  ['2024-04-30T20:00:00-08:00', 'yyyy-MM-dd HH:mm', '2024-05-01 12:00'],
  ['2024-05-01', 'yyyy-MM-dd HH:mm:ss', '2024-05-01 00:00:00'],
  ['2024-05-01 08:30', 'HH:mm:ss', '08:30:00'],
  ['2024-05-01T08:30:00.1234567', 'yyyy年MM月dd日', '2024年05月01日'],
  ['0001-01-01T00:00:00', 'yyyyMMdd', '00010101'],
  ['2024-02-30', 'yyyy-MM-dd', undefined],
  ['2024-13-01', 'yyyy-MM-dd', undefined],
  ['5月1日', 'yyyy-MM-dd', undefined],
  ['', 'yyyy-MM-dd', undefined],
  [null, 'yyyy-MM-dd', undefined],
])('%s as %s is %s', (text, pattern, shown) => {
  expect(formatDate(text, pattern)).toBe(shown);
});

test('a picked time is sent as local time and read back as the same moment', () => {
  const picked = new Date(2024, 4, 1, 8, 30);
  expect(localIso(picked)).toBe('2024-05-01T08:30:00.000');
  expect(parseDate(localIso(picked))).toEqual(picked);
  expect(showDateTime(picked.toISOString())).toBe('2024-05-01 08:30:00');
});

test.each([
  [padDate, '2024-5-7', '2024-05-07'],
  [padDate, '2024-05', ''],
  [padDateWithSlashes, '2024-5-7', '2024/05/07'],
  [clockTimeOf, '2024-05-07T08:30:00+08:00', '08:30'],
  [clockTimeOf, '2024-05-07T08:30:00Z', ''],
  [clockTimeOf, '', ''],
])('%o of %s is %s', (format, text, result) => {
  expect(format(text)).toBe(result);
});
