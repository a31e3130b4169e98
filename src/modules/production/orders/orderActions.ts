import { unlessDone } from '#/core/http/CallFailed';
import { path } from '#/core/http/path';
import { type AnswerRule, sendForCode } from '#/core/http/sendForCode';
import { XHttp } from '#/core/http/XHttp';
import { notice } from '#/core/notices';
import type { Action } from '#/kit/actions/Action';
import { rereadIfUnknown } from '#/kit/actions/sendChange';
import { ORDER_TERMINATED } from '#/modules/production/shared/codes';
import { askText } from '#/ui/overlays/overlays';
import { reportReworkOrder, reportWorkOrder } from './openOrderReport';
import { loadReworkOrder } from './requests';
import { type OrderState, type OrderStep, stepsOf } from './rules/steps';

/** What differs between the actions on production orders and those on rework orders. */
interface OrderKind {
  name: string;
  service: string;
  /** How the answer to a review is read. */
  review: AnswerRule;
  /** How the answers to the other steps are read. Without it only the usual refusals count. */
  otherSteps?: AnswerRule;
  /** The body of a request that only changes the state. */
  body?: {};
  deleted: string;
  asksForReason?: true;
  report(id: string): Promise<unknown>;
}

export const productionKind: OrderKind = {
  name: '生产工单',
  service: '/api/mes/productionWorkOrder',
  review: { success: 'zero', empty: 'unknown', noReason: '发生错误' },
  deleted: '删除成功',
  report: reportWorkOrder,
};

const reworkAnswer: AnswerRule = { success: 'not-one', empty: 'done', noReason: '操作失败' };

export const reworkKind: OrderKind = {
  name: '返工工单',
  service: '/api/mes/reworkOrder',
  review: reworkAnswer,
  otherSteps: reworkAnswer,
  body: {},
  deleted: '操作成功',
  asksForReason: true,
  report: reportReworkOrder,
};

/** The buttons that an order has in its state. */
export function orderActions(kind: OrderKind, order: OrderState & { id: string | null }): Action[] {
  const { id } = order;
  return id ? stepsOf(order).map(step => orderAction(kind, id, step)) : [];
}

export function orderAction(kind: OrderKind, id: string, label: OrderStep): Action {
  const url = (verb: string) => kind.service + path`/${id}/${verb}`;
  const step = (request: (options?: { readsCode: true }) => Promise<unknown>) =>
    kind.otherSteps ? sendForCode(request, kind.otherSteps) : request();
  const review = (verb: string, what: string) => ({
    question: `此操作将发起${kind.name}的${what}，是否继续？`,
    send: () =>
      sendForCode(options => XHttp.put(`${kind.service}/${verb}`, { ids: [id] }, options), kind.review),
    done: '操作成功',
  });
  const change = (verb: string, state: string) => ({
    question: `此操作将更改已选工单状态为${state}，是否继续？`,
    send: () => step(options => XHttp.put(url(verb), kind.body, options)),
    done: '操作成功',
  });
  const terminate = change('terminate', '已终止');
  const sendReason = (terminationReason: string) =>
    step(options => XHttp.put(url('terminate'), { id, terminationReason }, options));
  const actions: Record<OrderStep, Omit<Action, 'label'>> = {
    申请审核: review('approve', '审核'),
    申请反审: review('re-approve', '反审'),
    开始: change('start', '进行中'),
    暂停: change('pause', '已暂停'),
    取消暂停: change('resume', '进行中'),
    终止: {
      ...(kind.asksForReason
        ? { asksItself: true, run: () => terminateWithReason(id, terminate.question, sendReason) }
        : terminate),
      isDangerous: true,
    },
    删除: {
      question: `此操作将删除${kind.name}，是否继续？`,
      send: () => step(options => XHttp.delete(url('delete'), undefined, options)),
      done: kind.deleted,
      isDangerous: true,
      removes: true,
    },
    报工: { run: () => kind.report(id) },
  };
  return { label, ...actions[label] };
}

const isTerminated = async (id: string) => (await loadReworkOrder(id)).workOrderStatus === ORDER_TERMINATED;

/** After a failure the dialog stays, with the reason that was typed. Answers "refresh" if the order was terminated. */
async function terminateWithReason(id: string, question: string, send: (reason: string) => Promise<unknown>) {
  let sending: Promise<unknown> | undefined;
  async function terminate(reason: string) {
    // If only the answer was lost, the dialog must not ask for a second try.
    await rereadIfUnknown(send(reason.trim()).catch(unlessDone(() => isTerminated(id))));
    notice.success('操作成功');
  }
  const save = (reason: string) => (sending = terminate(reason));
  await askText('终止', { question, hint: '终止理由', limit: 200, save });
  // The user may have closed the dialog while the request was on its way.
  return sending?.then(
    () => 'refresh',
    () => undefined,
  );
}
