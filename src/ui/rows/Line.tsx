import type { ReactNode } from 'react';

interface LineProps {
  label: string;
  /** Cuts a long value instead of wrapping it. */
  oneLine?: boolean;
  children: ReactNode;
}

/** One line of a card or a detail page: what it is, and its value or "--". */
export function Line({ label, oneLine, children }: LineProps) {
  return (
    <div className="mt-6 flex text-13">
      <span className="max-w-160 shrink-0 text-faint">{label}：</span>
      <span className={`min-w-0 flex-1 text-soft ${oneLine ? 'truncate' : ''}`}>{children ?? '--'}</span>
    </div>
  );
}

/** The lines of a card. Short ones stand two in a row. */
export const LinePairs = ({ children }: { children: ReactNode }) => (
  <div className="flex flex-wrap gap-x-8 *:min-w-[calc(50%-4px)]">{children}</div>
);
