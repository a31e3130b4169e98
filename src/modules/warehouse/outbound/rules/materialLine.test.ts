import { expect, test } from 'vitest';
import { MaterialOfferedLine } from '#/modules/warehouse/outbound/records/lines';
import { issuesTooMuch, mostToIssue, newMaterialLine } from './materialLine';
import { roundedOutboundStock } from './outboundLine';

const origin = { warehouseId: 'w', applyLineKey: 'applyLineId' };

test.each([
  [8, 5, 5, 8],
  [3, 5, 3, 3],
  [8, null, 0, 8],
  [null, 5, 0, 0],
  [-2, 5, 0, 0],
  ['8.00', '5.00', 5, 8],
])('with %s available and %s to order a line issues %s, with over-issuance %s', (stock, waiting, ...most) => {
  const line = MaterialOfferedLine.fromJson({ availableStockCount: stock, waitOrderQuantity: waiting });
  expect([mostToIssue(line), mostToIssue(line, true)]).toEqual(most);
});

test('a new line starts in the place that its apply names, and has the keys that the server sent', () => {
  const offered = MaterialOfferedLine.fromJson({
    id: 'applied-1',
    waitOrderQuantity: 5,
    availableStockCount: 0.3,
    conversionRate: 3,
    warehouseLocationId: 'a',
    warehouseLocationName: 'A-01',
    workStepId: 'step-7',
  });
  const line = newMaterialLine(offered, origin);
  expect(line).not.toHaveProperty('unitMonetaryCost');
  expect(line).toMatchObject({
    applyLineId: 'applied-1',
    outboundQuantity: 0.3,
    basicUnitQuantity: 0.9,
    warehouseLocations: [{ id: 'a', warehouseLocationName: 'A-01' }],
    workStepId: 'step-7',
  });
});

test('the last two serial numbers can be issued, although quantities have been rounded', () => {
  const offered = MaterialOfferedLine.fromJson({
    productFeature: { isSerialNumberManagementEnabled: true },
    conversionRate: 3,
    waitOrderQuantity: 0.6665,
    availableStockCount: 0.6666,
  });
  const line = newMaterialLine(offered, origin);
  expect(issuesTooMuch({ ...line, sequenceNo: ['a', 'b'], outboundQuantity: 0.6667 })).toBe(false);
  expect(issuesTooMuch({ ...line, sequenceNo: ['a', 'b', 'c'], outboundQuantity: 1 })).toBe(true);
});

test('the last 20 pieces in boxes of 12 can be issued from their only place', () => {
  const offered = { conversionRate: 12, waitOrderQuantity: 5, availableStockCount: 1.6667 };
  const line = newMaterialLine(MaterialOfferedLine.fromJson(offered), origin);
  const placed = roundedOutboundStock.write(line, { place: { id: 'a', name: 'A' }, serials: [], stock: 20 });
  expect(issuesTooMuch({ ...line, ...placed })).toBe(false);
});
