import { expect, test } from 'vitest';
import { StockRow } from '#/modules/stock';
import { AllocationApplyHead, AllocationSentLine } from '#/modules/warehouse/transfers/records/allocations';
import {
  allocatedFrom,
  allocatedLine,
  allocationSteps,
  arrivingBatches,
  arrivingLine,
  inOrderOfSending,
  sentBeyondApply,
} from './allocations';

test.each([
  [{ toExamineStatus: 0 }, []],
  [{}, ['canSend']],
  [{ alreadyOutboundOrderQuantity: 9.5 }, ['canSend']],
  [{ alreadyOutboundOrderQuantity: 10 }, []],
  [{ alreadyOutboundOrderQuantity: 4, alreadyOutboundOrderToExamineQuantity: 4 }, ['canSend', 'canReceive']],
  [
    {
      alreadyOutboundOrderQuantity: 10,
      alreadyOutboundOrderToExamineQuantity: 10,
      alreadyWarehousingOrderQuantity: 10,
    },
    [],
  ],
  [{ toExamineStatus: null, outboundStatus: 2, warehousingStatus: 2 }, ['canEndSending']],
  [{ toExamineStatus: null, outboundStatus: 2, warehousingStatus: 2, endStatus: 1 }, ['canEndReceiving']],
  [{ toExamineStatus: null, outboundStatus: 2, warehousingStatus: 2, endStatus: 2 }, []],
])('an apply for 10 with %j offers %j', (values, offered) => {
  const apply = AllocationApplyHead.fromJson({ toExamineStatus: 2, applyAllocationQuantity: 10, ...values });
  const steps = Object.entries(allocationSteps(apply));
  expect(steps.filter(([, isOffered]) => isOffered).map(([name]) => name)).toEqual(offered);
});

const sending = (
  of: string | null,
  outboundQuantity: number | null,
  waitOrderQuantity = 10,
  id: string | null = null,
  sequenceNo: string[] = [],
) => ({
  id,
  sequenceNo,
  conversionRate: 3,
  allocationOutboundApplyProductId: of,
  productName: '轴承',
  outboundQuantity,
  waitOrderQuantity,
});

test.each([
  [
    'two lines of one apply line',
    [sending('a', 6), sending('b', 9), sending('a', 5)],
    '11.0大于申请数量10.0',
  ],
  ['exact decimals', [sending('a', 0.1, 0.3), sending('a', 0.2, 0.3)], undefined],
  ['the figure of the last line', [sending('a', 2), sending('a', null, 1.5)], '2.0大于申请数量1.5'],
  ['the id in place of the apply line', [sending(null, 6, 10, 'a'), sending('a', 6)], '12.0大于申请数量10.0'],
  ['a line without any key', [sending(null, 99)], undefined],
  ['the last two pieces of a box of 3', [sending('a', 0.6667, 0.6666, null, ['1', '2'])], undefined],
  ['one piece too many', [sending('a', 1, 0.6666, null, ['1', '2', '3'])], '1.0大于申请数量0.6666'],
])('sending more than is waiting: %s', (_, lines, figures) => {
  expect(sentBeyondApply(lines)).toBe(figures && `轴承产品的总出库数量${figures}`);
});

test('orders are received by their date, then by their making, then the smaller first', () => {
  const order = (
    outboundDate: string | null,
    creationTime: string | null,
    outboundQuantity: number | null,
  ) => ({
    outboundDate,
    creationTime,
    outboundQuantity,
  });
  const [first, second] = ['2026-05-01T00:00:00.000', '2026-05-02T00:00:00.000'];
  const sorted = [
    order(first, null, 9),
    order(second, first, 9),
    order(second, second, null),
    order(second, second, 1),
    order(null, first, 1),
  ];
  expect(inOrderOfSending([...sorted].reverse())).toEqual(sorted);
});

test('a sent line arrives with all its keys, and never in the place that it has left', () => {
  const sent = AllocationSentLine.fromJson({
    id: 'line-1',
    outboundQuantity: 2,
    sequenceNo: ['SN1', 'SN2'],
    batchNo: ['stock-7&B1', 'B2'],
    warehouseLocationId: 'left',
    isGift: true,
  });
  const line = arrivingLine(sent);
  expect(line).toMatchObject({
    allocationOutboundOrderProductId: 'line-1',
    warehousingQuantity: 2,
    sequenceNos: ['SN1', 'SN2'],
    batchNo: ['stock-7&B1', 'B2'],
    warehouseLocationId: null,
    isGift: true,
  });
  // The server may refuse null for a number, so a key that it did not send is not added.
  expect(line).not.toHaveProperty('auxiliaryUnitQuantity');
  expect(arrivingBatches(line)).toBe('B1、B2');
});

test('a line of an apply can always be counted in the basic unit, and shows no stock of another warehouse', () => {
  const stock = StockRow.fromJson({
    basicUnitId: 'piece',
    canUseStockQuantity: 7,
    productUnitConversions: [{ fromUnitId: 'box', convertionFactor: 100 }],
  });
  const lines = [{ ...allocatedLine(stock, 'CK01'), allocationQuantity: 3 }];
  expect(lines[0]!.productUnitConversions.map(unit => unit.fromUnitId)).toEqual(['piece', 'box']);
  expect(allocatedFrom(lines, 'CK01')).toMatchObject([{ availableStockCount: 7 }]);
  expect(allocatedFrom(lines, 'CK03')).toMatchObject([
    { warehouseId: 'CK03', availableStockCount: null, allocationQuantity: 3 },
  ]);
});
