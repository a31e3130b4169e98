import { useState } from 'react';
import { busy, notice, toast } from '#/core/notices';
import { XHttp } from '#/core/XHttp';
import { type Page, usePage } from '#/stack';
import { digits, typing } from '#/ui/typing';
import { useTap } from '#/ui/useTap';
import { useSecondsLeft } from './form/useSecondsLeft';
import { InputDialog } from './InputDialog';
import { sendCode } from './smsCode';
import { endSession } from './ways';

interface Args {
  phoneNumber: string;
  /** What the code is for. Without it the account is being closed, and the right code ends the session. */
  codeType?: number;
}

const CLOSING = 10;
const LENGTH = 6;

/** Has the user prove that the phone is at hand. Answers whether the code was right. */
const SMSVerifyDialog: Page<Args, boolean> = ({ phoneNumber, codeType }) => {
  const { close } = usePage<boolean>();
  const [code, setCode] = useState('');
  const [sentAt, setSentAt] = useState<number>();
  const seconds = useSecondsLeft(sentAt);
  const purpose = { phoneNumber, codeType: codeType ?? CLOSING };

  const { isBusy: isSending, tap: send } = useTap(async () => {
    if (await busy(sendCode({ ...purpose, captchaResponse: '' }))) setSentAt(Date.now());
  });

  async function type(text: string) {
    if (text === code) return; // some keyboards tell the last digit twice
    setCode(text);
    if (text.length < LENGTH) return;
    try {
      if (seconds === 0) toast('请获取验证码');
      else await check(text);
    } finally {
      setCode('');
    }
  }

  async function check(verificationCode: string) {
    // Whatever the server answers, it is a refusal; for the right code it answers nothing.
    const refusal = await XHttp.postData(
      '/api/send-sms/verify-vcode',
      { phoneNumber, verificationCode, codeType: purpose.codeType },
      { scope: 'host' },
    );
    if (refusal != null) return;
    if (codeType !== undefined) return close(true);
    await endSession();
    notice.success('注销成功');
  }

  return (
    <InputDialog title="短信验证">
      <p className="text-center text-13 text-soft">
        本次操作需短信验证，验证码会发送至您的注册手机 {phoneNumber}
      </p>
      <label className="relative mt-20 flex justify-between">
        {Array.from({ length: LENGTH }, (_, place) => (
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
          maxLength={LENGTH}
          readOnly={code.length === LENGTH}
          value={code}
          {...typing(type, digits)}
        />
      </label>
      <button
        className="pressable -mb-20 mt-20 h-48 w-full border-line border-t text-15 text-brand disabled:text-[#999]"
        disabled={isSending || seconds > 0}
        onClick={send}
      >
        {seconds > 0 ? `已发送(${seconds} s)` : '获取验证码'}
      </button>
    </InputDialog>
  );
};
export default SMSVerifyDialog;
