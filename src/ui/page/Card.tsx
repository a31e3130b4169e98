import type { ReactNode } from 'react';

export function Card({ onClick, children }: { onClick?(): void; children: ReactNode }) {
  return (
    <div
      className={`mx-12 mb-10 rounded-8 bg-white p-14 shadow-card ${onClick ? 'pressable' : ''}`}
      onClick={onClick}
    >
      {children}
    </div>
  );
}
