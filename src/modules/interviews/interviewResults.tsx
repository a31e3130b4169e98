import type { Page } from '#/stack';
import { Pill } from '#/ui/labels/Pill';
import { Card } from '#/ui/page/Card';
import { Empty } from '#/ui/page/Empty';
import { Screen } from '#/ui/page/Screen';
import { TabPages } from '#/ui/page/TabPages';
import { NameBadge } from '#/ui/people/NameBadge';
import { withBreaks } from '#/ui/rows/withBreaks';
import type { Interviewer } from './records/interviewRows';

export interface InterviewResultArgs {
  interviewers?: readonly Interviewer[];
}

/** The result of each interviewer, without a title bar. */
export const InterviewResultListPage: Page<InterviewResultArgs> = ({ interviewers = [] }) => {
  if (!interviewers.length) return <Empty />;
  return (
    <div className="pt-10">
      {interviewers.map(({ id, interviewerName, feedback, result }, index) => (
        <Card key={id ?? index}>
          <div className="flex gap-12">
            <NameBadge whole name={interviewerName} />
            <div className="min-w-0 flex-1">
              <h3 className="text-15 font-medium">{interviewerName}</h3>
              <p className="mt-2 break-words text-13 text-soft">{withBreaks(feedback)}</p>
            </div>
            {result !== null && (
              <span className="shrink-0">
                {result ? (
                  <Pill colour="var(--color-success)">通过</Pill>
                ) : (
                  <Pill colour="var(--text-color-danger)">不通过</Pill>
                )}
              </span>
            )}
          </div>
        </Card>
      ))}
    </div>
  );
};

/** What the interviewers of one round decided. Those without a result are only in the first tab. */
export const InterviewResultPage: Page<InterviewResultArgs> = ({ interviewers = [] }) => {
  const list = (title: string, shown: readonly Interviewer[]) => ({
    title,
    content: <InterviewResultListPage interviewers={shown} />,
  });
  const decided = (result: boolean) => interviewers.filter(interviewer => interviewer.result === result);
  return (
    <Screen title="面试结果">
      <TabPages
        even
        tabs={[list('全部', interviewers), list('通过', decided(true)), list('不通过', decided(false))]}
      />
    </Screen>
  );
};
