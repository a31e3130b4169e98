import { notice } from '#/core/notices';
import { XEvent } from '#/core/XEvent';
import { FilterButton } from '#/kit/filter/FilterButton';
import { type SavedFilter, useFilter } from '#/kit/filter/useFilter';
import type { ListDefinition } from '#/kit/list/definition';
import { ListTab, listTab } from '#/kit/list/ListPage';
import { pagedRows } from '#/kit/list/serverRows';
import { type Page, push } from '#/stack';
import { Screen } from '#/ui/page/Screen';
import { TabPages } from '#/ui/page/TabPages';
import { InterviewCard } from './InterviewCard';
import type { InterviewUser } from './InterviewUser';
import { interviewFilter, interviewQuery } from './interviewFilter';
import { InterviewDetailsPage, InterviewFilterPage } from './pages';
import { InterviewItem } from './records/interviewRows';
import { InterviewRole, whyInterviewCannotOpen } from './rules/rounds';

export interface InterviewListArgs extends InterviewUser {
  type: InterviewRole;
  filter?: SavedFilter;
}

const interviews: ListDefinition<InterviewItem, InterviewListArgs> = {
  title: ({ type }) => (type === InterviewRole.Initiator ? '我发起的' : '我参与的'),
  refreshOn: ['interview-option'],
  load: pagedRows('/api/interview/app-list', InterviewItem, ({ type, filter }) =>
    interviewQuery(type, filter),
  ),
  Card: InterviewCard,

  async open({ candidateId, mobile, round, status }, { type, userId, userName, scope }) {
    const problem = whyInterviewCannotOpen(type, status);
    if (problem) return notice.error(problem);
    await push(InterviewDetailsPage, { type, userId, userName, scope, candidateId, mobile, round });
    XEvent.post('interview-option');
  },
};

/** One of the two lists, without a title bar. */
export const InterviewListPage: Page<InterviewListArgs> = args => (
  <ListTab definition={interviews} args={args} />
);

export const InterviewPage: Page<InterviewUser> = user => {
  const { filter, isOn } = useFilter(interviewFilter);
  const roles = [InterviewRole.Interviewer, InterviewRole.Initiator];
  return (
    <Screen
      title="面试"
      action={
        <FilterButton isOn={isOn} onClick={() => void push(InterviewFilterPage, { scope: user.scope })} />
      }
    >
      <TabPages even tabs={roles.map(type => listTab(interviews, { ...user, type, filter }))} />
    </Screen>
  );
};
