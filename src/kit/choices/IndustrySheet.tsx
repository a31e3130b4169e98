import type { ReactNode } from 'react';
import { usePage } from '#/stack';
import { CloseIcon } from '#/ui/icons';
import { Panel } from '#/ui/overlays';

/** The frame that both ways of choosing industries share. */
export function IndustrySheet({ children }: { children: ReactNode }) {
  const { back } = usePage();
  return (
    <Panel shape="sheet" title="请选择行业">
      <button aria-label="关闭" className="pressable absolute top-4 right-4 p-10 text-faint" onClick={back}>
        <CloseIcon />
      </button>
      {children}
    </Panel>
  );
}
