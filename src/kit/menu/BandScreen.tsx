import type { ReactNode } from 'react';
import { usePage } from '#/stack';
import { IconButton } from '#/ui/buttons/IconButton';
import { BackIcon } from '#/ui/icons';

interface BandScreenProps {
  title: string;
  /** Shown at the right of the title, in white. */
  action?: ReactNode;
  children: ReactNode;
}

/** The first page of a module: its cards scroll over a band in the brand colour. */
export function BandScreen({ title, action, children }: BandScreenProps) {
  const { back } = usePage();
  return (
    <div className="relative isolate flex h-full flex-col">
      <div className="absolute inset-x-0 top-0 -z-1 h-[calc(175px+env(safe-area-inset-top))] rounded-b-[50%_25px] bg-linear-to-b from-brand to-brand-light" />
      <header className="grid shrink-0 grid-cols-[72px_1fr_72px] items-center pt-[env(safe-area-inset-top)] text-white">
        <IconButton label="返回" className="justify-self-start" onClick={back}>
          <BackIcon className="size-24" />
        </IconButton>
        <h1 className="truncate text-center text-17 font-medium">{title}</h1>
        <div className="flex justify-end pr-4">{action}</div>
      </header>
      <div className="flex-1 overflow-y-auto px-12 pb-20">{children}</div>
    </div>
  );
}
