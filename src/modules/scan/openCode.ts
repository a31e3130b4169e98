import { fieldsOf } from '#/core/fieldsOf';
import { busy } from '#/core/notices';
import { APIS } from '#/core/RequestConfig';
import { decoded, XHttp } from '#/core/XHttp';
import { ScanLoginPage } from '#/modules/auth';
import { openTarget } from '#/modules/messages';
import { NotBuiltPage } from '#/modules/pending';
import { WebPage } from '#/modules/web';
import type { Page } from '#/stack';
import { type Code, type CodeValues, WRONG } from './rules/readCode';

/** Opens a page in place of the scanner. */
type Replace = <Args extends object>(page: Page<Args>, args: NoInfer<Args>) => void;

/** The signal says that the scanner has been left. Answers why nothing could be opened, if so. */
type Open = (values: CodeValues, replace: Replace, signal: AbortSignal) => unknown;

/** What each code does. */
export const openCode: Record<Code, Open> = {
  100: ({ message }, replace) => replace(ScanLoginPage, { address: message }),

  async 101({ message }, _, signal) {
    const { notificationName, properties } = fieldsOf(await parameterOf(message, signal));
    return openNotice(String(notificationName), fieldsOf(fieldsOf(properties).App), signal);
  },
  async 102({ message, tenantId }, _, signal) {
    const todo = await parameterOf(message, signal);
    return todo ? openNotice('WorkerToDoNoticeName', { tenantId, ...fieldsOf(todo) }, signal) : WRONG;
  },

  async 201({ message: tenantId }, replace, signal) {
    const question = { tenantId, isAdd: false };
    const mayJoin = await busy(
      XHttp.postJson('/api/new-user-audit/create', question, { scope: 'host', signal }),
    );
    if (mayJoin !== true) return WRONG;
    replace(NotBuiltPage, { title: '加入组织' });
  },
  async 202({ qrCodeId, tenantId, companyLogo }, replace, signal) {
    const invitation = { qrCodeId, tenantId };
    await busy(XHttp.postJson('/api/induction-qr-code/scanning', invitation, { scope: 'host', signal }));
    const url = induction({ qrCodeId, tenantId, companyLogo });
    replace(WebPage, { title: '扫码入职', url });
  },
  207({ qrCodeId, tenantId, idCardNo, inductionManageId }, replace) {
    const url = induction({ qrCodeId, tenantId, idCardNo, code: '207', inductionManageId });
    replace(WebPage, { title: '完善入职登记表', url });
  },

  203: (_, replace) => replace(NotBuiltPage, { title: '考勤机管理' }),
  204: (_, replace) => replace(NotBuiltPage, { title: '考勤机设置' }),
  205: (_, replace) => replace(NotBuiltPage, { title: '特征详情' }),
  206: (_, replace) => replace(NotBuiltPage, { title: '特征管理' }),
};

/** The code holds only a key; the server knows what it is about, unless that is over. */
async function parameterOf(code: string, signal: AbortSignal) {
  const path = '/api/dimensional-code/get-parameter';
  return decoded(await busy(XHttp.postUrlencoded(path, { code }, { scope: 'host', signal })));
}

/** Opens what a notification or to-do of any of the user's organisations is about. */
const openNotice = async (kind: string, payload: Record<string, unknown>, signal: AbortSignal) =>
  (await openTarget(kind, payload, 'code', signal)) || WRONG;

/** The web pages expect "null" for what is not known. */
const induction = (values: Record<string, string>) =>
  `${APIS.SCAN_CODE_IN_DUCTION}?${new URLSearchParams(
    Object.entries(values).map(([key, value]) => [key, value || 'null']),
  )}`;
