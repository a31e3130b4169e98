import type { ReactNode } from 'react';
import { PlusIcon, ScanIcon } from '../icons';
import { useTap } from '../useTap';

export interface AnchorTitleProps {
  title: string;
  /** Adds a line to the section. */
  onAdd?(): unknown;
  addText?: string;
  /** Adds a line by scanning its code. */
  onScan?(): unknown;
}

/** The head of one section of a long form or detail page. */
export function AnchorTitle({ title, onAdd, addText = '新增', onScan }: AnchorTitleProps) {
  return (
    <div className="flex h-44 items-center gap-16 px-15">
      <h2 className="flex flex-1 items-center gap-8 text-15 font-medium">
        <i className="h-14 w-3 rounded-full bg-brand" />
        {title}
      </h2>
      {onAdd && (
        <Link onClick={onAdd}>
          <PlusIcon className="size-16" />
          {addText}
        </Link>
      )}
      {onScan && (
        <Link onClick={onScan}>
          <ScanIcon className="size-18" />
          扫码
        </Link>
      )}
    </div>
  );
}

function Link({ onClick, children }: { onClick(): unknown; children: ReactNode }) {
  const { tap } = useTap(onClick);
  return (
    <button className="pressable flex h-44 items-center gap-4 text-14 text-brand" onClick={tap}>
      {children}
    </button>
  );
}
