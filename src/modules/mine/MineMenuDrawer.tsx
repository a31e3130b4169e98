import { useAccount } from '#/core/AccountManager';
import { usePage } from '#/stack';
import { NameBadge } from '#/ui/NameBadge';
import { MenuRows } from './MenuRows';
import { nameOf } from './nameOf';

export default function MineMenuDrawer() {
  const { back } = usePage();
  const { userInfo, tenantName } = useAccount();
  const name = nameOf(userInfo);
  return (
    <div className="flex h-full bg-black/45" onClick={back}>
      <div
        role="dialog"
        aria-modal
        aria-label="我的"
        className="drawer flex w-290 flex-col bg-page pt-[calc(44px+env(safe-area-inset-top))] [--panel-away:translateX(-100%)]"
        onClick={event => event.stopPropagation()}
      >
        <div className="flex items-center gap-12 px-16 pb-20">
          <NameBadge name={name} />
          <div className="min-w-0">
            <h2 className="truncate text-16 font-medium">{name || '未认证'}</h2>
            {tenantName && <p className="text-12 text-soft">{tenantName}</p>}
          </div>
        </div>
        <MenuRows />
      </div>
    </div>
  );
}
