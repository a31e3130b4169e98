import type { ReactNode } from 'react';

export function Tag({ children }: { children: ReactNode }) {
  return <span className="rounded-4 bg-brand-soft px-6 py-2 text-12 text-brand">{children}</span>;
}
