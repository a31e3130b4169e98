import { showDateTime } from '#/core/format/dates';
import { CallButton } from '#/kit/contacts/CallButton';
import type { CallRecordDetailResponseModel } from './records/activities';
import { connectionText, phoneOfCall } from './rules/calls';

export const CallRecordCard = ({ row }: { row: CallRecordDetailResponseModel }) => (
  <>
    <header className="flex items-center justify-between gap-8">
      <h3 className="truncate text-15 font-medium">{row.callNumer || '--'}</h3>
      <time className="shrink-0 text-12 text-faint">{showDateTime(row.startTime)}</time>
    </header>
    <div className="mt-6 flex items-center gap-8">
      <div className="flex min-w-0 flex-1 flex-wrap items-center gap-x-8 gap-y-4 text-12 text-faint">
        {row.callName && <span className="text-14 text-ink">{row.callName}</span>}
        {connectionText(row)}
      </div>
      {row.callNumer && <CallButton phones={[phoneOfCall(row)]} />}
    </div>
  </>
);
