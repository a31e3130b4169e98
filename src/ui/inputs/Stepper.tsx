import { useState } from 'react';
import { MinusIcon, PlusIcon } from '#/ui/icons';
import { STEPPER_PLACES, stepped, stepperText } from './steps';
import { decimalsTo, isEnter, selectAll, typing, widthFor } from './typing';

interface StepperProps {
  /** A text that is no number, such as "不限制", is shown as it stands. */
  value: number | string | null | undefined;
  onChange(value: number): void;
  whole?: boolean;
  disabled?: boolean;
  label?: string;
}

/** A number between a minus and a plus button. */
export function Stepper({ value, onChange, whole, disabled, label = '数量' }: StepperProps) {
  // What is typed stays as it is until the field is left: "1." may become "1.5".
  const [typed, setTyped] = useState<string>();
  const number = Number(value ?? 0) || 0;
  const text = Number.isNaN(Number(value ?? 0)) ? String(value) : stepperText(number, whole);
  const report = (next: number) => onChange(whole ? Math.round(next) : next);

  const step = (direction: 1 | -1) => {
    const next = stepped(number, direction, whole);
    setTyped(undefined);
    if (next !== number) report(next);
  };

  const button = 'roomy grid w-40 place-items-center text-ink active:bg-press disabled:opacity-40';
  return (
    <span className="isolate inline-flex h-40 shrink-0 items-stretch rounded-6 border border-off bg-white">
      <button aria-label={`减少${label}`} className={button} disabled={disabled} onClick={() => step(-1)}>
        <MinusIcon className="size-18" />
      </button>
      <input
        aria-label={label}
        // Above the touch areas of the buttons: a tap on its edge must not change the number.
        className="relative z-1 border-off border-x text-center text-15 disabled:text-faint"
        style={{ width: widthFor(typed ?? text, 56) }}
        inputMode={whole ? 'numeric' : 'decimal'}
        enterKeyHint="done"
        disabled={disabled}
        value={typed ?? text}
        {...typing(
          text => {
            setTyped(text);
            report(Number(text) || 0);
          },
          decimalsTo(whole ? 0 : STEPPER_PLACES),
        )}
        onFocus={selectAll}
        onBlur={() => setTyped(undefined)}
        onKeyDown={event => isEnter(event) && event.currentTarget.blur()} // puts the keyboard away
      />
      <button aria-label={`增加${label}`} className={button} disabled={disabled} onClick={() => step(1)}>
        <PlusIcon className="size-18" />
      </button>
    </span>
  );
}
