import type { ReactNode } from 'react';
import { Panel } from '#/ui/overlays/overlays';

/** A dialog in which something is typed. A tap beside it only hides the keyboard. */
export function InputDialog({ title, children }: { title: string; children: ReactNode }) {
  return (
    <Panel shape="dialog" title={title} closable="back" closeButton>
      <div className="px-20 pb-20">{children}</div>
    </Panel>
  );
}
