import { useAccount } from '#/core/AccountManager';
import { endSession, switchOrganization } from '#/modules/auth';
import { SettingsPage } from '#/modules/settings';
import { push } from '#/stack';
import { CustomCellRow } from '#/ui/CustomCellRow';
import { ContractIcon, LeaveIcon, SettingsIcon, SwitchIcon } from '#/ui/icons';
import { confirm } from '#/ui/overlays';
import { AgreementPage } from './pages';

/** What a user can do about himself, wherever it is offered. */
export function MenuRows() {
  const { companyOUId } = useAccount();
  return (
    <div className="mx-12 overflow-hidden rounded-8 bg-white shadow-card">
      {companyOUId && <CustomCellRow icon={<SwitchIcon />} title="切换组织" onClick={switchOrganization} />}
      <CustomCellRow icon={<ContractIcon />} title="协议与政策" onClick={() => push(AgreementPage, {})} />
      <CustomCellRow icon={<SettingsIcon />} title="设置" onClick={() => push(SettingsPage, {})} />
      <CustomCellRow icon={<LeaveIcon />} title="退出登录" onClick={signOut} />
    </div>
  );
}

async function signOut() {
  if (await confirm('确定退出登录吗？')) await endSession();
}
