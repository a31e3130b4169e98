import { useSyncExternalStore } from 'react';
import { AccountManager } from '#/core/session/AccountManager';
import { ListTab } from '#/kit/list/ListPage';
import { useTap } from '#/ui/gestures/useTap';
import { MessageShortcuts } from './MessageShortcuts';
import { messageModules } from './messageModules';
import { useNews } from './useNews';

const isInOrganization = () => AccountManager.state.userInfo?.isInOrganizationUnit === true;

/** The first tab of the home page. */
export default function MessagePage() {
  // The user is read again before each application opens. This page is drawn again only if this value has changed.
  const isMember = useSyncExternalStore(AccountManager.watch, isInOrganization);
  const { isDown, retry } = useNews();
  const { tap, isBusy } = useTap(retry);
  return (
    <>
      {isDown && (
        <button
          className="pressable h-44 shrink-0 bg-[color-mix(in_srgb,var(--color-danger)_8%,var(--color-card))] text-13 text-danger disabled:opacity-60"
          disabled={isBusy}
          onClick={tap}
        >
          连接失败，请点击重试
        </button>
      )}
      {isMember && <MessageShortcuts />}
      <ListTab definition={messageModules} args={{}} />
    </>
  );
}
