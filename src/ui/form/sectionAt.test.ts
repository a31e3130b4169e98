import { expect, test } from 'vitest';
import { sectionAt } from './sectionAt';

test.each([
  [[0, 400, 900], 0],
  [[-300, 106, 600], 1],
  [[-300, 107, 600], 0],
  [[-900, -500, 20], 2],
  [[200, 400, 900], 0],
])('with heads at %j the section is %d', (tops, section) => {
  expect(sectionAt(tops)).toBe(section);
});
