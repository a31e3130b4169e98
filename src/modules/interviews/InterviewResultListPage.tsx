import type { Page } from '#/stack';
import { Card, Empty } from '#/ui/basics';
import { NameBadge } from '#/ui/NameBadge';
import { Pill } from '#/ui/Pill';
import type { Interviewer } from './records/InterviewListResponseModel';

const InterviewResultListPage: Page<{ interviewers?: readonly Interviewer[] }> = ({ interviewers = [] }) => {
  if (!interviewers.length) return <Empty />;
  return (
    <div className="pt-10">
      {interviewers.map(({ id, interviewerName, feedback, result }, index) => (
        <Card key={id ?? index}>
          <div className="flex gap-12">
            <NameBadge whole name={interviewerName} />
            <div className="min-w-0 flex-1">
              <h3 className="text-15 font-medium">{interviewerName}</h3>
              <p className="mt-2 break-words text-13 text-soft">{feedback}</p>
            </div>
            {result !== null && (
              <span className="shrink-0">
                {result ? <Pill colour="#31b98e">通过</Pill> : <Pill colour="#f5483b">不通过</Pill>}
              </span>
            )}
          </div>
        </Card>
      ))}
    </div>
  );
};

export default InterviewResultListPage;
