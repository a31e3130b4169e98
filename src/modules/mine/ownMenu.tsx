import { useAccount } from '#/core/session/AccountManager';
import { SPUtils } from '#/core/session/SPUtils';
import { ManagementOrganizationPage } from '#/modules/organisations';
import { push } from '#/stack';
import { CompanyIcon, PersonIcon, SettingsIcon, ShieldIcon } from '#/ui/icons';
import { NameBadge } from '#/ui/people/NameBadge';
import { BusinessCardIcon } from './icons';
import { CurrentBusinessCardPage, MinePage, SecurityCenterPage, SettingsNewPage } from './pages';

/** What the tab and the drawer both show. They differ in the entry after the business card. */
export function useOwnMenu(second: keyof typeof entries) {
  const { userInfo, tenantName } = useAccount();
  const userName = String(userInfo?.userDto.name ?? '');
  const companyName = tenantName ?? '';
  const isOutside = SPUtils.getPageTag() === 'operation_guide_page';
  const card = {
    title: '企业名片',
    Icon: BusinessCardIcon,
    open: () => push(CurrentBusinessCardPage, { userName, companyName }),
  };
  // The card needs both: membership of an organisation unit and a page tag other than the guide's.
  // With `second` as 'profile', the order is card, profile, security, settings; without the card,
  // the other three move up.
  const hasCard = userInfo?.isInOrganizationUnit === true && !isOutside;
  return {
    userName,
    companyName,
    isOutside,
    organisation: userInfo?.organizationDto,
    entries: [...(hasCard ? [card] : []), entries[second], entries.security, entries.settings],
  };
}

/**
 * Kept outside the hook so that its keys can type the `second` parameter. Its order here does not
 * matter, as the hook picks the entries by name.
 */
const entries = {
  profile: { title: '个人中心', Icon: PersonIcon, open: () => push(MinePage, {}) },
  organisations: { title: '组织信息', Icon: CompanyIcon, open: () => push(ManagementOrganizationPage, {}) },
  security: { title: '安全中心', Icon: ShieldIcon, open: () => push(SecurityCenterPage, {}) },
  settings: { title: '设置', Icon: SettingsIcon, open: () => push(SettingsNewPage, {}) },
};

/** The user's name in a square, or an icon if they have no name. */
export function OwnBadge({ name, size }: { name: string; size: number }) {
  if (name) return <NameBadge name={name} size={size} />;
  return (
    <span
      className="grid shrink-0 place-items-center rounded-8 bg-off text-white"
      style={{ width: size, height: size }}
    >
      <PersonIcon className="size-[60%]" />
    </span>
  );
}
