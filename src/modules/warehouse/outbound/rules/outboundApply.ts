import { compare } from '#/core/format/decimal';
import { isReviewed } from '#/kit/document/reviewActions';
import type { OutboundHead } from '#/modules/warehouse/outbound/records/documents';

const COMPLETE = 2;

/** Whether less has been ordered than was applied for. */
export const hasRestToIssue = (apply: OutboundHead) =>
  compare(apply.orderedQuantityTotal, apply.basicUnitQuantityTotal) < 0;

export const canIssueOther = (apply: OutboundHead) => hasRestToIssue(apply) && isReviewed(apply);

export const canIssueMaterial = (apply: OutboundHead) =>
  canIssueOther(apply) && apply.completeStatus !== COMPLETE && !apply.finishStatus;
