import { expect, test } from 'vitest';
import { dateWheels } from './dateWheels';

const MONTH = 1;

test.each([
  ['date', '2024-05-10', '2024-05-10'],
  ['date', '2024-05-10T20:00:00Z', '2024-05-11'],
  ['date', '1900-01-01', '1900-01-01'],
  ['dateTime', '2024-05-10 08:30:00', '2024-05-10T08:30:00.000'],
  ['time', '08:05:00', '08:05:00'],
] as const)('a %s begun at %s and confirmed at once is %s', (kind, current, text) => {
  const { wheels, textOf } = dateWheels(kind, current);
  expect(textOf(wheels.start)).toBe(text);
});

test('the day becomes the last one of a shorter month, and comes back in a longer one', () => {
  const { wheels, textOf } = dateWheels('date', '2024-01-31');
  const february = wheels.settle(wheels.start.with(MONTH, 1), MONTH);
  expect(textOf(february)).toBe('2024-02-29');
  expect(wheels.lists(february)[2]).toHaveLength(29);
  const march = wheels.settle(february.with(MONTH, 2), MONTH);
  expect(textOf(march)).toBe('2024-03-31');
});
