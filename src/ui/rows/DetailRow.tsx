import type { ReactNode } from 'react';
import { IconButton } from '#/ui/buttons/IconButton';
import { CopyIcon } from '#/ui/icons';
import { copyText } from './copyText';
import { withBreaks } from './withBreaks';

interface DetailRowProps {
  label: string;
  /** Offers to copy the value, if it is a text. */
  copy?: boolean;
  /** Shown when the value is missing. */
  missing?: string;
  children: ReactNode;
}

/** One row of a detail table: what it is, and its value or "--". */
export function DetailRow({ label, copy, missing = '--', children }: DetailRowProps) {
  const text = typeof children === 'string' || typeof children === 'number' ? String(children) : '';
  const isMissing = children === undefined || children === null || children === '';
  return (
    <div className="flex gap-12 py-5 text-13">
      <span className="w-96 shrink-0 text-balance text-faint">{label}</span>
      <span className="min-w-0 flex-1 text-ink">{isMissing ? missing : withBreaks(children)}</span>
      {copy && text && text !== '--' && (
        <IconButton
          label={`复制${label}`}
          className="-my-12 -mr-14 -ml-10 self-start text-soft"
          onClick={() => copyText(text)}
        >
          <CopyIcon className="size-16" />
        </IconButton>
      )}
    </div>
  );
}
