import { type ReactNode, useRef } from 'react';
import { useOnTop } from '#/stack';
import { useTap } from '#/ui/gestures/useTap';

interface IconButtonProps {
  /** What the button does. Screen readers say it, and journeys find the button by it. */
  label: string;
  /** While its promise is open the button takes no further taps. Gets the button, to open a menu below it. */
  onClick(button: HTMLElement): unknown;
  disabled?: boolean;
  /** For a button that switches something on and off. */
  pressed?: boolean;
  /** Colour and place. A negative margin keeps the button from making its row higher. */
  className?: string;
  children: ReactNode;
}

/** An icon that can be tapped, at least 44 wide and high. The tap does not reach the row or card around it. */
export function IconButton({ label, onClick, disabled, pressed, className = '', children }: IconButtonProps) {
  const button = useRef<HTMLButtonElement>(null);
  const { isBusy, tap } = useTap(() => onClick(button.current!));
  const isOnTop = useOnTop(); // no spinner while the button waits for a page that it has opened
  return (
    <button
      ref={button}
      type="button"
      aria-label={label}
      aria-pressed={pressed}
      aria-busy={isBusy}
      disabled={disabled}
      className={`pressable grid min-h-44 min-w-44 shrink-0 place-items-center *:[grid-area:1/1] disabled:opacity-40 ${className}`}
      onClick={event => {
        event.stopPropagation();
        void tap();
      }}
    >
      {children}
      {isBusy && isOnTop && (
        <i className="appear-late">
          <i className="block size-34 animate-spin rounded-full border-2 border-current border-t-transparent" />
        </i>
      )}
    </button>
  );
}
