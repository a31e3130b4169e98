import { useAccount } from '#/core/AccountManager';
import { NameBadge } from '#/ui/NameBadge';
import { Panel } from '#/ui/overlays';
import { MenuRows } from './MenuRows';
import { nameOf } from './nameOf';

export default function MineMenuDrawer() {
  const { userInfo, tenantName } = useAccount();
  const name = nameOf(userInfo);
  return (
    <Panel shape="leftDrawer" label="我的">
      <div className="flex items-center gap-12 px-16 pt-44 pb-20">
        <NameBadge name={name} />
        <div className="min-w-0">
          <h2 className="truncate text-16 font-medium">{name || '未认证'}</h2>
          {tenantName && <p className="text-12 text-soft">{tenantName}</p>}
        </div>
      </div>
      <MenuRows />
    </Panel>
  );
}
