import { refusal } from '#/core/http/CallFailed';
import { AccountManager } from './AccountManager';

/**
 * For work of several requests. Call the returned function before the one that saves: it throws if another user or
 * organisation is signed in since, because the request would carry their token. `outcome` says what became of the work.
 */
export function holdSession() {
  const { number } = AccountManager.state;
  return (outcome = '刚才的内容没有保存') => {
    const { number: current, endReason = '账号或组织已切换' } = AccountManager.state;
    if (number !== current) throw refusal(`${endReason}，${outcome}`);
  };
}
