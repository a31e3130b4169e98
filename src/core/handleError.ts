import { AccountManager } from './AccountManager';
import { CallFailed } from './CallFailed';
import { notice } from './notices';
import { SPUtils } from './SPUtils';
import { XEvent } from './XEvent';

/** When nobody knows better. */
export const BUSY = '系统繁忙，请稍后重试';

/** What a failed request means for everybody, whichever page asked: a shared notice, or the end of the session. */
export function handleError(failure: CallFailed, token?: string) {
  const text = sharedNotice(failure);
  failure.isAnnounced = text !== undefined;
  // In a later turn, so that it replaces what the page itself says.
  if (text) setTimeout(() => notice.error(text));
  // Refused by another organisation, the user is still a member of the current one.
  const isHere = token === SPUtils.getTenantToken() || token === SPUtils.getHostToken();
  if (failure.status === 451 && isHere) XEvent.post('isOrganization');
  if (token && (failure.status === 401 || failure.status === 409)) {
    AccountManager.loginOut();
    XEvent.post('sessionEnded');
  }
}

function sharedNotice({ kind, status, body }: CallFailed): string | undefined {
  if (kind === 'cancelled') return undefined;
  if (kind === 'network') return '网络连接错误，请重试';
  if (kind === 'timeout' || body == null) return '连接超时，请重试';
  if (status === 401) return '请重新登录';
  if (status === 409) return '当前账号已在其他设备登录';
  return undefined;
}

/** Says why something failed, in the server's words where it has any. */
export function showError(error: unknown) {
  if (error instanceof CallFailed) {
    if (error.kind !== 'cancelled' && !error.isAnnounced)
      notice.error(sharedNotice(error) ?? serverMessage(error.body));
  } else {
    notice.error(BUSY);
    console.error(error);
  }
}

/** The reason that a refusal gives: the sign-in service has a form of its own. */
export function serverMessage(body: unknown): string {
  const { error, error_description } = Object(body) as { error?: unknown; error_description?: unknown };
  const reason =
    error_description === undefined ? (Object(error) as { message?: unknown }).message : error_description;
  return typeof reason === 'string' && reason ? reason : BUSY;
}
