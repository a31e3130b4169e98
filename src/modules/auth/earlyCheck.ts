import { AccountManager } from '#/core/session/AccountManager';
import { SPUtils } from '#/core/session/SPUtils';
import { type Landing, resume } from './session';

export const isReturningUser = () =>
  SPUtils.getIsAgreePrivacy() === '1' && !SPUtils.needsGuide() && AccountManager.state.isLogin;

let earlyLanding: Promise<Landing> | undefined;

/** Starts to check a stored session before anything is drawn. Tells whether there is one. */
export function checkSessionEarly() {
  if (isReturningUser()) earlyLanding = resume();
  return earlyLanding !== undefined;
}

/** Takes the answer of the early check, which counts only once. Without one, the session is checked now. */
export function checkSession() {
  const check = earlyLanding ?? resume();
  earlyLanding = undefined;
  return check;
}
