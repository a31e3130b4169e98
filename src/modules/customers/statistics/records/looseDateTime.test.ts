/*
 * Checks that looseDateTime accepts extra spaces and compact numbers, and gives null for other
 * forms.
 */
import { expect, test } from 'vitest';
import { looseDateTime } from './looseDateTime';

test.each([
  [' 2024-03-05  09:00 ', '2024-03-05T09:00:00'],
  [20240305, '2024-03-05T00:00:00'],
  ['2024/03/05', null],
  ['', null],
])('%j is read as %s', (given, time) => {
  // Compares the first 19 characters, up to the seconds, and ignores what follows.
  expect(looseDateTime.fromJson(given)?.slice(0, 19) ?? null).toBe(time);
});
