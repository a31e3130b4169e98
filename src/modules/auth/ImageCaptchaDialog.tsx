import { useEffect, useState } from 'react';
import { toast } from '#/core/notices';
import { useLoad } from '#/kit/load/useLoad';
import { type Page, useLeaveGuard, usePage } from '#/stack';
import { Button } from '#/ui/buttons/Button';
import { useTap } from '#/ui/gestures/useTap';
import { Spinner } from '#/ui/page/Spinner';
import { InputDialog } from './InputDialog';
import type { ImageCaptchaRequestModel } from './records/verificationCodes';
import { loadImageCaptcha } from './requests';
import { captchaLife, dataAddressOf } from './rules/captcha';
import { sendCode } from './smsCode';

/** Asks for the text in a picture before a code is sent. Answers like `sendCode`. */
const ImageCaptchaDialog: Page<ImageCaptchaRequestModel, number> = request => {
  const { close } = usePage<number>();
  const { captcha, isLoading, reload } = useCaptcha(request);
  const [text, setText] = useState('');
  // biome-ignore lint/correctness/useExhaustiveDependencies: another picture holds another text
  useEffect(() => setText(''), [captcha]);

  const { isBusy: isSending, tap: confirm } = useTap(async () => {
    const captchaResponse = text.trim();
    if (!captcha) return toast('请先获取图片验证码');
    if (!captchaResponse) return toast('请输入图片验证码');
    const sentAt = await sendCode({ ...request, captchaId: captcha.id, captchaResponse });
    if (sentAt === undefined) void reload();
    else close(sentAt);
  });
  useLeaveGuard(isSending, () => false);

  return (
    <InputDialog title="安全验证">
      <p className="text-13 text-soft">请输入图中的验证码后发送短信</p>
      <div className="mt-14 flex h-62 items-center justify-center overflow-hidden rounded-8 bg-[#f7f9fc]">
        {isLoading ? <Spinner /> : captcha && <Picture key={captcha.id} src={captcha.picture} />}
      </div>
      <button
        className="pressable ml-auto block h-44 text-13 text-brand disabled:text-faint"
        disabled={isLoading}
        onClick={() => reload()}
      >
        看不清，换一张
      </button>
      <form
        onSubmit={event => {
          event.preventDefault();
          void confirm();
        }}
      >
        <input
          className="h-44 w-full rounded-8 bg-page px-14 text-15"
          aria-label="图片验证码"
          placeholder="请输入图片验证码"
          autoCapitalize="characters"
          autoComplete="off"
          value={text}
          onChange={event => setText(event.target.value)}
        />
      </form>
      <div className="mt-20 flex gap-12">
        <Button quiet disabled={isSending} onClick={() => close()}>
          取消
        </Button>
        <Button busy={isSending} disabled={isLoading} onClick={confirm}>
          确认
        </Button>
      </div>
    </InputDialog>
  );
};
export default ImageCaptchaDialog;

function Picture({ src }: { src: string }) {
  const [isBroken, setIsBroken] = useState(false);
  if (isBroken) return <span className="text-13 text-faint">图片验证码加载失败</span>;
  return <img src={src} alt="图片验证码" className="max-h-full" onError={() => setIsBroken(true)} />;
}

/** The current picture. A new one is fetched when it expires. */
function useCaptcha(request: ImageCaptchaRequestModel) {
  const {
    value: captcha,
    error,
    isLoading,
    reread: reload,
  } = useLoad(signal => fetchCaptcha(request, signal), { quiet: true });
  useEffect(() => {
    if (!captcha || isLoading || error) return;
    const timer = setTimeout(reload, captcha.life * 1000);
    return () => clearTimeout(timer);
  }, [captcha, isLoading, error, reload]);
  return { captcha, isLoading, reload };
}

async function fetchCaptcha(request: ImageCaptchaRequestModel, signal: AbortSignal) {
  try {
    const { captchaId, imageBase64, expiresInSeconds } = await loadImageCaptcha(request, signal);
    if (!captchaId || !imageBase64) throw new Error('The captcha is incomplete');
    return { id: captchaId, picture: dataAddressOf(imageBase64), life: captchaLife(expiresInSeconds) };
  } catch (error) {
    if (!signal.aborted) toast('图片验证码获取失败，请重试');
    throw error;
  }
}
