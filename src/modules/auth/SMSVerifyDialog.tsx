import { useState } from 'react';
import { busy, notice, toast } from '#/core/notices';
import { type Page, useLeaveGuard, usePage } from '#/stack';
import { useTap } from '#/ui/gestures/useTap';
import { typing } from '#/ui/inputs/typing';
import { useSecondsLeft } from './form/useSecondsLeft';
import { InputDialog } from './InputDialog';
import { verifySmsCode } from './requests';
import { codeIn, MAYBE_SENT, sendCode } from './smsCode';
import { endClosedAccount } from './ways';

export interface SMSVerifyArgs {
  phoneNumber: string;
  /** What the code is for. Without it the account is being closed, and the right code ends the session. */
  codeType?: number;
}

const CLOSE_ACCOUNT_CODE_TYPE = 10;
const CODE_LENGTH = 6;

/** Asks for a code that is sent to the user's phone. Answers whether the code was right. */
const SMSVerifyDialog: Page<SMSVerifyArgs, boolean> = ({ phoneNumber, codeType }) => {
  const { close } = usePage<boolean>();
  const [code, setCode] = useState('');
  const [sentAt, setSentAt] = useState<number>();
  const seconds = useSecondsLeft(sentAt);
  // While the last digit is checked, a closed dialog would not stop the work.
  useLeaveGuard(code.length === CODE_LENGTH, () => false);
  const purpose = { phoneNumber, codeType: codeType ?? CLOSE_ACCOUNT_CODE_TYPE };

  const { isBusy: isSending, tap: send } = useTap(async () => {
    const at = await busy(sendCode({ ...purpose, captchaResponse: '' }));
    if (at !== undefined) setSentAt(at);
  });

  async function type(text: string) {
    if (text === code) return; // some keyboards report the last digit twice
    setCode(text);
    if (text.length < CODE_LENGTH) return;
    try {
      if (seconds === 0 && sentAt !== MAYBE_SENT) toast('请获取验证码');
      else await check(text);
    } finally {
      setCode('');
    }
  }

  async function check(verificationCode: string) {
    if (!(await busy(verifySmsCode(phoneNumber, verificationCode, purpose.codeType))))
      return notice.error('验证失败');
    if (codeType !== undefined) return close(true);
    await endClosedAccount().catch(error => {
      close(false); // the code is used up
      throw error;
    });
    notice.success('注销成功');
  }

  return (
    <InputDialog title="短信验证">
      <p className="text-center text-13 text-soft">
        本次操作需短信验证，验证码会发送至您的注册手机 {phoneNumber}
      </p>
      <label className="relative mt-20 flex justify-between">
        {Array.from({ length: CODE_LENGTH }, (_, place) => (
          <span
            key={place}
            className={`grid size-36 place-items-center rounded-8 border text-17 ${code[place] ? 'border-brand' : 'border-off'}`}
          >
            {code[place]}
          </span>
        ))}
        <input
          aria-label="点击输入"
          className="absolute inset-0 opacity-0"
          inputMode="numeric"
          autoComplete="one-time-code"
          readOnly={code.length === CODE_LENGTH}
          value={code}
          {...typing(type, codeIn)}
        />
      </label>
      <button
        className="pressable -mb-20 mt-20 h-48 w-full border-line border-t text-15 text-brand disabled:text-faint"
        disabled={isSending || seconds > 0}
        onClick={send}
      >
        {seconds > 0 ? `已发送(${seconds} s)` : '获取验证码'}
      </button>
    </InputDialog>
  );
};
export default SMSVerifyDialog;
