import type { ReactNode } from 'react';
import { Panel } from '#/ui/overlays';

/** The frame that both ways of choosing industries share. */
export function IndustrySheet({ children }: { children: ReactNode }) {
  return (
    <Panel shape="sheet" title="请选择行业" closeButton>
      {children}
    </Panel>
  );
}
