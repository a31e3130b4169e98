import { useState } from 'react';
import { STEPPER_PLACES, stepperText } from './steps';
import { decimalsTo, isEnter, selectAll, typing, widthFor } from './typing';

interface NumberFieldProps {
  value: number | null | undefined;
  /** An empty field counts as 0. */
  onChange(value: number): void;
  label?: string;
  disabled?: boolean;
}

/** A small box for a number, such as a quantity in a line of a document. */
export function NumberField({ value, onChange, label, disabled }: NumberFieldProps) {
  const [typed, setTyped] = useState<string>();
  const shown = typed ?? (value == null ? '' : stepperText(value));
  return (
    <label className="roomy inline-flex h-40 shrink-0 rounded-6 border border-off bg-white focus-within:border-brand">
      {label && <span className="-top-9 absolute left-8 bg-white px-3 text-12 text-faint">{label}</span>}
      <input
        className="text-center text-15 disabled:text-faint"
        style={{ width: widthFor(shown, 110) }}
        inputMode="decimal"
        // No `enterKeyHint`: so the key of an Android keyboard goes on to the next number, if there is one.
        disabled={disabled}
        value={shown}
        {...typing(text => {
          setTyped(text);
          onChange(Number(text) || 0);
        }, decimalsTo(STEPPER_PLACES))}
        onFocus={selectAll}
        onBlur={() => setTyped(undefined)}
        onKeyDown={event => isEnter(event) && event.currentTarget.blur()} // puts the keyboard away
      />
    </label>
  );
}
