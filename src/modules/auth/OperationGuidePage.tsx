import type { ReactNode } from 'react';
import { busy } from '#/core/notices';
import { AccountManager } from '#/core/session/AccountManager';
import { CertificationTipsPage } from '#/modules/mine';
import { ManagementCreateOrganizationPage } from '#/modules/organisations';
import { ScanCodePage } from '#/modules/scan';
import { allow } from '#/phone/permissions';
import { type Page, push, resetTo, useLeaveGuard } from '#/stack';
import { ForwardIcon } from '#/ui/icons';
import { Screen } from '#/ui/page/Screen';
import { loadUserInfo } from './requests';
import { useAcceptance } from './useAcceptance';

/** The first page of a user without an organisation. They can found one, or join one by its code. */
const OperationGuidePage: Page = () => {
  useLeaveGuard(true, () => false);
  useAcceptance();

  /** Both choices need a certified name. The user is read again, because the certification may have just passed. */
  async function open(next: () => unknown) {
    const user = await busy(loadUserInfo('host'));
    AccountManager.set({ userInfo: user });
    if (user.certificationState === 2) void next();
    else void push(CertificationTipsPage, {});
  }

  return (
    <Screen title="操作指引" onBack={() => resetTo('/home')}>
      <main className="flex-1 overflow-y-auto bg-white px-24 pt-40">
        <h2 className="mb-28 text-[20px] font-medium">企业或组织是否在使用vu</h2>
        <Way
          look="border-brand/20 bg-brand/8"
          title="没有使用"
          hint="立即创建"
          picture={<Company />}
          onClick={() => open(() => push(ManagementCreateOrganizationPage, { mode: 1 }))}
        />
        <Way
          look="border-[#2fbf8a]/25 bg-[#2fbf8a]/8"
          title="正在使用"
          hint="扫码加入"
          picture={<Join />}
          onClick={() => open(async () => (await allow('camera')) && push(ScanCodePage, {}))}
        />
      </main>
    </Screen>
  );
};
export default OperationGuidePage;

interface WayProps {
  look: string;
  title: string;
  hint: string;
  picture: ReactNode;
  onClick(): unknown;
}

const Way = ({ look, title, hint, picture, onClick }: WayProps) => (
  <button
    className={`pressable relative mb-20 block h-90 w-full overflow-hidden rounded-[10px] border px-20 text-left ${look}`}
    onClick={onClick}
  >
    <span className="flex items-center gap-4 text-17 font-medium">
      {title}
      <ForwardIcon className="size-18" />
    </span>
    <span className="text-13 text-faint">{hint}</span>
    {picture}
  </button>
);

const Company = () => (
  <svg viewBox="0 0 65 65" className="absolute right-12 bottom-0 w-65" aria-hidden>
    <path d="M12 65V24l24-10v51Z" fill="#b9cdff" />
    <path d="M36 65V30h18v35Z" fill="#8eabfd" />
    <path
      d="M18 32h5v5h-5Zm8 0h5v5h-5Zm-8 10h5v5h-5Zm8 0h5v5h-5Zm-8 10h5v5h-5Zm8 0h5v5h-5Zm15-14h8v3h-8Zm0 8h8v3h-8Zm0 8h8v3h-8Z"
      fill="#fff"
    />
  </svg>
);

const Join = () => (
  <svg viewBox="0 0 60 60" className="absolute right-14 bottom-0 w-60" aria-hidden>
    <circle cx="26" cy="24" r="10" fill="#7fd6b1" />
    <path d="M6 60c0-13 9-21 20-21s20 8 20 21Z" fill="#b4e8d1" />
    <circle cx="46" cy="34" r="10" fill="#2fbf8a" />
    <path d="M46 29v10m-5-5h10" stroke="#fff" strokeWidth="2.500" strokeLinecap="round" />
  </svg>
);
