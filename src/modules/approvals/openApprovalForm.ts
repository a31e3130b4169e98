import { notice } from '#/core/notices';
import { APIS } from '#/core/RequestConfig';
import { XHttp } from '#/core/XHttp';
import { busyHere } from '#/kit/load/busyHere';
import { WebPage } from '#/modules/web';
import { listOf, required } from '#/records/codec';
import type { UserInfoResponseModel } from '#/records/UserInfoResponseModel';
import { push } from '#/stack';
import { GetDefinitionByFixedFlagResponseModel } from './records/GetDefinitionByFixedFlagResponseModel';

/** Opens the web form that begins an approval of the kind with this flag, such as "FMS.DailyReimbursement". */
export async function openApprovalForm(fixedFlag: string, user: UserInfoResponseModel) {
  const definitions = await busyHere(
    XHttp.postJson(
      '/api/workflowdefinitions/get-definition-by-fixed-flag',
      { fixedFlags: [fixedFlag] },
      { as: required(listOf(GetDefinitionByFixedFlagResponseModel)) },
    ),
  );
  if (!definitions) return;
  const [definition] = definitions;
  if (!definition) return notice.info('暂未开通，敬请期待');
  const [id, name] = [definition.id ?? '', definition.name ?? ''];
  const query = `?id=${encodeURIComponent(id)}&title=${encodeURIComponent(name)}&time=`;
  await push(WebPage, { title: name, url: APIS.BPM_Start_URL + query, user });
}
