import { notices } from '#/core/notices';
import { useStore } from '#/core/Store';
import { Banners } from './Banners';
import { Spinner } from './basics';
import { ClearIcon, InfoIcon, TickIcon } from './icons';
import { PermissionCard } from './PermissionCard';

const signs = { toast: undefined, success: TickIcon, error: ClearIcon, info: InfoIcon };

/** The latest notice and the waiting indicator, above all pages. Notices take no taps; waiting takes them all. */
export function Notices() {
  const { notice, waiting } = useStore(notices);
  const Sign = notice && signs[notice.kind];
  const hide = () => notices.set({ notice: undefined });
  return (
    <>
      <Banners />
      <PermissionCard />
      {waiting.length > 0 && (
        <div role="alert" aria-busy className="waiting">
          <div className="flex min-w-100 flex-col items-center gap-10 rounded-12 bg-[#1d2433]/88 px-20 py-18 text-13 text-white">
            <Spinner light />
            {waiting.at(-1)!.text}
          </div>
        </div>
      )}
      {notice && (
        <div key={notice.id} role="status" className="toast" onAnimationEnd={hide}>
          {Sign && <Sign className="mx-auto mb-4 size-26" />}
          {notice.text}
        </div>
      )}
    </>
  );
}
