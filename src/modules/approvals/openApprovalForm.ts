import { notice } from '#/core/notices';
import { APIS } from '#/core/RequestConfig';
import { busyHere } from '#/kit/load/busyHere';
import { WebPage } from '#/modules/web';
import type { UserInfoResponseModel } from '#/records/UserInfoResponseModel';
import { push } from '#/stack';
import { loadApprovalDefinitions } from './requests';

/** Opens the web form that begins an approval of the kind with this flag, such as "FMS.DailyReimbursement". */
export async function openApprovalForm(fixedFlag: string, user: UserInfoResponseModel) {
  const definitions = await busyHere(loadApprovalDefinitions([fixedFlag]));
  if (!definitions) return;
  const [definition] = definitions;
  if (!definition) return notice.info('暂未开通，敬请期待');
  const [id, name] = [definition.id ?? '', definition.name ?? ''];
  const query = `?id=${encodeURIComponent(id)}&title=${encodeURIComponent(name)}&time=`;
  await push(WebPage, { title: name, url: APIS.BPM_Start_URL + query, user });
}
