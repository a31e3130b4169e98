import type { ReactNode } from 'react';
import { usePage } from '#/stack';
import { IconButton } from '#/ui/buttons/IconButton';
import { BackIcon } from '#/ui/icons';

interface ScreenProps {
  title: string;
  action?: ReactNode;
  /** What the back arrow does, if not the same as `back` of the page. */
  onBack?(): void;
  children: ReactNode;
}

/** The frame of a page: a white bar with back arrow, title and one action, and the content below. */
export function Screen({ title, action, onBack, children }: ScreenProps) {
  const { back } = usePage();
  return (
    <div className="flex h-full flex-col">
      <header className="grid shrink-0 grid-cols-[72px_1fr_72px] items-center bg-white pt-[env(safe-area-inset-top)]">
        <IconButton label="返回" className="justify-self-start" onClick={onBack ?? back}>
          <BackIcon className="size-24" />
        </IconButton>
        <h1 className="truncate text-center text-17 font-medium">{title}</h1>
        <div className="flex justify-end pr-15">{action}</div>
      </header>
      {children}
    </div>
  );
}
