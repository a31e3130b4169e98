/*
 * Checks `matching` on three rows, joining the ids of the kept rows into one string so that their
 * order is tested too.
 */
import { expect, test } from 'vitest';
import { matching } from './rows';

test('a list request selects rows by whatever they know of it', () => {
  const rows = [
    { id: 'a', name: '轴承 6204', status: 0, isOpen: true },
    { id: 'b', name: '轴承 6305', status: 2, isOpen: false },
    { id: 'c', name: '螺栓 M8', status: 2, isOpen: true },
  ];
  const ids = (criteria: object) =>
    matching(rows, criteria)
      .map(({ id }) => id)
      .join('');
  // Paging keys are ignored because no row has them.
  expect(ids({ maxResultCount: 10, skipCount: 0, name: '', status: null })).toBe('abc');
  expect(ids({ name: '轴承' })).toBe('ab');
  // The text '2' finds the number 2, because both are compared as text.
  expect(ids({ status: '2', isOpen: true })).toBe('c');
  expect(ids({ status: [0, 1] })).toBe('a');
  expect(ids({ status: [] })).toBe('abc');
});
