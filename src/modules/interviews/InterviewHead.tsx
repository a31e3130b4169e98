import type { ReactNode } from 'react';
import { IconButton } from '#/ui/buttons/IconButton';
import { MoreIcon } from '#/ui/icons';

interface InterviewHeadProps {
  sign: ReactNode;
  title: string;
  /** Without it there is no "更多" button. */
  onMore?(): void;
  /** The second line, with one part at each end. */
  children: ReactNode;
}

/** The upper part of a card about one round. */
export function InterviewHead({ sign, title, onMore, children }: InterviewHeadProps) {
  return (
    <header className="flex items-center gap-10">
      {sign}
      <div className="min-w-0 flex-1">
        <div className="flex items-center">
          <h3 className="min-w-0 flex-1 truncate text-15 font-medium">{title}</h3>
          {onMore && (
            <IconButton label="更多" className="-my-12 -mr-14 text-soft" onClick={onMore}>
              <MoreIcon />
            </IconButton>
          )}
        </div>
        <div className="flex justify-between gap-10 text-12 text-faint">{children}</div>
      </div>
    </header>
  );
}
