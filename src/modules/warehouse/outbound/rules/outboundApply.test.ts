import { expect, test } from 'vitest';
import { OutboundHead } from '#/modules/warehouse/outbound/records/documents';
import { canIssueMaterial, canIssueOther, hasRestToIssue } from './outboundApply';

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
