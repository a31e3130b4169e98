import { formatDateTime, showDate } from '#/core/format/dates';
import { ContractIcon } from '#/ui/icons';
import { chooseAction } from '#/ui/overlays/overlays';
import { Line, LinePairs } from '#/ui/rows/Line';
import { InterviewHead } from './InterviewHead';
import { ResultStrip } from './ResultStrip';
import type { InterviewItem } from './records/interviewRows';
import { interviewStatusText, roundTitle } from './rules/rounds';

interface InterviewCardProps {
  row: InterviewItem;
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
        <span className="text-soft">{interviewStatusText(status)}</span>
      </InterviewHead>
      <div className="mt-10 border-line border-t pt-4 pb-10">
        <LinePairs>
          <Line label="候选人">{row.candidateName ?? ''}</Line>
          <Line label="面试方式">{typeName ?? ''}</Line>
          <Line label="面试时间">{formatDateTime(interviewTime, 'HH:mm:ss')}</Line>
          <Line label="面试轮次">{round ?? ''}</Line>
        </LinePairs>
        <Line label="面试地点">{row.address ?? ''}</Line>
      </div>
      <ResultStrip interviewers={interviewers} />
    </>
  );
}
