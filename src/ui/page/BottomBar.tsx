import type { ReactNode } from 'react';

/** The bar at the foot of a page that holds its main buttons. */
export function BottomBar({ children }: { children: ReactNode }) {
  return (
    <footer className="relative flex shrink-0 gap-12 rounded-t-12 border-line border-t bg-white px-15 pt-10 shadow-bar pb-[calc(10px+env(safe-area-inset-bottom))]">
      {children}
    </footer>
  );
}
