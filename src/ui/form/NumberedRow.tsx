import type { ReactNode } from 'react';
import { pauseTaps } from '#/stack';
import { TextButton } from '#/ui/buttons/TextButton';
import { TrashIcon } from '#/ui/icons';

interface NumberedRowProps {
  /** "产品分录1" */
  title: string;
  /** What the rows are about, such as a product. It stays at the top with the title while the rows scroll. */
  subject?: string | null;
  /** Without it the row cannot be deleted. */
  onDelete?(): void;
  children: ReactNode;
}

/** One of several numbered groups of rows in a form. */
export function NumberedRow({ title, subject, onDelete, children }: NumberedRowProps) {
  function remove() {
    pauseTaps(); // the next group moves under the finger
    onDelete?.();
  }
  const sticky = subject ? 'sticky -top-1 z-1 border-line border-b bg-card' : '';
  return (
    <section aria-label={title} className="isolate bg-card [&_input]:scroll-mt-44">
      <div className={`flex h-34 items-center gap-8 whitespace-nowrap px-15 ${sticky}`}>
        <span className="text-13 text-soft">{title}</span>
        {subject && (
          // The rows say it too. So it is only drawn, and is neither read aloud nor found twice.
          <span
            aria-hidden
            data-subject={subject}
            className="truncate text-14 font-medium before:content-[attr(data-subject)]"
          />
        )}
      </div>
      {children}
      {onDelete && (
        // At the end: in the heading it would stand right below 新增, and be tapped by mistake.
        // It covers the line of the last row and has one below, so that it belongs to what is above.
        <div className="relative mx-15 -mt-1 flex justify-end border-line border-b bg-card">
          <TextButton isDangerous onClick={remove}>
            <TrashIcon className="size-16" />
            删除
          </TextButton>
        </div>
      )}
    </section>
  );
}
