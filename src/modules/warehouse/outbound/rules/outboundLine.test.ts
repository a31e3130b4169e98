import { expect, test } from 'vitest';
import { NO_SHELF_DATES, withPlace } from '#/modules/stock';
import { withCostOfQuantity } from '#/modules/warehouse/documents/rules/lineCost';
import { SaleOutboundApplyLine, SaleOutboundOrderLine } from '#/modules/warehouse/outbound/records/lines';
import { AllocationOutboundLine } from '#/modules/warehouse/transfers/records/allocations';
import {
  allocatedStock,
  mostToTake,
  newOutboundLine,
  outboundStock,
  repeatedOutboundSerial,
  withOutboundQuantity,
  withSavedQuantities,
} from './outboundLine';

const lineWith = (values: object) => SaleOutboundOrderLine.fromJson(values);

test.each([
  [3, 5, 3],
  [8, 5, 5],
  [null, 5, 5],
  [-2, 5, 0],
  [8, null, 0],
])('with %s available and %s to order a line takes %s', (availableStockCount, waitOrderQuantity, most) =>
  expect(mostToTake(lineWith({ availableStockCount, waitOrderQuantity }))).toBe(most),
);

test('another place takes away all that belonged to the old one, and the quantity of serial numbers', () => {
  const line = lineWith({
    productFeature: { isSerialNumberManagementEnabled: true },
    conversionRate: 3,
    warehouseAreaId: 'area-a',
    warehouseLocations: [{ id: 'a' }],
    batchNo: ['7&PC1'],
    produceDate: '2026-05-01',
    sequenceNo: ['SN1'],
    outboundQuantity: 0.3333,
  });
  const moved = withPlace(outboundStock.read(line), { id: 'b', name: 'B-01' }, 20);
  expect(outboundStock.write(line, moved)).toMatchObject({
    warehouseAreaId: null,
    batchNo: [],
    produceDate: null,
    sequenceNo: [],
    outboundQuantity: 0,
    availableStockCount: 6.6666,
  });
});

test.each([
  ['goes back as it came', 1, { unitMonetaryCost: 0.2 }, 99],
  ['follows a new quantity', 3, { unitMonetaryCost: 0.2 }, 0.9],
  ['stays without a unit cost', 3, {}, 99],
])('the cost of an edited line %s', (_, outboundQuantity, costs, monetaryCost) => {
  const quantity = { outboundQuantity: 1, basicUnitQuantity: 1 };
  const saved = lineWith({ ...quantity, laborCosts: 0.1, monetaryCost: 99, ...costs });
  const [line] = withSavedQuantities([saved], 'saleOutboundApplyProductId');
  const changed = { ...line!, ...withOutboundQuantity(line!, outboundQuantity) };
  expect(withCostOfQuantity(changed).monetaryCost).toBe(monetaryCost);
});

test.each([
  ['a part', 6, 10, { monetaryCost: 85, unitMonetaryCost: 8.5 }, 51],
  ['a part, without a unit cost', 6, 10, { monetaryCost: 85 }, 85],
  ['all, without a total', 10, 10, { unitMonetaryCost: 8.5 }, 85],
  ['all, with a rounded unit cost', 3, 3, { monetaryCost: 10, unitMonetaryCost: 3.3333 }, 10],
  [
    'half, with a unit cost that is rounded up',
    4,
    8,
    { monetaryCost: 10.003, unitMonetaryCost: 1.2504 },
    5.0015,
  ],
  ['all, if the apply has the cost of one', 10, 10, { monetaryCost: 8.5, unitMonetaryCost: 8.5 }, 85],
])('the cost of a new line: %s', (_, quantity, basicUnitQuantity, costs, monetaryCost) => {
  const applied = SaleOutboundApplyLine.fromJson({ basicUnitQuantity, ...costs });
  const origin = { warehouseId: 'w', applyLineKey: 'saleOutboundApplyProductId' };
  expect(withCostOfQuantity(newOutboundLine(applied, origin, quantity)).monetaryCost).toBe(monetaryCost);
});

const several = {
  warehouseLocations: [
    { id: 'a', warehouseLocationName: 'A-01' },
    { id: 'b', warehouseLocationName: 'B-01' },
  ],
  batchNo: ['7&PC1', '8&PC2'],
};

test('new serial numbers leave the other places and batches of a line', () => {
  const line = lineWith(several);
  const taken = { ...outboundStock.read(line), serials: [{ sequenceNo: 'SN1' }] };
  expect(outboundStock.write(line, taken)).toMatchObject({ ...several, sequenceNo: ['SN1'] });
  const moved = withPlace(taken, { id: 'c', name: 'C-01' }, 20);
  expect(outboundStock.write(line, moved)).toMatchObject({ warehouseLocations: [{ id: 'c' }], batchNo: [] });
});

test('the limits of an edited order are never below what it was saved with', () => {
  const saved = [6, 4].map(outboundQuantity =>
    lineWith({
      saleOutboundApplyProductId: 'apply',
      outboundQuantity,
      waitOrderQuantity: 0,
      availableStockCount: 1,
    }),
  );
  const [line] = withSavedQuantities(saved, 'saleOutboundApplyProductId');
  expect(mostToTake(line!)).toBe(6);
  // Other stock has its own limit, and the whole order may keep its 10 of the apply.
  expect([3, 30].map(availableStockCount => mostToTake({ ...line!, availableStockCount }))).toEqual([3, 10]);
});

test('a serial number can be taken once for each SKU', () => {
  const lines = [
    ['a', 'SN1'],
    ['b', 'SN1'],
    ['a', 'SN1'],
  ].map(([skuId, serial]) => ({ skuId: skuId!, sequenceNo: [serial!] }));
  expect(repeatedOutboundSerial(lines.slice(0, 2))).toBeUndefined();
  expect(repeatedOutboundSerial(lines)).toBe('"产品分录3"序列号在分录行中重复：SN1');
});

test('an allocation rounds the stock, and keeps the local days of its lot', () => {
  const dates = { ...NO_SHELF_DATES, produceDate: '2024-03-04T16:00:00.000Z' };
  const boxes = AllocationOutboundLine.fromJson({ conversionRate: 12 });
  expect(allocatedStock.write(boxes, { serials: [], dates, stock: 20 })).toMatchObject({
    availableStockCount: 1.6667,
    produceDate: '2024-03-05',
    expirationDate: null,
  });
});
