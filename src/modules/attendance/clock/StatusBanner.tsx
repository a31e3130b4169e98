import { useTap } from '#/ui/gestures/useTap';
import { ForwardIcon, InfoIcon, MapIcon } from '#/ui/icons';
import { WifiIcon } from './icons';
import type { ClockBanner } from './rules/clockView';

const icons = { place: MapIcon, wifi: WifiIcon, notSet: InfoIcon };

/** Says what stands in the way of a clock-in at work, and leads to what helps. */
export function StatusBanner({ banner, onOpen }: { banner: ClockBanner; onOpen(): unknown }) {
  const { tap } = useTap(onOpen);
  const Icon = icons[banner.icon];
  return (
    <button
      disabled={!banner.opens}
      className="mx-12 mb-12 flex shrink-0 items-center gap-12 rounded-12 border border-warning/30 bg-[color-mix(in_srgb,var(--color-warning)_9%,var(--color-card))] px-14 py-10 text-left enabled:active:opacity-60"
      onClick={tap}
    >
      <Icon className="size-26 shrink-0 text-warning" />
      <span className="min-w-0 flex-1">
        <b className="block font-medium">{banner.title}</b>
        <span className="text-12 text-soft">{banner.hint}</span>
      </span>
      {banner.opens && <ForwardIcon className="size-16 text-faint" />}
    </button>
  );
}
