/*
 * Pins down how the rings differ between production and rework orders when the plan is exceeded,
 * zero or missing, and how the mean treats excess.
 */
import { expect, test } from 'vitest';
import { productionRings, reportedRings, reworkRings } from './progress';

const process = (...[processQuantity, assignTaskQuantity, processReportQuantity]: (number | null)[]) => ({
  processName: '焊接',
  processQuantity: processQuantity ?? null,
  assignTaskQuantity: assignTaskQuantity ?? null,
  processReportQuantity: processReportQuantity ?? null,
});

// With 50 planned and 60 assigned, production shows 60 / 50 = 1.2 and rework stops at 1. A missing
// plan counts as 1 for production, but gives 0 for rework.
test.each([
  // planned, assigned, reported → production, rework
  [
    [50, 60, 10],
    [1.2, 0.2],
    [1, 0.2],
  ],
  [
    [0, 5, 5],
    [0, 0],
    [0, 0],
  ],
  [
    [null, 30, 10],
    [30, 10],
    [0, 0],
  ],
  [
    [100, 0, 20],
    [0, 0],
    [0, 0.2],
  ],
])('the rings of a process with the quantities %j', (quantities, production, rework) => {
  const shares = [productionRings, reworkRings].map(ringsOf => {
    const { scheduled, reported } = ringsOf([process(...quantities)]);
    return [scheduled[0]!.value, reported[0]!.value];
  });
  expect(shares).toEqual([production, rework]);
});

// 30 of 10 is cut to 1 and a plan of 0 gives 0, so the mean is (1 + 0) / 2 = 0.5. Uncut it would
// be 1.5.
test('a process that is reported above its plan does not raise the mean', () => {
  expect(reportedRings([process(10, 10, 30), process(0, 0, 5)]).mean).toBe(0.5);
});
