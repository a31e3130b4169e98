/*
 * Builds the home page of any material document from its `MaterialKind`: the list, its cards, its
 * views and the actions of a row. `materialSteps` decides which steps a row has, and `actionsOf`
 * turns each into an action with a question and a request. `sendStep` then picks the way of
 * sending and judges the answer, because the services reply in different shapes.
 */
import { showDate, showDateTime } from '#/core/format/dates';
import { CallFailed } from '#/core/http/CallFailed';
import { sendForCode } from '#/core/http/sendForCode';
import { decoded, XHttp } from '#/core/http/XHttp';
import { signedInUser } from '#/core/session/signedInUser';
import type { Action } from '#/kit/actions/Action';
import { homePage } from '#/kit/list/homePage';
import { pagedRows } from '#/kit/list/serverRows';
import { StatusPill } from '#/kit/status/StatusPill';
import { productionCard } from '#/modules/production/shared/productionCard';
import { StatusPicture } from '#/modules/production/shared/StatusPicture';
import { push } from '#/stack';
import type { MaterialKind } from './MaterialKind';
import { MaterialDocumentItem } from './records/materialDocuments';
import { type MaterialStep, materialSteps } from './rules/materialSteps';

/**
 * Used when the kind has no question of its own for the step.
 */
const questions: Record<MaterialStep, string> = {
  申请审核: '此操作将发起单据的审核，是否继续？',
  反审: '此操作将发起单据的反审，是否继续？',
  确认入库: '此操作将修改单据为完结状态，是否继续?',
  删除: '此操作将删除单据，是否继续？',
};

/** For an answer that does not say what has happened. */
const unclearAnswer = () => new CallFailed('empty', undefined, { error: { message: '发生未知错误' } });

/** The answer is empty, or counts its errors. */
async function sendReview(url: string, id: string) {
  const rule = { success: 'not-one', empty: 'done', noReason: '发生错误' } as const;
  const answer = await sendForCode(options => XHttp.put(url, [id], options), rule);
  // `Object` wraps a plain value, so reading the key works on whatever came back. { errorCount: 0
  // } passes here, while a text such as "ok" is reported as unclear.
  if (answer != null && typeof Object(answer).errorCount !== 'number') throw unclearAnswer();
}

/**
 * Both review steps go through `sendReview`. Deleting puts the id in the query, and confirming
 * posts it as a list of one.
 */
async function sendStep(step: MaterialStep, url: string, id: string) {
  if (step === '申请审核' || step === '反审') return sendReview(url, id);
  const request =
    step === '删除' ? XHttp.delete(url, undefined, { params: { id } }) : XHttp.postData(url, [id]);
  const answer = decoded(await request);
  // Null and any object count as done. A bare text, number or boolean does not tell the outcome,
  // so it fails.
  if (answer !== null && typeof answer !== 'object') throw unclearAnswer();
}

function actionsOf(kind: MaterialKind, row: MaterialDocumentItem): Action[] {
  const { id } = row;
  if (!id) return [];
  // `in` tests that the key exists, not that its path is filled: the path for 删除 may be '', which
  // means the service's own address. A truth test would hide that action.
  return materialSteps(row, kind).map(step => ({
    label: step,
    isOffered: step in kind.paths,
    question: kind.questions?.[step] ?? questions[step],
    // For a step without a path this would end in "undefined". `isOffered` is false for such a
    // step.
    send: () => sendStep(step, kind.service + kind.paths[step], id),
    done: step === '删除' ? '删除成功' : '操作成功',
    isDangerous: step === '删除',
    removes: step === '删除',
  }));
}

/**
 * An apply shows its completion in the picture and its approval in the pill. For the other
 * documents both show the approval.
 */
function cardOf({ isApply, isIssue, date, cardFields }: MaterialKind) {
  const state = isApply ? 'completeStatus' : 'approvalStatus';
  return productionCard<MaterialDocumentItem>({
    head: isIssue && (row => [row.productionMaterialTypeText, row.managerName]),
    picture: row => <StatusPicture name={state} value={row[state]} />,
    no: row => (isApply ? row.applyNo : row.no),
    note: row => (
      <>
        {showDateTime(row.creationTime) ?? '--'}
        <br />
        {showDate(row[date]) ?? '--'}
      </>
    ),
    pill: row => <StatusPill module="mes" name="approvalStatus" of={row} />,
    fields: [
      ['工单编号', 'productionWorkOrderNo'],
      ['关联项目', 'projectNo'],
      ['关联订单', 'orderNo'],
      ['指定车间', 'workShopName'],
      ['指定产线', 'productionLineName'],
      ...cardFields,
    ],
  });
}

interface Query {
  state?: number;
  /**
   * Null asks for the documents of everyone.
   */
  managerId: string | null;
}

/**
 * A kind without `tabs` adds nothing to the request, since spreading undefined gives no keys. The
 * signed-in user is read when the view's arguments are asked for, not when the page is built.
 */
export function materialHome(kind: MaterialKind) {
  const { title, isApply, tabs, Detail } = kind;
  return homePage<MaterialDocumentItem, Query>({
    title,
    list: {
      title,
      load: pagedRows(
        kind.service + kind.paths.list,
        MaterialDocumentItem,
        ({ state, managerId }: Query) => ({
          managerId,
          ...tabs?.body(state),
        }),
      ),
      Card: cardOf(kind),
      // An id of spaces alone opens nothing.
      open: async ({ id }) => (id?.trim() ? push(Detail, { id }) : undefined),
      rowActions: row => actionsOf(kind, row),
    },
    views: [
      { title: isApply ? '全部申请' : '全部单据', args: () => ({ managerId: null }) },
      { title: isApply ? '我申请的' : '我经办的', args: () => ({ managerId: signedInUser().userId }) },
    ],
    states: tabs,
  });
}
