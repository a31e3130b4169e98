import type { Page } from '#/stack';
import { Screen } from '#/ui/basics';
import { VipTabBarView } from '#/ui/form/VipTabBarView';
import InterviewResultListPage from './InterviewResultListPage';
import type { Interviewer } from './records/InterviewListResponseModel';

/** What the interviewers of one round decided. Who has not decided yet stands only among all. */
const InterviewResultPage: Page<{ interviewers?: readonly Interviewer[] }> = ({ interviewers = [] }) => {
  const list = (title: string, shown: readonly Interviewer[]) => ({
    title,
    content: <InterviewResultListPage interviewers={shown} />,
  });
  const decided = (result: boolean) => interviewers.filter(interviewer => interviewer.result === result);
  return (
    <Screen title="面试结果">
      <VipTabBarView
        even
        tabs={[list('全部', interviewers), list('通过', decided(true)), list('不通过', decided(false))]}
      />
    </Screen>
  );
};

export default InterviewResultPage;
