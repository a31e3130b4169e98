import { expect, test } from 'vitest';
import { NO_SHELF_DATES, withPlace } from '#/modules/stock';
import { SaleOutboundOrderLine } from '#/modules/warehouse/outbound/records/lines';
import { AllocationOutboundLine } from '#/modules/warehouse/transfers/records/allocations';
import {
  allocatedStock,
  editedOutboundLine,
  mostToTake,
  outboundStock,
  repeatedOutboundSerial,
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

test('the cost of an edited line is worked out again', () => {
  const line = lineWith({ basicUnitQuantity: 3, laborCosts: 0.1, unitMonetaryCost: 0.2, monetaryCost: 99 });
  expect(editedOutboundLine(line, 'w').monetaryCost).toBe(0.9);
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
