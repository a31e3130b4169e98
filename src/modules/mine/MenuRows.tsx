/*
 * Draws the user's menu as a card of rows, most of which push a page. The account store decides
 * which rows appear: the business card needs membership in an organization unit, switching needs a
 * `companyOUId`. Signing out differs from the other rows in that it asks for confirmation first.
 */
import { useAccount } from '#/core/AccountManager';
import { endSession, switchOrganization } from '#/modules/auth';
import { ManagementOrganizationPage } from '#/modules/organisations';
import { SettingsPage } from '#/modules/settings';
import { push } from '#/stack';
import { CustomCellRow } from '#/ui/CustomCellRow';
import { ContactsIcon, ContractIcon, LeaveIcon, PersonIcon, SettingsIcon, SwitchIcon } from '#/ui/icons';
import { confirm } from '#/ui/overlays';
import { nameOf } from './nameOf';
import { AgreementPage, CurrentBusinessCardPage, MinePage, SecurityCenterPage } from './pages';

/** The rows of the user's own menu, for the tab and for the drawer. */
export function MenuRows() {
  const { companyOUId, userInfo, tenantName } = useAccount();
  // A missing `tenantName` becomes an empty string, which the card page treats like an absent name
  // and replaces with the stored company name.
  const card = { userName: nameOf(userInfo), companyName: tenantName ?? '' };
  return (
    <div className="mx-12 overflow-hidden rounded-8 bg-white shadow-card">
      {userInfo?.isInOrganizationUnit === true && (
        <CustomCellRow
          icon={<PersonIcon />}
          title="企业名片"
          onClick={() => push(CurrentBusinessCardPage, card)}
        />
      )}
      <CustomCellRow icon={<PersonIcon />} title="个人信息" onClick={() => push(MinePage, {})} />
      <CustomCellRow
        icon={<ContactsIcon />}
        title="组织信息"
        onClick={() => push(ManagementOrganizationPage, {})}
      />
      <CustomCellRow icon={<SettingsIcon />} title="安全中心" onClick={() => push(SecurityCenterPage, {})} />
      {companyOUId && <CustomCellRow icon={<SwitchIcon />} title="切换组织" onClick={switchOrganization} />}
      <CustomCellRow icon={<ContractIcon />} title="协议与政策" onClick={() => push(AgreementPage, {})} />
      <CustomCellRow icon={<SettingsIcon />} title="设置" onClick={() => push(SettingsPage, {})} />
      <CustomCellRow icon={<LeaveIcon />} title="退出登录" onClick={signOut} />
    </div>
  );
}

/**
 * Ends the session after the user has agreed; a falsy answer from the dialog leaves it untouched.
 */
async function signOut() {
  if (await confirm('确定退出登录吗？')) await endSession();
}
