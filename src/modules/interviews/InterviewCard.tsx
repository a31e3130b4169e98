import type { ReactNode } from 'react';
import { formatDateTime, showDate } from '../../core/dates';
import { push } from '../../stack';
import { Line } from '../../ui/basics';
import { ContractIcon, ForwardIcon, MoreIcon } from '../../ui/icons';
import { NameBadge } from '../../ui/NameBadge';
import { chooseAction } from '../../ui/overlays';
import { InterviewResultPage } from './pages';
import type { Interviewer, Item } from './records/InterviewListResponseModel';
import { roundTitle, statusWord } from './rules/rounds';

interface InterviewCardProps {
  row: Item;
  open?(): unknown;
}

export function InterviewCard({ row, open }: InterviewCardProps) {
  const { postName, typeName, round, status, interviewTime, interviewers } = row;
  return (
    <>
      <InterviewHead
        sign={
          <span className="grid size-40 shrink-0 place-items-center rounded-8 bg-brand text-white">
            <ContractIcon className="size-22" />
          </span>
        }
        title={roundTitle(postName, typeName, round)}
        onMore={() => void chooseAction('', [{ label: '面试详情', run: open }])}
      >
        <time>{showDate(interviewTime)}</time>
        <span className="text-soft">{statusWord(status)}</span>
      </InterviewHead>
      <div className="mt-10 flex border-line border-t pt-4 pb-10">
        <div className="min-w-0 flex-3 pr-10">
          <Line label="候选人">{row.candidateName ?? ''}</Line>
          <Line label="面试时间">{formatDateTime(interviewTime, 'HH:mm:ss')}</Line>
          <Line label="面试地点">{row.address ?? ''}</Line>
        </div>
        <div className="min-w-0 flex-2 border-line border-l pl-10">
          <Line label="面试方式">{typeName ?? ''}</Line>
          <Line label="面试轮次">{round ?? ''}</Line>
        </div>
      </div>
      <ResultStrip interviewers={interviewers} />
    </>
  );
}

interface InterviewHeadProps {
  sign: ReactNode;
  title: string;
  /** Without it there is nothing more to choose from. */
  onMore?(): void;
  /** The second line, spread to both ends. */
  children: ReactNode;
}

export function InterviewHead({ sign, title, onMore, children }: InterviewHeadProps) {
  return (
    <header className="flex items-center gap-10">
      {sign}
      <div className="min-w-0 flex-1">
        <div className="flex items-center">
          <h3 className="min-w-0 flex-1 truncate text-15 font-medium">{title}</h3>
          {onMore && (
            <button
              aria-label="更多"
              className="pressable -my-12 -mr-14 grid size-44 place-items-center text-soft"
              onClick={event => {
                event.stopPropagation();
                onMore();
              }}
            >
              <MoreIcon />
            </button>
          )}
        </div>
        <div className="flex justify-between gap-10 text-12 text-faint">{children}</div>
      </div>
    </header>
  );
}

/** The foot of a card: who judges the candidate, and the way to what they say. */
export function ResultStrip({ interviewers }: { interviewers: readonly Interviewer[] }) {
  return (
    <button
      className="pressable -mb-14 flex h-48 w-full border-line border-t items-center gap-6 text-13 text-faint"
      onClick={event => {
        event.stopPropagation(); // the card opens the interview itself
        void push(InterviewResultPage, { interviewers });
      }}
    >
      面试结果：
      <span className="no-bars flex flex-1 gap-6 overflow-x-auto">
        {interviewers.map(({ id, interviewerName }) => (
          <NameBadge key={id} name={interviewerName} size={28} />
        ))}
      </span>
      <ForwardIcon className="size-16" />
    </button>
  );
}
