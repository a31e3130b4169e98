import { useAccount } from '#/core/AccountManager';
import { ListTab } from '#/kit/list/ListPage';
import { useTap } from '#/ui/useTap';
import { messageModules } from './messageModules';
import { THMessageTopQuick } from './THMessageTopQuick';
import { useNews } from './useNews';

/** The first tab of the home page. */
export default function MessagePage() {
  const { userInfo } = useAccount();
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
      {userInfo?.isInOrganizationUnit === true && <THMessageTopQuick />}
      <ListTab definition={messageModules} args={{}} />
    </>
  );
}
