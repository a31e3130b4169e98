import type { ReactNode } from 'react';
import { showDateTime } from '#/core/format/dates';
import { MapIcon } from '#/ui/icons';
import { CountBadge } from '#/ui/labels/CountBadge';
import { Line } from '#/ui/rows/Line';
import type {
  ActivityRecord,
  FollowuplogDetailResponseModel,
  VisitrecordDetailResponseModel,
} from './records/activities';

export const FollowRecordCard = ({ row }: { row: FollowuplogDetailResponseModel }) => (
  <>
    <ActivityHead title={row.createName} time={row.followUpTime} unread={row.unViewCommentCount}>
      {row.followUpWayText}
    </ActivityHead>
    <ActivityLines of={row} label="跟进内容" content={row.content} />
  </>
);

export const VisitRecordCard = ({ row }: { row: VisitrecordDetailResponseModel }) => (
  <>
    <ActivityHead title={row.createName} time={row.visitDateTime} unread={row.unViewCommentCount}>
      <VisitPlace address={row.address} />
    </ActivityHead>
    <ActivityLines of={row} label="拜访内容" content={row.visitContent} />
  </>
);

export const VisitPlace = ({ address }: { address: string | null }) => (
  <>
    <MapIcon className="mr-3 inline size-13 align-[-2px]" />
    {address || '- -'}
  </>
);

interface ActivityHeadProps {
  title: string | null;
  time: string | null;
  /** The number of comments that the user has not seen. */
  unread?: number | null;
  /** The line below the title. */
  children: ReactNode;
}

/** The top of the card of a follow-up, visit or call. */
export function ActivityHead({ title, time, unread, children }: ActivityHeadProps) {
  return (
    <header className="mb-10 border-line border-b pb-10">
      <div className="flex items-center justify-between gap-8">
        <h3 className="truncate text-15 font-medium">{title || '--'}</h3>
        <time className="shrink-0 text-12 text-faint">{showDateTime(time)}</time>
      </div>
      <div className="mt-4 flex min-h-18 items-center justify-between gap-8">
        <span className="truncate text-12 text-faint">{children}</span>
        <CountBadge count={unread} />
      </div>
    </header>
  );
}

function ActivityLines({
  of,
  label,
  content,
}: {
  of: ActivityRecord;
  label: string;
  content: string | null;
}) {
  return (
    <>
      <Line label="客户名称">{of.customerName || null}</Line>
      <Line label="评论次数">{of.commentCount ?? 0}</Line>
      <Line label={label}>
        <span className="line-clamp-2">{content}</span>
      </Line>
    </>
  );
}
