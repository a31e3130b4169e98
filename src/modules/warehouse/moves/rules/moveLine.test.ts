import { expect, test } from 'vitest';
import { ProductUnitConversion, StockRow, type Taken, withBatch, withPlace } from '#/modules/stock';
import {
  inOtherWarehouse,
  type MoveLine,
  moveStock,
  moveTotals,
  newMoveLine,
  repeatedMoveSerial,
  sentMoveLine,
  withMoveQuantity,
  withMoveUnit,
  withOtherProduct,
  withTargetPlace,
} from './moveLine';

const stock = StockRow.fromJson({
  id: 'stock',
  skuId: 'sku',
  productName: '螺钉',
  basicUnitId: 'piece',
  referenceCostPrice: 2.5,
  produceDate: '2024-03-01T00:00:00',
});
const lineWith = (values: Partial<MoveLine> = {}): MoveLine => ({ ...newMoveLine(stock), ...values });
const withSerials = (...serials: string[]) => ({
  productFeature: { isSerialNumberManagementEnabled: true },
  sequenceNos: serials.map(sequenceNo => ({ sequenceNo })),
  moveQuantity: serials.length,
  basicUnitQuantity: serials.length,
});
const chosen: Partial<MoveLine> = {
  outWarehouseLocationId: 'A',
  outWarehouseAreasId: 'area',
  inWarehouseLocationId: 'B',
  inWarehouseAreasId: 'area',
  batchNos: ['lot&PC1'],
  produceDate: '2024-03-01T00:00:00',
  availableStockCount: 12,
  moveQuantity: 5,
  basicUnitQuantity: 5,
};
const after = (line: MoveLine, pick: (taken: Taken) => Taken) => ({
  ...line,
  ...moveStock.write(line, pick(moveStock.read(line))),
});
const at = (id: string) => (taken: Taken) => withPlace(taken, { id, name: id }, 30);

test.each([null, 100])('a new line counts in the basic unit, also when the stock has the rate %s', rate => {
  const line = newMoveLine({ ...stock, conversionRate: rate });
  expect(line).toMatchObject({ auxiliaryUnitId: 'piece', monetaryCost: 2.5, produceDate: null });
  expect(withMoveQuantity(line, 2.5).basicUnitQuantity).toBe(2.5);
});

test.each([
  ['a typed quantity means the new unit', { moveQuantity: 5 }, 12, 5, 60],
  ['a half is rounded up', { moveQuantity: 0.0001 }, 0.5, 0.0001, 0.0001],
  ['no quantity stays none', {}, 12, null, 0],
  ['serial numbers stay as many pieces', withSerials('1', '2', '3'), 2, 1.5, 3],
  ['a unit without a factor counts as 1', withSerials('1', '2'), null, 2, 2],
])('another unit: %s', (_, values, convertionFactor, moveQuantity, basicUnitQuantity) => {
  const unit = ProductUnitConversion.fromJson({ fromUnitId: 'box', convertionFactor });
  expect(withMoveUnit(lineWith(values), unit)).toMatchObject({
    auxiliaryUnitId: 'box',
    moveQuantity,
    basicUnitQuantity,
  });
});

test.each([
  [5, 5],
  [0, 0],
  [null, 1],
])('a batch leaves the quantity %s as %s', (moveQuantity, expected) => {
  const line = after(lineWith({ ...chosen, moveQuantity }), taken =>
    withBatch(taken, { id: 'other', no: '' }, 8),
  );
  expect(line).toMatchObject({ batchNos: ['other&'], produceDate: null, moveQuantity: expected });
});

test('another place takes away what was chosen in the old one, and the same place nothing', () => {
  expect(after(lineWith(chosen), at('A'))).toMatchObject(chosen);
  expect(after(lineWith(chosen), at('C'))).toMatchObject({
    outWarehouseAreasId: null,
    batchNos: [],
    produceDate: null,
    availableStockCount: 30,
    moveQuantity: 5,
    inWarehouseLocationId: 'B',
  });
  expect(withTargetPlace(lineWith(chosen), { id: 'C', name: 'C' }).inWarehouseAreasId).toBeNull();
});

test('serial numbers outlast the first place, but not a second one', () => {
  const placed = after(lineWith(withSerials('1', '2')), at('A'));
  expect(placed).toMatchObject({ sequenceNos: { length: 2 }, moveQuantity: 2 });
  expect(after(placed, at('C'))).toMatchObject({ sequenceNos: [], moveQuantity: null, basicUnitQuantity: 0 });
});

test('in another warehouse a line keeps its product and its quantity only', () => {
  expect(inOtherWarehouse(lineWith(chosen))).toMatchObject({
    skuId: 'sku',
    moveQuantity: 5,
    outWarehouseLocationId: '',
    inWarehouseLocationId: '',
    batchNos: [],
    produceDate: null,
    availableStockCount: null,
  });
});

test('another product keeps nothing of the old one', () => {
  const old = lineWith({ ...chosen, monetaryCostText: '9.00' });
  const sent = sentMoveLine({ ...old, ...withOtherProduct(old, { ...stock, skuId: 'other' }) }, 1);
  expect(sent).toEqual(sentMoveLine(lineWith({ skuId: 'other' }), 1));
});

test('a repeated serial number names the later line', () => {
  const lines = [['1'], ['2'], ['3', '1']].map(serials => lineWith(withSerials(...serials)));
  expect(repeatedMoveSerial(lines)).toEqual({ message: '第3条分录：序列号在分录行中重复', index: 2 });
  expect(repeatedMoveSerial(lines.slice(1))).toBeUndefined();
});

test('totals are rounded after each line, and the cost is not multiplied', () => {
  const lines = [1, 1, 1.5].map(basicUnitQuantity =>
    lineWith({ basicUnitQuantity, volume: 0.00005, weight: 2 }),
  );
  expect(moveTotals.map(([, total]) => total(lines))).toEqual(['3.5000', '0.0003', '7.0000', '7.5000']);
});

test('a line is sent without its names and without the id of its stock', () => {
  const sequenceNos = [{ sequenceNo: '1', batchNo: 'PC1', id: 'serial' }, { sequenceNo: '2' }];
  const sent = JSON.parse(JSON.stringify(sentMoveLine(lineWith({ sequenceNos }), 2)));
  expect(sent).toMatchObject({ number: 2, skuId: 'sku', remark: null });
  expect(sent.sequenceNos).toEqual([{ sequenceNo: '1', batchNo: 'PC1' }, { sequenceNo: '2' }]);
  for (const key of ['id', 'productName', 'inWarehouseAreasId']) expect(sent).not.toHaveProperty(key);
});
