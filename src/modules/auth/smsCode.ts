import { CallFailed } from '#/core/CallFailed';
import { showError } from '#/core/handleError';
import { notice } from '#/core/notices';
import type { SendSmsVerificationCodeIsverifyRequestModel } from './records/SendSmsVerificationCodeResponseModel';
import { requestSmsCode } from './requests';

/** How long the server wants to be left alone after each message. */
const REST = 60_000;

/** Has the server send a code by text message. Tells whether it did, and the user why not. */
export async function sendCode(request: SendSmsVerificationCodeIsverifyRequestModel): Promise<boolean> {
  try {
    const { result } = await requestSmsCode(request);
    if (result !== 1) throw new Error('No code was sent');
    return true;
  } catch (error) {
    // The server's way of saying that the last one was a moment ago. Without a body it looks like a time-out.
    if (error instanceof CallFailed && error.status === 500)
      setTimeout(notice.error, 0, '短信发送频繁，请稍后重试！');
    else showError(error);
    return false;
  }
}

/** Seconds until another code may be asked for: 60 right after the last, then down to 0. */
export const secondsLeft = (sentAt: number | undefined, now: number) =>
  sentAt === undefined ? 0 : Math.max(0, Math.ceil((sentAt + REST - now) / 1000));
