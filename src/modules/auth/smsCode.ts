import { CallFailed } from '#/core/http/CallFailed';
import { showError } from '#/core/http/handleError';
import { notice } from '#/core/notices';
import type { SendSmsVerificationCodeIsverifyRequestModel } from './records/verificationCodes';
import { requestSmsCode } from './requests';

/** The least time between two text messages. */
const RESEND_PAUSE_MS = 60_000;

/** Asks the server to send a code by text message. Returns whether it did. A failure is shown. */
export async function sendCode(request: SendSmsVerificationCodeIsverifyRequestModel): Promise<boolean> {
  try {
    const { result } = await requestSmsCode(request);
    if (result !== 1) throw new Error('No code was sent');
    return true;
  } catch (error) {
    // Status 500 means that the last code was sent too recently. The delay replaces the time-out notice of an empty
    // 500.
    if (error instanceof CallFailed && error.status === 500)
      setTimeout(notice.error, 0, '短信发送频繁，请稍后重试！');
    else showError(error);
    return false;
  }
}

/** Seconds until another code may be asked for: 60 right after the last, then down to 0. */
export const secondsLeft = (sentAt: number | undefined, now: number) =>
  sentAt === undefined ? 0 : Math.max(0, Math.ceil((sentAt + RESEND_PAUSE_MS - now) / 1000));
