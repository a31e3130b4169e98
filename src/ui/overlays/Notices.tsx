import { notices } from '#/core/notices';
import { useStore } from '#/core/Store';
import { ClearIcon, InfoIcon, TickIcon } from '#/ui/icons';
import { Banners } from '#/ui/page/Banners';
import { PermissionCard } from './PermissionCard';
import { WaitingIndicator } from './WaitingIndicator';

const signs = { toast: undefined, success: TickIcon, error: ClearIcon, info: InfoIcon };

/** The foot of a page, which the notice stands above. */
const FOOT_PX = 80;

/** Safari draws the keyboard over the page and its foot. The notice is lifted above the keyboard. */
function lift() {
  const { height = 0, offsetTop = 0 } = window.visualViewport ?? {};
  return height && Math.max(0, document.documentElement.clientHeight - offsetTop - height - FOOT_PX);
}

/** The latest notice and the waiting indicator, above all pages. Notices take no taps. */
export function Notices() {
  const { notice } = useStore(notices);
  const Sign = notice && signs[notice.kind];
  const hide = () => notices.set({ notice: undefined });
  return (
    <>
      <Banners />
      <PermissionCard />
      <WaitingIndicator />
      {notice && (
        <div
          key={notice.id}
          role="status"
          className="toast"
          style={{ marginBottom: lift() }}
          onAnimationEnd={hide}
        >
          {Sign && <Sign className="mx-auto mb-4 size-26" />}
          {notice.text}
        </div>
      )}
    </>
  );
}
