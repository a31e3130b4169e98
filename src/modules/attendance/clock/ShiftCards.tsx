import { useEffect, useRef } from 'react';
import { formatDateTime } from '#/core/format/dates';
import type { ShiftRecordResponseModel } from '#/modules/attendance/records/shifts';
import { TickIcon } from '#/ui/icons';
import { canUpdateCard } from './rules/clockView';

const NORMAL_RECORD_TYPE = 2;

interface ShiftCardsProps {
  /** Undefined while it is loaded. */
  record: ShiftRecordResponseModel | undefined;
  restCheckType: number | null | undefined;
  onUpdate(): void;
}

const shape = 'min-h-66 snap-start rounded-8 bg-page px-12 py-10';

/** Today's clock-ins, and what became of each. More than two scroll sideways. */
export function ShiftCards({ record, restCheckType, onUpdate }: ShiftCardsProps) {
  const row = useRef<HTMLUListElement>(null);
  const count = record?.clockState.length ?? 0;
  const lastClocked = record?.clockState.findLastIndex(({ isClock }) => isClock) ?? -1;
  // The last clock-in and the next one are in sight.
  useEffect(() => {
    if (count) row.current?.scrollTo({ left: (row.current.scrollWidth * lastClocked) / count });
  }, [count, lastClocked]);
  return (
    <ul
      ref={row}
      className={`grid shrink-0 snap-x grid-flow-col gap-10 overflow-x-auto ${count > 2 ? 'auto-cols-[44%]' : 'grid-cols-2'}`}
    >
      {!record && [0, 1].map(index => <li key={index} aria-hidden className={shape} />)}
      {record?.clockState.map((card, index, cards) => (
        <li key={index} className={shape}>
          <p className="truncate text-15 font-medium">
            {card.isWorkCard ? '上班' : '下班'} {!record.isRest && card.shiftName}
          </p>
          <p className="mt-3 flex flex-wrap items-center gap-x-4 gap-y-2 text-13 text-faint">
            {card.isClock ? (
              <>
                <TickIcon className="size-14 rounded-full bg-brand text-white" />
                <span className="text-soft">{formatDateTime(card.clockDTime, 'HH:mm')}已打卡</span>
                {card.attendanceRecordType !== NORMAL_RECORD_TYPE && card.attendanceRecordTypeText && (
                  <span className="rounded-4 border border-danger/50 px-3 text-10 text-danger">
                    {card.attendanceRecordTypeText}
                  </span>
                )}
              </>
            ) : (
              '未打卡'
            )}
            {canUpdateCard(cards, card, restCheckType) && (
              <button className="roomy pressable text-brand" onClick={onUpdate}>
                更新打卡
              </button>
            )}
          </p>
        </li>
      ))}
    </ul>
  );
}
