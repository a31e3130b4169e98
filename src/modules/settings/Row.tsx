import type { ReactNode } from 'react';
import { ForwardIcon, TickIcon } from '../../ui/icons';

interface RowProps {
  icon?: ReactNode;
  text: string;
  /** Of a row that is chosen from a list. Without it the row leads further. */
  isChosen?: boolean;
  onClick(): void;
}

export function Row({ icon, text, isChosen, onClick }: RowProps) {
  return (
    <button
      aria-pressed={isChosen}
      className={`flex h-52 w-full items-center gap-10 border-line border-b bg-white px-20 text-15 active:bg-press ${isChosen ? 'text-brand' : 'text-ink'}`}
      onClick={onClick}
    >
      {icon}
      <span className="flex-1 text-left">{text}</span>
      {isChosen === undefined && <ForwardIcon className="size-18 text-faint" />}
      {isChosen && <TickIcon />}
    </button>
  );
}
