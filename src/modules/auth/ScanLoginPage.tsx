import { isOwnAddress } from '#/core/http/isOwnAddress';
import { busy, notice } from '#/core/notices';
import { type Page, useLeaveGuard, usePage } from '#/stack';
import { Button } from '#/ui/buttons/Button';
import { allowDesktopSignIn } from './requests';

/** Confirms that a desktop, which showed a code with this address, may sign in as the user of this phone. */
const ScanLoginPage: Page<{ address?: string }> = ({ address }) => {
  const { close } = usePage();
  useLeaveGuard(true, () => false);

  async function confirm() {
    if (!address) return notice.error('登录错误，请重试');
    // The request carries the account's token: a code that names another server must not get it.
    if (!isOwnAddress(address)) return notice.error('二维码错误');
    try {
      await busy(allowDesktopSignIn(address));
      notice.success('授权登录成功');
    } finally {
      close();
    }
  }

  return (
    <div className="flex h-full flex-col items-center bg-white pt-[env(safe-area-inset-top)] pb-[calc(25px+env(safe-area-inset-bottom))]">
      <button className="pressable h-44 self-start px-15 text-16 font-medium" onClick={() => close()}>
        关闭
      </button>
      <Desktop />
      <h1 className="mt-16 text-17 font-medium">桌面版登录确认</h1>
      <div className="mt-auto flex w-160 flex-col gap-28">
        <Button onClick={confirm}>登录</Button>
        <button className="pressable h-44 rounded-8 bg-page text-16 text-soft" onClick={() => close()}>
          取消登录
        </button>
      </div>
    </div>
  );
};
export default ScanLoginPage;

const Desktop = () => (
  <svg viewBox="0 0 270 262" className="mt-40 w-270" aria-hidden>
    <circle cx="135" cy="131" r="118" fill="var(--color-brand-soft)" />
    <rect x="53" y="66" width="164" height="108" rx="10" fill="#fff" stroke="#b9cdff" strokeWidth="4" />
    <path d="M53 150h164v14a10 10 0 0 1-10 10H63a10 10 0 0 1-10-10Z" fill="#dbe5ff" />
    <path d="M118 176h34l5 24h-44Z" fill="#b9cdff" />
    <rect x="98" y="198" width="74" height="7" rx="3.500" fill="#8eabfd" />
    <circle cx="135" cy="107" r="24" fill="#4977fc" />
    <path
      d="m124 107 8 8 14-15"
      fill="none"
      stroke="#fff"
      strokeWidth="5"
      strokeLinecap="round"
      strokeLinejoin="round"
    />
  </svg>
);
