interface RatioBarProps {
  label: string;
  /** A negative value counts as 0. */
  shares: readonly { value: number; colour: string }[];
}

/** One bar, divided by the values. */
export function RatioBar({ label, shares }: RatioBarProps) {
  const total = shares.reduce((sum, { value }) => sum + Math.max(0, value), 0);
  return (
    <div
      role="img"
      aria-label={total ? label : `${label}，暂无数据`}
      className="flex h-6 overflow-hidden rounded-full bg-line"
    >
      {shares.map(
        ({ value, colour }) =>
          value > 0 && <i key={colour} style={{ width: `${(value / total) * 100}%`, background: colour }} />,
      )}
    </div>
  );
}

/** Stands before the name of a share. */
export const ShareMark = ({ colour }: { colour: string }) => (
  <i className="mr-4 size-6 shrink-0 rounded-full" style={{ background: colour }} />
);
