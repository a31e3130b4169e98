import { expect, test } from 'vitest';
import { materialSteps } from './materialSteps';

const kinds = {
  apply: { isApply: true },
  order: { isApply: false },
  deletable: { isApply: false, deletesUnderReview: true },
};

test.each([
  ['apply', 0, 0, 0, ['申请审核', '删除']],
  ['apply', 1, 0, 0, []],
  ['apply', 2, 0, 0, ['反审']],
  ['apply', 2, 1, 0, []],
  ['apply', 2, 2, 0, ['确认入库']],
  ['apply', 2, 2, 1, []],
  ['apply', 2, 0, null, []],
  ['order', 2, null, null, ['反审']],
  ['order', 3, null, null, []],
  ['deletable', 1, null, null, ['删除']],
  ['deletable', null, null, null, ['删除']],
  ['deletable', 2, null, null, ['反审']],
] as const)(
  '%s, review %s, done %s, ended %s: %j',
  (kind, approvalStatus, completeStatus, finishStatus, steps) => {
    expect(materialSteps({ approvalStatus, completeStatus, finishStatus }, kinds[kind])).toEqual(steps);
  },
);
