import { expect, test } from 'vitest';
import { MaterialOfferedLine } from '#/modules/warehouse/records/outboundLines';
import { mostToIssue, newMaterialLine } from './materialLine';

test.each([
  [8, 5, 5, 8],
  [3, 5, 3, 3],
  [8, null, 0, 8],
  [null, 5, 0, 0],
  [-2, 5, 0, 0],
])('with %s available and %s to order a line issues %s, with over-issuance %s', (stock, waiting, ...most) => {
  const line = MaterialOfferedLine.fromJson({ availableStockCount: stock, waitOrderQuantity: waiting });
  expect([mostToIssue(line), mostToIssue(line, true)]).toEqual(most);
});

test('a new line starts in the place that its apply names, and keeps keys that only the server knows', () => {
  const offered = MaterialOfferedLine.fromJson({
    id: 'applied-1',
    waitOrderQuantity: 5,
    availableStockCount: 0.3,
    conversionRate: 3,
    warehouseLocationId: 'a',
    warehouseLocationName: 'A-01',
    workStepId: 'step-7',
  });
  expect(newMaterialLine(offered, { warehouseId: 'w', applyLineKey: 'applyLineId' })).toMatchObject({
    applyLineId: 'applied-1',
    outboundQuantity: 0.3,
    basicUnitQuantity: 0.9,
    warehouseLocations: [{ id: 'a', warehouseLocationName: 'A-01' }],
    workStepId: 'step-7',
  });
});
