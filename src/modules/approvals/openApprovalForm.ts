import { APIS } from '#/core/config/RequestConfig';
import type { TokenScope } from '#/core/http/XHttp';
import { notice } from '#/core/notices';
import { busyHere } from '#/kit/load/busyHere';
import { WebPage } from '#/modules/web';
import type { UserInfoResponseModel } from '#/records/userInfo';
import { push } from '#/stack';
import { chooseAction } from '#/ui/overlays/overlays';
import { loadApprovalDefinitions, loadApprovalGroup } from './requests';

interface Applicant {
  user: UserInfoResponseModel;
  scope?: TokenScope;
}

/** Opens the web form that begins an approval of the kind with this flag, such as "FMS.DailyReimbursement". */
export async function openApprovalForm(fixedFlag: string, user: UserInfoResponseModel) {
  const definitions = await busyHere(loadApprovalDefinitions([fixedFlag]));
  if (!definitions) return;
  const [definition] = definitions;
  if (!definition) return notice.info('暂未开通，敬请期待');
  await openForm(definition, { user });
}

/**
 * Lets the user choose among the approvals of a group, such as "假勤管理", and opens its web form.
 * `time` is the moment that the approval is about: "2026-05-06T08:21:07".
 */
export async function chooseApprovalForm(groupName: string, applicant: Applicant, time?: string) {
  const definitions = await busyHere(loadApprovalGroup(groupName, applicant.scope));
  if (!definitions) return;
  await chooseAction(
    '请选择您要提交的审批',
    definitions.map(one => ({ label: one.name ?? '', run: () => openForm(one, applicant, time) })),
  );
}

/** Opens the web page that shows how far one of the user's own approvals is. */
export function openApprovalDetails(instanceId: string, applicant: Applicant) {
  const query = `?instanceId=${encodeURIComponent(instanceId)}&noticeType=-1&isRestart=false`;
  return push(WebPage, { title: '审批详情', url: APIS.BPM_Details_URL + query, ...applicant });
}

function openForm({ id, name }: { id: string | null; name: string | null }, applicant: Applicant, time = '') {
  const query = `?id=${encodeURIComponent(id ?? '')}&title=${encodeURIComponent(name ?? '')}&time=${time}`;
  return push(WebPage, { title: name ?? '', url: APIS.BPM_Start_URL + query, ...applicant });
}
