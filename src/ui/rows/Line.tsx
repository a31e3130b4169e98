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
      <span className="max-w-1/2 shrink-0 text-faint">{label}：</span>
      <span className={`min-w-0 flex-1 text-soft ${oneLine ? 'truncate' : ''}`}>{children ?? '--'}</span>
    </div>
  );
}
