import { expect, test } from 'vitest';
import { OtherOutboundApply, OutboundHead } from '#/modules/warehouse/records/outboundDocuments';
import { canIssueMaterial, canIssueOther, hasRestToIssue, outboundApplyTotals } from './outboundApply';

const open = { basicUnitQuantityTotal: 10, orderedQuantityTotal: 3, toExamineStatus: 2, completeStatus: 1 };

test.each([
  [{}, true, true, true],
  [{ orderedQuantityTotal: null }, true, true, true],
  [{ orderedQuantityTotal: 10 }, false, false, false],
  [{ basicUnitQuantityTotal: null }, false, false, false],
  [{ toExamineStatus: null }, true, false, false],
  [{ completeStatus: 2 }, true, true, false],
  [{ finishStatus: 1 }, true, true, false],
])('an open apply with %o can be issued as sales: %s, other: %s, material: %s', (values, ...expected) => {
  const apply = OutboundHead.fromJson({ ...open, ...values });
  expect([hasRestToIssue(apply), canIssueOther(apply), canIssueMaterial(apply)]).toEqual(expected);
});

const boxes = { outboundQuantity: 3, basicUnitQuantity: 300, conversionRate: 100, alreadyOutQuantity: 0.1 };
const thirds = { outboundQuantity: 3, basicUnitQuantity: 1, conversionRate: 0.3333, alreadyOutQuantity: 0 };

test.each([
  [
    'the apply, if it tells them',
    { orderedQuantityTotal: 1, products: [{ ...boxes, orderedQuantity: 2 }] },
    [300, 1, 10],
  ],
  ['its lines, in basic units', { products: [{ ...boxes, orderedQuantity: 2 }] }, [300, 200, 10]],
  ['what is still to order', { products: [{ ...boxes, waitOrderQuantity: 0.5 }] }, [300, 250, 10]],
  ['a line that is ordered whole', { products: [{ ...thirds, orderedQuantity: 3 }] }, [1, 1, 0]],
  [
    'the list, if a line lacks its figure',
    { products: [{ ...boxes, orderedQuantity: 2 }, boxes] },
    [600, 8, 20],
  ],
  ['the list, if there is no line', {}, [9, 8, 7]],
])('totals come from %s', (_, apply, totals) => {
  const row = OutboundHead.fromJson({
    basicUnitQuantityTotal: 9,
    orderedQuantityTotal: 8,
    alreadyOutQuantityTotal: 7,
  });
  expect(Object.values(outboundApplyTotals(OtherOutboundApply.fromJson(apply), row))).toEqual(totals);
});
