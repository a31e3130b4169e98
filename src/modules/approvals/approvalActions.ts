import { APIS } from '#/core/config/RequestConfig';
import { notice } from '#/core/notices';
import { AccountManager } from '#/core/session/AccountManager';
import type { Action } from '#/kit/actions/Action';
import { busyHere } from '#/kit/load/busyHere';
import { WebPage } from '#/modules/web';
import { push } from '#/stack';
import { loadApprovalDefinitions } from './requests';

type Query = Record<string, string | number | null>;

/**
 * 发起审批 for a record. `fixedFlag` names the kind of approval, such as "CRM.Customer". `about` tells the web form
 * which record it is. The web form does not say whether it was sent, so the record is always read again.
 */
export const startApprovalAction = (fixedFlag: string, about: Query): Action => ({
  label: '发起审批',
  run: () => openWebPage(fixedFlag, APIS.BPM_Start_URL, form => ({ ...form, time: '', ...about })),
});

/** 审批详情, offered if the record has an approval. The user may approve the record there, so it is loaded again. */
export const approvalDetailsAction = (fixedFlag: string, instanceId: string | null): Action => ({
  label: '审批详情',
  isOffered: !!instanceId,
  run: () => openWebPage(fixedFlag, APIS.BPM_Details_URL, form => ({ instanceId, ...form })),
});

/** Answers true when the page has been open and is closed again. */
async function openWebPage(fixedFlag: string, address: string, queryOf: (form: Query) => Query) {
  const definitions = await busyHere(loadApprovalDefinitions([fixedFlag]));
  if (!definitions) return;
  const [definition] = definitions;
  if (!definition) return void notice.error('系统繁忙，请稍后重试');
  const query = Object.entries(queryOf({ id: definition.id, title: definition.name }))
    .map(([key, value]) => `${key}=${encodeURIComponent(value ?? '')}`)
    .join('&');
  const user = AccountManager.state.userInfo ?? undefined;
  await push(WebPage, { title: definition.name ?? '', url: `${address}?${query}`, user });
  return true;
}
