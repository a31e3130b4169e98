import type { ReactNode } from 'react';
import { usePage } from '#/stack';
import { ClearIcon } from '#/ui/icons';

/** A dialog in which something is typed: a tap beside it puts the keyboard away, and nothing else. */
export function InputDialog({ title, children }: { title: string; children: ReactNode }) {
  const { back } = usePage();
  return (
    <div className="flex h-full overflow-y-auto bg-black/45">
      <div
        role="dialog"
        aria-modal
        aria-label={title}
        className="dialog m-auto w-295 rounded-12 bg-white p-20"
      >
        <div className="-mt-6 flex items-center justify-between">
          <h2 className="text-17 font-medium">{title}</h2>
          <button
            aria-label="关闭"
            className="pressable -mr-12 grid size-44 place-items-center text-faint"
            onClick={back}
          >
            <ClearIcon className="size-20 rounded-full border border-current" />
          </button>
        </div>
        {children}
      </div>
    </div>
  );
}
