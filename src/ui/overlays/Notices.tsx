import { notices } from '#/core/notices';
import { useStore } from '#/core/Store';
import { ClearIcon, InfoIcon, TickIcon } from '#/ui/icons';
import { Banners } from '#/ui/page/Banners';
import { PermissionCard } from './PermissionCard';
import { WaitingIndicator } from './WaitingIndicator';

const signs = { toast: undefined, success: TickIcon, error: ClearIcon, info: InfoIcon };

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
        <div key={notice.id} role="status" className="toast" onAnimationEnd={hide}>
          {Sign && <Sign className="mx-auto mb-4 size-26" />}
          {notice.text}
        </div>
      )}
    </>
  );
}
