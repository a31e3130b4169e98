/*
 * Checks the corrections between start, end and typed hours; each row lists exactly the fields
 * that may change, so an extra value fails too.
 */
import { expect, test } from 'vitest';
import { afterTimeChange, afterTypedHours } from './workTimes';

/**
 * Null passes through, so a row can leave a time out.
 */
const at = (time: string | null) => time && `2026-05-01T${time}.000`;

// 08:20:59 gives 20 whole minutes, and 20 / 60 rounds to 0.33.
test.each([
  ['08:00:00', '17:30:00', { actualWorkingHours: 9.5 }],
  ['08:00:00', '08:20:59', { actualWorkingHours: 0.33 }],
  ['08:00:00', '08:00:30', { actualWorkingHours: 0 }],
  ['08:00:00', '07:59:59', { actualWorkingHours: 1, endTime: at('09:00:00') }],
  [null, '08:00:00', {}],
])('work from %s to %s', (start, end, changes) =>
  expect(afterTimeChange({ starTime: at(start), endTime: at(end) })).toEqual(changes),
);

// 0.01 hours are 0.6 minutes, rounded to 1, hence 16:59.
test.each([
  [2, '08:00:00', null, { endTime: at('10:00:00') }],
  [1.25, '08:00:00', '17:00:00', { starTime: at('15:45:00') }],
  [0.01, null, '17:00:00', { starTime: at('16:59:00') }],
  [0, '08:00:00', '17:00:00', {}],
  [null, '08:00:00', '17:00:00', {}],
  [2, null, null, {}],
])('%s hours typed, between %s and %s', (hours, start, end, changes) =>
  expect(afterTypedHours({ starTime: at(start), endTime: at(end), actualWorkingHours: 9 }, hours)).toEqual(
    changes,
  ),
);
