import { expect, test } from 'vitest';
import { changesIn, lineKey, linesOf } from './lines';

interface Line {
  product: string;
  quantity?: number;
  batchNo?: string;
}

test('a late change reaches its line after other lines have moved', () => {
  let all: readonly Line[] = [];
  const lines = linesOf(
    () => all,
    now => (all = now),
  );
  const bearing = { product: '轴承' };
  lines.add({ product: '齿轮' }, bearing, bearing);
  const [gear, first, second] = all;
  const key = lineKey(second!);

  lines.change(second!, { quantity: 2 });
  lines.remove(gear!);
  lines.change(second!, { batchNo: 'B1' }); // asked for before the quantity was typed
  lines.change(gear!, { batchNo: 'B2' });
  expect(all).toEqual([first, { product: '轴承', quantity: 2, batchNo: 'B1' }]);
  expect(lineKey(all[1]!)).toBe(key);
});

test('a picker that answers the whole line replaces only what it has changed', () => {
  const atTap = { product: '轴承', quantity: 1, batchNo: 'B1' };
  expect(changesIn({ ...atTap, quantity: 2 }, atTap)).toEqual({ quantity: 2 });
});
