import type { ReactNode } from 'react';
import { useAccount } from '../../core/AccountManager';
import { push } from '../../stack';
import { ForwardIcon, LeaveIcon, SettingsIcon, SwitchIcon } from '../../ui/icons';
import { confirm } from '../../ui/overlays';
import { useTap } from '../../ui/useTap';
import { endSession, switchOrganization } from '../auth';
import { SettingsPage } from '../settings';

/** What a user can do about himself, wherever it is offered. */
export function MenuRows() {
  const { companyOUId } = useAccount();
  return (
    <div className="mx-12 overflow-hidden rounded-8 bg-white shadow-card">
      {companyOUId && <Row icon={<SwitchIcon />} text="切换组织" onClick={switchOrganization} />}
      <Row icon={<SettingsIcon />} text="设置" onClick={() => void push(SettingsPage, {})} />
      <Row icon={<LeaveIcon />} text="退出登录" onClick={signOut} />
    </div>
  );
}

async function signOut() {
  if (await confirm('确定退出登录吗？')) await endSession();
}

function Row({ icon, text, onClick }: { icon: ReactNode; text: string; onClick(): unknown }) {
  const { tap } = useTap(onClick);
  return (
    <button
      className="flex h-52 w-full items-center gap-12 border-line px-16 text-15 not-last:border-b active:bg-press"
      onClick={tap}
    >
      <span className="text-brand">{icon}</span>
      <span className="flex-1 text-left">{text}</span>
      <ForwardIcon className="size-18 text-faint" />
    </button>
  );
}
