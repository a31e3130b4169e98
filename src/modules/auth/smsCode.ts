import { CallFailed, isUnknown, refusal } from '#/core/http/CallFailed';
import { showError } from '#/core/http/handleError';
import { notice } from '#/core/notices';
import { type Clean, digits } from '#/ui/inputs/typing';
import type { SendSmsVerificationCodeIsverifyRequestModel } from './records/verificationCodes';
import { requestSmsCode } from './requests';

/** The least time between two text messages. */
const RESEND_PAUSE_MS = 60_000;

/** Of the field for a code: takes it out of a pasted message. */
export const codeIn: Clean = (text, caret) =>
  /\d{6}/.exec(text.replace(/\s/g, ''))?.[0] ?? digits(text, caret).slice(0, 6);

/** Stands for the time when the answer is missing. The code may have come, and another may be asked for at once. */
export const MAYBE_SENT = 0;

/** Asks the server to send a code by text message. Returns when it did, or undefined. A failure is shown. */
export async function sendCode(
  request: SendSmsVerificationCodeIsverifyRequestModel,
): Promise<number | undefined> {
  try {
    const { result } = await requestSmsCode(request);
    if (result !== 1) throw refusal();
    return Date.now();
  } catch (error) {
    // Status 500 means that the last code was sent too recently.
    if (error instanceof CallFailed && error.status === 500) notice.error('短信发送频繁，请稍后重试！');
    else showError(error);
    return isUnknown(error) ? MAYBE_SENT : undefined;
  }
}

/** Seconds until another code may be asked for: 60 right after the last, then down to 0. */
export const secondsLeft = (sentAt: number | undefined, now: number) =>
  sentAt === undefined ? 0 : Math.max(0, Math.ceil((sentAt + RESEND_PAUSE_MS - now) / 1000));
