import type { ReactNode } from 'react';
import { useTap } from '#/ui/gestures/useTap';

interface TextButtonProps {
  onClick(): unknown;
  /** For what deletes something. */
  isDangerous?: boolean;
  children: ReactNode;
}

/** A button that is only a text, perhaps with an icon. */
export function TextButton({ onClick, isDangerous, children }: TextButtonProps) {
  const { tap } = useTap(onClick);
  return (
    <button
      className={`roomy pressable flex h-44 shrink-0 items-center gap-4 whitespace-nowrap text-15 ${isDangerous ? 'text-danger' : 'text-brand'}`}
      onClick={event => {
        event.stopPropagation(); // it may stand in a row that can be tapped itself
        void tap();
      }}
    >
      {children}
    </button>
  );
}
