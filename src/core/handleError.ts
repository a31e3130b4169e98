import { AccountManager } from './AccountManager';
import { CallFailed } from './CallFailed';
import { notice } from './notices';
import { SPUtils } from './SPUtils';
import { XEvent } from './XEvent';

const BUSY = '系统繁忙，请稍后重试';

/** What a failed request means for everybody, whichever page asked: a shared notice, or the end of the session. */
export function handleError(failure: CallFailed) {
  const text = sharedNotice(failure);
  failure.isAnnounced = text !== undefined;
  if (text) setTimeout(() => notice.error(text));
  if (failure.status === 451) XEvent.post('isOrganization');
  if ((failure.status === 401 || failure.status === 409) && isCurrent(failure.token)) {
    AccountManager.loginOut();
    XEvent.post('sessionEnded');
  }
}

export function sharedNotice({ kind, status, body, token }: CallFailed): string | undefined {
  if (kind === 'timeout') return '连接超时，请重试';
  if (kind === 'network') return '网络连接错误，请重试';
  if (kind === 'cancelled') return undefined;
  if (body === undefined || body === '') return '连接超时，请重试';
  if (token && !isCurrent(token)) return undefined; // the answer to a token that has been replaced since
  if (status === 401) return '请重新登录';
  if (status === 409) return '当前账号已在其他设备登录';
  return undefined;
}

const isCurrent = (token?: string) =>
  token !== undefined &&
  [SPUtils.getHostToken(), SPUtils.getTenantToken(), SPUtils.getBusinessToken()].includes(token);

/** Says why something failed, in the server's words where it has any. */
export function showError(error: unknown) {
  if (error instanceof CallFailed) {
    if (error.kind !== 'cancelled' && !error.isAnnounced) notice.error(serverMessage(error.body));
  } else {
    notice.error(BUSY);
    console.error(error);
  }
}

/** The reason that a refusal gives: the sign-in service has a form of its own. */
export function serverMessage(body: unknown): string {
  const { error, error_description } = Object(body) as { error?: unknown; error_description?: unknown };
  if (error_description !== undefined)
    return (typeof error_description === 'string' && error_description) || BUSY;
  const { message } = Object(error) as { message?: unknown };
  return (typeof message === 'string' && message) || BUSY;
}
