import { useOnTop } from '#/stack';
import { MapIcon, TickIcon } from '#/ui/icons';
import { WifiIcon } from './icons';
import { RunningTime } from './RunningTime';
import type { ClockView } from './rules/clockView';

interface ClockButtonProps extends Pick<ClockView, 'button' | 'line'> {
  isBusy: boolean;
  onClick(): void;
}

const looks = {
  office: 'bg-linear-to-br from-brand-light to-brand text-white ring-brand/12',
  field:
    'bg-linear-to-br from-success to-[color-mix(in_srgb,var(--color-success)_72%,black)] text-white ring-success/12',
  locate: 'bg-brand-soft text-brand ring-brand/5',
  off: 'bg-off text-soft ring-off/25',
};

const lineIcons = {
  matched: <TickIcon className="inline size-15 rounded-full bg-success text-white" />,
  place: <MapIcon className="inline size-16 text-warning" />,
  wifi: <WifiIcon className="inline size-16 text-warning" />,
};

/** The round button, and below it the line that says where the user is. */
export function ClockButton({ button: { text, does }, line, isBusy, onClick }: ClockButtonProps) {
  const isOnTop = useOnTop();
  return (
    <>
      <button
        aria-label={text}
        aria-busy={isBusy}
        disabled={!does || isBusy}
        className={`relative flex size-156 shrink-0 [@media(height<700px)]:size-132 flex-col items-center justify-center rounded-full ring-10 transition-transform enabled:active:scale-95 ${looks[does ?? 'off']}`}
        onClick={onClick}
      >
        {isBusy && isOnTop && (
          <i className="absolute -inset-10 animate-spin rounded-full border-3 border-transparent border-t-brand" />
        )}
        <b className="px-2 text-[21px] font-medium leading-28">{text}</b>
        <span className="mt-4 text-17 opacity-90">
          <RunningTime />
        </span>
      </button>
      <p
        aria-live="polite"
        className="mt-28 [@media(height<700px)]:mt-18 min-h-20 text-center text-13 text-soft [&>svg]:mr-5 [&>svg]:-mt-2"
      >
        {line && lineIcons[line.icon]}
        {line?.text}
      </p>
    </>
  );
}
