import { push } from '#/stack';
import { ForwardIcon } from '#/ui/icons';
import { NameBadge } from '#/ui/people/NameBadge';
import { InterviewResultPage } from './pages';
import type { Interviewer } from './records/interviewRows';

/** The foot of a card: the interviewers. A tap opens their results. */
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
        {interviewers.map(({ id, interviewerName }, index) => (
          <NameBadge key={id ?? index} name={interviewerName} size={28} />
        ))}
      </span>
      <ForwardIcon className="size-16" />
    </button>
  );
}
