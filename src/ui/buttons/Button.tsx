import type { ReactNode } from 'react';
import { useOnTop } from '#/stack';
import { useTap } from '#/ui/gestures/useTap';

interface ButtonProps {
  /** While its promise is open the button takes no further taps. */
  onClick(): unknown;
  /** For what is not the main thing to do here. */
  quiet?: boolean;
  /** For what deletes something. */
  isDangerous?: boolean;
  /** For use within a card. */
  small?: boolean;
  /** Busy with work that began elsewhere. */
  busy?: boolean;
  disabled?: boolean;
  children: ReactNode;
}

export function Button({ onClick, quiet, isDangerous, small, busy, disabled, children }: ButtonProps) {
  const { isBusy, tap } = useTap(onClick);
  const isOnTop = useOnTop(); // no spinner while a question is open above the button
  const gradient = 'bg-linear-to-r from-brand-light to-brand';
  const fill = isDangerous ? 'bg-danger' : small ? 'bg-brand-deep' : gradient;
  const look = quiet ? 'bg-brand-soft text-brand' : `${fill} text-white`;
  const size = small
    ? 'roomy h-30 shrink-0 whitespace-nowrap px-16 text-13'
    : `min-h-44 w-full text-16 ${quiet || isDangerous ? '' : 'shadow-button'}`;
  return (
    <button
      aria-busy={isBusy || busy}
      className={`rounded-8 font-medium ${look} ${size} ${disabled ? 'opacity-50' : isBusy || busy ? '' : 'pressable'}`}
      disabled={isBusy || busy || disabled}
      onClick={tap}
    >
      <span className="relative">
        {(busy || (isBusy && isOnTop)) && <ButtonSpinner small={small} />}
        {children}
      </span>
    </button>
  );
}

/** Shown beside the text of a busy button, without moving the text. It appears late, so quick work shows none. */
const ButtonSpinner = ({ small }: { small?: boolean }) => (
  <i
    className={`appear-late absolute top-1/2 right-full -translate-y-1/2 ${small ? 'mr-3 size-11' : 'mr-8 size-18'}`}
  >
    <i className="block size-full animate-spin rounded-full border-2 border-current border-t-transparent" />
  </i>
);
