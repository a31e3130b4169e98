import { expect, test } from 'vitest';
import { SaleOutboundApplyLine } from '#/modules/warehouse/outbound/records/lines';
import { ProposedStock } from '#/modules/warehouse/outbound/records/proposal';
import { proposalRequest, proposedLines } from './proposal';

const applied = (id: string, more = {}) =>
  SaleOutboundApplyLine.fromJson({
    id,
    skuId: `sku-${id}`,
    waitOrderQuantity: 5,
    conversionRate: 12,
    ...more,
  });
const asked = [
  applied('a'),
  applied('b', { availableStockCount: 9 }),
  applied('c', { productFeature: { isSerialNumberManagementEnabled: true } }),
];
const origin = { warehouseId: 'w', applyLineKey: 'saleOutboundApplyProductId' };
const answer = (...items: object[]) =>
  proposedLines(
    asked,
    items.map(item => ProposedStock.fromJson({ number: 2, skuId: 'sku-b', outboundQuantity: 2, ...item })),
    origin,
  );

test('the request asks for all that is still to order, in both units', () => {
  const lines = [applied('a', { waitOrderQuantity: 3, conversionRate: 0.33335 }), applied('b')];
  expect(proposalRequest(lines, 'w').items).toMatchObject([
    { number: 1, outboundQuantity: 3, basicUnitQuantity: 1.0001 },
    { number: 2, outboundQuantity: 5, basicUnitQuantity: 60 },
  ]);
});

test.each<[string, object[], string]>([
  ['nothing found', [], 'a5 b5 c0'],
  ['two stocks for one line come first', [{}, { outboundQuantity: 3 }], 'b2 b3 a5 c0'],
  ['a position as text', [{ number: '2' }], 'b2 a5 c0'],
  ['positions of no line', [{ number: 0 }, { number: 4 }, { number: 'x' }, { number: null }], 'a5 b5 c0'],
  ['another SKU', [{ number: 1, outboundQuantity: null }], 'a5 b5 c0'],
  ['serial numbers are still to choose', [{ number: 3, skuId: 'sku-c', basicUnitQuantity: 24 }], 'c0 a5 b5'],
])('%s', (_, items, lines) =>
  expect(
    answer(...items)
      .map(({ id, outboundQuantity }) => `${id}${outboundQuantity}`)
      .join(' '),
  ).toBe(lines),
);

test('a line takes over the place, batch and dates, and keeps what the server leaves out', () => {
  const place = { warehouseLocationId: 'p', warehouseLocationName: 'A-01' };
  const dates = { produceDate: '2024-03-05T23:20:00Z', expirationDate: 'soon' };
  expect(answer({ ...place, ...dates, batchNo: 'B01' })[0]).toMatchObject({
    saleOutboundApplyProductId: 'b',
    warehouseId: 'w',
    warehouseLocations: [{ id: 'p', warehouseLocationName: 'A-01' }],
    batchNo: ['&B01'],
    produceDate: '2024-03-05',
    expirationDate: null,
    basicUnitQuantity: 24,
    availableStockCount: 9,
  });
});

test('a stock without a quantity fails the whole proposal', () =>
  expect(() => answer({}, { outboundQuantity: null })).toThrow());
