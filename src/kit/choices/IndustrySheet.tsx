import type { ReactNode } from 'react';
import { Panel } from '#/ui/overlays/overlays';

/** The frame of both industry pickers. */
export function IndustrySheet({ children }: { children: ReactNode }) {
  return (
    <Panel shape="sheet" title="请选择行业" closeButton>
      {children}
    </Panel>
  );
}
