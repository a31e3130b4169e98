import { isValidTel, plainTel } from '#/core/format/validation';
import { busy, notice, toast } from '#/core/notices';
import { ImageCaptchaDialog } from '#/modules/auth/pages';
import { requireAccount } from '#/modules/auth/requests';
import { sendCode } from '#/modules/auth/smsCode';
import { showOverlay } from '#/stack';
import { useTap } from '#/ui/gestures/useTap';
import { useSecondsLeft } from './useSecondsLeft';

/** What a code is for, and what must come before it is sent. */
const purposes = {
  signIn: { codeType: 1, before: 'account' },
  register: { codeType: 2, before: 'captcha' },
  resetPassword: { codeType: 3, before: 'account' },
  changePhone: { codeType: 5, before: undefined },
} as const;
export type CodePurpose = keyof typeof purposes;

interface Props {
  phone: string;
  purpose: CodePurpose;
  sentAt: number | undefined;
  onSent(at: number): void;
}

/** The button at the end of a code field. After each code it is disabled for a minute. */
export function SendVerificationCode({ phone: typed, purpose, sentAt, onSent }: Props) {
  const seconds = useSecondsLeft(sentAt);
  const { isBusy, tap } = useTap(async () => {
    const phone = plainTel(typed);
    if (!phone) return toast('请输入手机号码');
    if (!isValidTel(phone)) return toast('手机号码格式不正确');
    const at = await send(phone, purpose);
    if (at !== undefined) onSent(at);
    if (at) notice.success('短信验证码已发送');
  });
  return (
    <button
      type="button"
      className="group pressable -mr-5 h-full shrink-0"
      disabled={isBusy || seconds > 0}
      onClick={tap}
    >
      <span className="grid h-34 w-110 place-items-center rounded-[9px] bg-brand-deep text-15 whitespace-nowrap text-white group-disabled:bg-off/40 group-disabled:text-faint">
        {seconds > 0 ? `${seconds}秒后重发` : '发送验证码'}
      </span>
    </button>
  );
}

async function send(phoneNumber: string, purpose: CodePurpose) {
  const { codeType, before } = purposes[purpose];
  if (before === 'captcha') return showOverlay(ImageCaptchaDialog, { phoneNumber, codeType });
  return busy(
    (async () => {
      if (before === 'account') await requireAccount(phoneNumber);
      return sendCode({ phoneNumber, captchaResponse: '', codeType });
    })(),
  );
}
