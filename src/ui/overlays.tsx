import type { ReactNode } from 'react';
import { lazyPage, type Page, showOverlay, usePage } from '../stack';
import { Button } from './basics';

const shapes = {
  dialog: 'm-auto w-295 rounded-12',
  sheet: 'absolute inset-x-0 bottom-0 rounded-t-12 pb-[env(safe-area-inset-bottom)]',
  drawer: 'absolute inset-y-0 right-0 flex w-300 flex-col pt-[env(safe-area-inset-top)]',
};

/** The panel of an overlay above a dimmed page. A tap beside it is the same as going back. */
export function Panel({
  shape,
  title,
  children,
}: {
  shape: keyof typeof shapes;
  title?: string;
  children: ReactNode;
}) {
  const { back } = usePage();
  return (
    <div className="flex h-full bg-black/45" onClick={back}>
      <div
        role="dialog"
        aria-modal
        aria-label={title}
        className={`${shape} ${shapes[shape]} bg-white`}
        onClick={event => event.stopPropagation()}
      >
        {title && <h2 className="p-15 text-center text-16 font-medium">{title}</h2>}
        {children}
      </div>
    </div>
  );
}

const ConfirmDialog: Page<{ question: string }, boolean> = ({ question }) => {
  const { close } = usePage<boolean>();
  return (
    <Panel shape="dialog">
      <p className="px-24 py-28 text-center text-16">{question}</p>
      <div className="flex gap-12 px-15 pb-15">
        <Button quiet onClick={() => close(false)}>
          取消
        </Button>
        <Button onClick={() => close(true)}>确定</Button>
      </div>
    </Panel>
  );
};

export async function confirm(question: string) {
  return (await showOverlay(ConfirmDialog, { question })) ?? false;
}

const DateSheet = lazyPage(() => import('./DateSheet'));

/** Lets the user choose a date and time, beginning with `current`. */
export function pickDateTime(title: string, current?: string): Promise<string | undefined> {
  return showOverlay(DateSheet, { title, current });
}
