import { type AnswerRule, sendForCode } from '#/core/http/sendForCode';
import type { Action } from '#/kit/actions/Action';
import { push } from '#/stack';
import { NoteIcon, SwitchIcon, TrashIcon } from '#/ui/icons';
import { callRoute, type Route } from './callRoute';
import type { DocumentFormPage, DocumentRoutes, Identified } from './definition';

const NOT_REVIEWED = 0;
const REVIEWED = 2;

export const isReviewed = ({ toExamineStatus }: { toExamineStatus?: number | null }) =>
  toExamineStatus === REVIEWED;

/** A document can be changed until somebody starts its review, and again after the review is taken back. */
export const canBeChanged = ({ toExamineStatus }: { toExamineStatus?: number | null }) =>
  (toExamineStatus ?? NOT_REVIEWED) === NOT_REVIEWED;

interface Reviewing {
  routes: DocumentRoutes;
  Form?: DocumentFormPage;
  canUnreview?: boolean;
}

/** Also for other steps that change the state of a document. */
export const sendReview = (route: Route, id: string | null, empty: AnswerRule['empty'] = 'unknown') =>
  sendForCode(options => callRoute(route, { json: [id], ...options }), { success: 'not-one', empty });

export function reviewActions(
  document: Identified & { toExamineStatus?: number | null },
  { routes, Form, canUnreview = true }: Reviewing,
): Action[] {
  const { id } = document;
  const { review, unreview, update, remove, mayAnswerNothing = [] } = routes;
  const emptyMeans = (step: 'review' | 'unreview') => (mayAnswerNothing.includes(step) ? 'done' : 'unknown');
  const actions: Action[] = [];
  if (isReviewed(document) && unreview && canUnreview)
    actions.push({
      label: '反审',
      Icon: SwitchIcon,
      question: '此操作将发起单据的反审，是否继续？',
      send: () => sendReview(unreview, id, emptyMeans('unreview')),
      done: '操作成功',
    });
  if (!canBeChanged(document)) return actions;

  if (review)
    actions.push({
      label: '审核',
      isMain: true,
      question: '此操作将发起单据的审批，是否继续？',
      send: () => sendReview(review, id, emptyMeans('review')),
      done: '操作成功',
    });
  if (update && Form) actions.push({ label: '编辑', Icon: NoteIcon, run: () => push(Form, { id }) });
  if (remove)
    actions.push({
      label: '删除',
      Icon: TrashIcon,
      isDangerous: true,
      question: '此操作将删除单据，是否继续?',
      send: () => callRoute(remove, { id }),
      done: '删除成功',
      removes: true,
    });
  return actions;
}
