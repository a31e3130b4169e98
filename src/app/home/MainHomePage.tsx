import { useEffect, useState } from 'react';
import { showBanner } from '#/core/notices';
import { useStore } from '#/core/Store';
import { AccountManager } from '#/core/session/AccountManager';
import { homeTab } from '#/core/session/homeTab';
import { SPUtils } from '#/core/session/SPUtils';
import { XEvent } from '#/core/XEvent';
import { PageAsTab } from '#/kit/load/PageAsTab';
import { AppUpdater } from '#/kit/update/AppUpdater';
import { switchOrganization, useAcceptance } from '#/modules/auth';
import { MineMenuDrawer } from '#/modules/mine';
import { showOverlay } from '#/stack';
import { IconButton } from '#/ui/buttons/IconButton';
import { PersonIcon, ScanIcon } from '#/ui/icons';
import { BottomTabs, KeptTab } from '#/ui/page/BottomTabs';
import { usePressAgainToLeave } from '#/ui/page/usePressAgainToLeave';
import { NameBadge } from '#/ui/people/NameBadge';
import { homeTabs } from './homeTabs';
import { openScanner } from './openScanner';
import { useOrganizationLoss } from './useOrganizationLoss';

/** The page that a signed-in user lands on. Everything else opens above it. */
export default function MainHomePage() {
  // The tabs are fixed. Changing the organisation opens a new home page.
  const [tabs] = useState(() => homeTabs(isInOrganization()));
  const { tabIndex } = useStore(homeTab);
  const selected = Math.min(tabIndex, tabs.length - 1);
  // A tab loads when it is first shown, and then stays. The message tab always loads, because it receives notifications.
  const [opened, setOpened] = useState([0, selected]);
  if (!opened.includes(selected)) setOpened([...opened, selected]);

  usePressAgainToLeave(1000);
  useOrganizationLoss();
  useAcceptance();
  useEffect(() => void AppUpdater.checkAndUpdate({ showToast: false }), []);
  useEffect(tellOfOtherOrganization, []);

  function select(index: number) {
    if (tabs[index]?.label === '工作台') XEvent.post('refreshTaskCenterCount');
    homeTab.set({ tabIndex: index });
  }

  return (
    <div className="flex h-full flex-col">
      {!tabs[selected]!.isBare && <Head title={tabs[selected]!.label} />}
      <main className="relative flex-1">
        {tabs.map(
          ({ label, page }, index) =>
            opened.includes(index) && (
              <KeptTab key={label} isShown={index === selected}>
                <PageAsTab page={page} args={{}} />
              </KeptTab>
            ),
        )}
      </main>
      <BottomTabs tabs={tabs} selected={selected} onSelect={select} />
    </div>
  );
}

/** Not before the session is checked: the user may have to sign in, or may have left the organisation. */
function tellOfOtherOrganization() {
  if (!SPUtils.comesBackElsewhere()) return;
  showBanner({
    title: `当前组织：${AccountManager.state.tenantName ?? ''}`,
    text: '此页面之前使用的是另一个组织',
    action: '切换组织',
    follow: switchOrganization,
  });
}

function isInOrganization() {
  const { userInfo, companyOUId } = AccountManager.state;
  const isMember = userInfo?.isInOrganizationUnit ?? companyOUId !== null;
  return isMember === true && SPUtils.getPageTag() !== 'operation_guide_page';
}

function Head({ title }: { title: string }) {
  const [name] = useState(() => AccountManager.state.userInfo?.userDto.name);
  return (
    <header className="flex shrink-0 items-center justify-between bg-white pt-[env(safe-area-inset-top)]">
      <button
        aria-label="打开菜单"
        className="pressable flex h-44 items-center gap-8 px-15"
        onClick={() => showOverlay(MineMenuDrawer, {})}
      >
        {name ? (
          <NameBadge name={String(name)} size={25} />
        ) : (
          <span className="grid size-25 place-items-center rounded-8 bg-off text-white">
            <PersonIcon className="size-18" />
          </span>
        )}
        <h1 className="text-16">{title}</h1>
      </button>
      <IconButton label="扫一扫" className="mr-4" onClick={openScanner}>
        <ScanIcon className="size-22" />
      </IconButton>
    </header>
  );
}
