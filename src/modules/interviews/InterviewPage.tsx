import { FilterButton } from '#/kit/filter/FilterButton';
import { useFilter } from '#/kit/filter/useFilter';
import { type Page, push } from '#/stack';
import { Screen } from '#/ui/basics';
import { VipTabBarView } from '#/ui/form/VipTabBarView';
import InterviewListPage from './InterviewListPage';
import type { InterviewUser } from './InterviewUser';
import { interviewFilter } from './interviewFilter';
import { InterviewFilterPage } from './pages';
import { Role } from './rules/rounds';

const InterviewPage: Page<InterviewUser> = user => {
  const { filter, isOn } = useFilter(interviewFilter);
  const list = (title: string, role: Role) => ({
    title,
    content: <InterviewListPage {...user} type={role} filter={filter} />,
  });
  return (
    <Screen
      title="面试"
      action={
        <FilterButton isOn={isOn} onClick={() => void push(InterviewFilterPage, { scope: user.scope })} />
      }
    >
      <VipTabBarView even tabs={[list('我参与的', Role.Interviewer), list('我发起的', Role.Initiator)]} />
    </Screen>
  );
};

export default InterviewPage;
