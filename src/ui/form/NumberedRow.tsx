import type { ReactNode } from 'react';
import { TextButton } from '#/ui/basics';
import { TrashIcon } from '#/ui/icons';

interface NumberedRowProps {
  /** "产品分录1" */
  title: string;
  /** Without it the row cannot be deleted. */
  onDelete?(): void;
  children: ReactNode;
}

/** One of several numbered groups of rows in a form. */
export function NumberedRow({ title, onDelete, children }: NumberedRowProps) {
  return (
    <section aria-label={title} className="bg-card">
      <div className="flex min-h-32 items-center justify-between gap-12 px-15 text-13 text-soft">
        {title}
        {onDelete && (
          <TextButton onClick={onDelete}>
            <TrashIcon className="size-16" />
            删除
          </TextButton>
        )}
      </div>
      {children}
    </section>
  );
}
