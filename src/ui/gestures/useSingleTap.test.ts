import { expect, test } from 'vitest';
import { isRepeated } from './useSingleTap';

test.each([
  [0, undefined, false],
  [500, 0, true],
  [1000, 0, true],
  [1200, 0, false],
])('a tap at %d ms after one at %s: repeated %s', (now, last, repeated) => {
  expect(isRepeated(now, last, 1000)).toBe(repeated);
});
