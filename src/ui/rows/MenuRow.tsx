import type { ReactNode } from 'react';
import { useTap } from '#/ui/gestures/useTap';
import { ForwardIcon } from '#/ui/icons';

interface MenuRowProps {
  title: ReactNode;
  /** Before the title. */
  icon?: ReactNode;
  /** At the right: a value, a switch, a picture. */
  children?: ReactNode;
  /** A smaller grey text below. */
  note?: ReactNode;
  onClick?(): unknown;
  /** For an action such as signing out: the title is in the middle, without an arrow. */
  centred?: boolean;
}

/** A row of a settings page or a menu. */
export function MenuRow({ title, icon, children, note, onClick, centred }: MenuRowProps) {
  const { tap } = useTap(onClick);
  return (
    <div
      role={onClick && 'button'}
      className={`group bg-white px-15 ${onClick ? 'cursor-pointer active:bg-press' : ''}`}
      onClick={onClick && tap}
    >
      <div className="border-line border-b py-14 group-last:border-0">
        <div className={`flex min-h-24 items-center gap-10 text-15 ${centred ? 'justify-center' : ''}`}>
          {icon}
          {centred ? (
            title
          ) : (
            <span className="title-and-value min-w-0 flex-1 items-center gap-10">
              <span>{title}</span>
              <span className="flex items-center gap-4 text-14 text-soft">
                <span className="truncate">{children}</span>
                {onClick && <ForwardIcon className="-mr-4 size-18 shrink-0 text-faint" />}
              </span>
            </span>
          )}
        </div>
        {note && <p className="mt-4 text-13 text-faint">{note}</p>}
      </div>
    </div>
  );
}
