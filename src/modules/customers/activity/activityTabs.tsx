import { path } from '#/core/http/path';
import type { ListDefinition } from '#/kit/list/definition';
import { withoutBlanks } from '#/kit/list/filters';
import { ListTab } from '#/kit/list/ListPage';
import { pagedRows } from '#/kit/list/serverRows';
import {
  type ActivityDetailArgs,
  CallRecordDetailPage,
  FollowRecordDetailPage,
  VisitRecordDetailPage,
} from '#/modules/customers/pages';
import { type Page, push } from '#/stack';
import { FollowRecordCard, VisitRecordCard } from './activityCards';
import { CallRecordCard } from './CallRecordCard';
import {
  type ActivityRecord,
  CallRecordDetailResponseModel as Call,
  FollowuplogDetailResponseModel as FollowUp,
  VisitrecordDetailResponseModel as Visit,
} from './records/activities';

/** Whose records a tab shows. One of the three is given. `businessId` is an opportunity or an order. */
interface Owner {
  customerId?: string | null;
  contactId?: string | null;
  businessId?: string | null;
}

/** Load the list again when the detail page closes, because the user may have read the new comments. */
const openAndReread =
  (page: Page<ActivityDetailArgs, 'refresh'>) =>
  async ({ id, unViewCommentCount }: ActivityRecord) => {
    await push(page, { id: id ?? '', unViewCommentCount });
    return 'refresh';
  };

export const followUpsOfOwner: ListDefinition<FollowUp, Owner, {}> = {
  title: '跟进记录',
  load: pagedRows('/api/followuplog/list-public', FollowUp, ({ customerId, businessId, contactId }: Owner) =>
    withoutBlanks({ customerId, businessId, contactsId: contactId }),
  ),
  Card: FollowRecordCard,
  open: openAndReread(FollowRecordDetailPage),
};

function visitsPath({ customerId, businessId }: Owner) {
  if (customerId) return '/api/visitrecord/list-customerid';
  return businessId ? path`/api/visitrecord/list/${businessId}` : '/api/visitrecord/list-contactsid';
}

export const visitsOfOwner: ListDefinition<Visit, Owner, {}> = {
  title: '拜访记录',
  load: pagedRows(
    visitsPath,
    Visit,
    ({ customerId, contactId }: Owner) => ({ id: customerId ?? contactId, contactsId: contactId }),
    { method: 'GET' },
  ),
  Card: VisitRecordCard,
  open: openAndReread(VisitRecordDetailPage),
};

/** Each request for calls has these keys. */
export const noCallFilter = {
  callType: null,
  userId: [],
  connectStatus: null,
  startTime: null,
  endTime: null,
  startduration: null,
  endduration: null,
};

export const callsOfOwner: ListDefinition<Call, Owner, {}> = {
  title: '通话记录',
  load: pagedRows('/api/callrecord/list-id', Call, ({ customerId, contactId }: Owner) => ({
    ...noCallFilter,
    callType: contactId ? 2 : 1,
    id: contactId ?? customerId,
  })),
  Card: CallRecordCard,
  open: ({ id }) => push(CallRecordDetailPage, { id }),
};

type TabProps = Owner & { onTotal?(total: number): void };

export const FollowRecordTab = ({ onTotal, ...owner }: TabProps) => (
  <ListTab definition={followUpsOfOwner} args={owner} onTotal={onTotal} />
);

export const VisitRecordTab = ({ onTotal, ...owner }: TabProps) => (
  <ListTab definition={visitsOfOwner} args={owner} onTotal={onTotal} />
);

export const CallRecordTab = (owner: Omit<Owner, 'businessId'>) => (
  <ListTab definition={callsOfOwner} args={owner} />
);
