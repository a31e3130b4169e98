import { useState } from 'react';
import { formatDouble } from '#/core/formats';
import { decimalsTo } from '#/ui/typing';
import { FormTextFromFieldOne } from './FormTextFromFieldOne';

interface QuantityRowProps {
  title: string;
  value: number | null | undefined;
  /** Called with null when the row is empty. */
  onChange(value: number | null): void;
  hint?: string;
  required?: boolean;
  disabled?: boolean;
  /** The most decimal places; 4 unless given. */
  places?: number;
  /** Stands after the number: its unit. */
  suffix?: string | null;
  /** The largest quantity. A larger one becomes this. */
  most?: number | null;
}

/** A row for a number. It keeps the text as the user typed it, such as "2.", until the number is changed elsewhere. */
export function QuantityRow({ value = null, onChange, places = 4, most, ...row }: QuantityRowProps) {
  const [typed, setTyped] = useState<{ text: string; value: number | null }>();
  const shown = typed && typed.value === value ? typed.text : (formatDouble(value) ?? '');
  return (
    <FormTextFromFieldOne
      {...row}
      keyboard={places === 0 ? 'numeric' : 'decimal'}
      clean={decimalsTo(places)}
      value={shown}
      onChange={text => {
        // A Chinese keyboard can hold letters in the field until its word is finished.
        const parsed = Number.parseFloat(text);
        const number = Number.isNaN(parsed) ? null : parsed;
        const isTooMuch = number !== null && most != null && number > most;
        setTyped(isTooMuch ? undefined : { text, value: number });
        onChange(isTooMuch ? most : number);
      }}
    />
  );
}
