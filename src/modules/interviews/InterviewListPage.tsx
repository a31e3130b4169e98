import { notice } from '#/core/notices';
import { XEvent } from '#/core/XEvent';
import { XHttp } from '#/core/XHttp';
import type { SavedFields } from '#/kit/filter/useFilter';
import type { ListDefinition } from '#/kit/list/definition';
import type { FilterValues } from '#/kit/list/filters';
import { ListTab } from '#/kit/list/ListPage';
import { required } from '#/records/codec';
import { type Page, push } from '#/stack';
import { InterviewCard } from './InterviewCard';
import type { InterviewUser } from './InterviewUser';
import type { InterviewFilterKey } from './interviewFilter';
import { InterviewDetailsPage } from './pages';
import { InterviewListResponseModel, type Item } from './records/InterviewListResponseModel';
import { interviewQuery } from './rules/interviewQuery';
import { openingProblem, type Role } from './rules/rounds';

type Fields = SavedFields<InterviewFilterKey>;

interface ListArgs extends InterviewUser {
  type: Role;
}

const interviews: ListDefinition<Item, ListArgs, Fields> = {
  title: '面试',
  refreshOn: ['interview-option'],
  keyOf: item => item.id!,
  Card: InterviewCard,

  async load({ signal, ...query }, { type, scope }) {
    const as = required(InterviewListResponseModel);
    const body = interviewQuery(type, query);
    const { items } = await XHttp.postJson('/api/interview/app-list', body, { scope, as, signal });
    return { items };
  },

  async open({ candidateId, mobile, round, status }, user) {
    const problem = openingProblem(user.type, status);
    if (problem) return notice.error(problem);
    await push(InterviewDetailsPage, { ...user, candidateId, mobile, round });
    XEvent.post('interview-option');
  },
};

/** One of the two lists, without a frame. */
const InterviewListPage: Page<ListArgs & { filter?: FilterValues<Fields> }> = ({ filter, ...args }) => (
  <ListTab definition={interviews} args={args} filter={filter} />
);

export default InterviewListPage;
