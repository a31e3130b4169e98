import type { ReactNode } from 'react';
import { TryAgainBar } from '#/kit/load/TryAgain';
import type { useLoad } from '#/kit/load/useLoad';
import { useTap } from '#/ui/gestures/useTap';
import { Spinner } from '#/ui/page/Spinner';
import type { AttendanceFigure } from './rules/figures';

interface BelowCalendarProps<Value> {
  of: ReturnType<typeof useLoad<Value>>;
  /** If more than this value is to be loaded again. */
  onRetry?(options?: { quiet: boolean }): unknown;
  children(value: Value): ReactNode;
}

/** What was loaded for the chosen day or month. It keeps its room while it waits, so that the calendar stays in place. */
export function BelowCalendar<Value>({
  of: loaded,
  onRetry = loaded.reload,
  children,
}: BelowCalendarProps<Value>) {
  const { value, error } = loaded;
  return (
    <div className="flex min-h-320 flex-col">
      {error !== undefined && <TryAgainBar onRetry={onRetry} />}
      {value === undefined ? error === undefined && <Spinner /> : children(value)}
    </div>
  );
}

interface FigureTilesProps {
  figures: readonly AttendanceFigure[];
  /** Gets the label of the tapped tile, or nothing for "查看详情". */
  onOpen(label?: string): unknown;
}

/** Figures in rows of three, and a link to their details. */
export function FigureTiles({ figures, onOpen }: FigureTilesProps) {
  return (
    <>
      <div className="grid grid-cols-3 py-4">
        {figures.map(({ label, number }) => (
          <Tile
            key={label}
            className={`h-68 ${number === '0' ? 'text-faint' : ''}`}
            onClick={() => onOpen(label)}
          >
            <b className="block truncate px-4 text-[21px] leading-28 tabular-nums">{number}</b>
            <span className="text-13">{label}</span>
          </Tile>
        ))}
      </div>
      <Tile className="h-46 border-line border-t text-brand" onClick={() => onOpen()}>
        查看详情
      </Tile>
    </>
  );
}

function Tile({
  className,
  onClick,
  children,
}: {
  className: string;
  onClick(): unknown;
  children: ReactNode;
}) {
  const { tap } = useTap(onClick);
  return (
    <button className={`active:bg-press ${className}`} onClick={tap}>
      {children}
    </button>
  );
}
