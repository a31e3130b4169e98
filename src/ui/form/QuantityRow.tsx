import { useRef, useState } from 'react';
import { fixed } from '#/core/format/decimal';
import { formatDouble } from '#/core/format/formats';
import { notice } from '#/core/notices';
import { type Clean, decimalsTo, selectAll } from '#/ui/inputs/typing';
import { ShortTextRow } from './ShortTextRow';

export interface QuantityLimit {
  /** The largest quantity, if there is one. A larger one becomes this. */
  max: number | null | undefined;
  /** The notice for a quantity that is too large. By default it names `max`. */
  message?: string;
  /** A larger quantity is not taken at all: the row shows the old one again. */
  keepsOld?: boolean;
}

interface QuantityRowProps {
  title: string;
  value: number | null | undefined;
  /** Called with null when the row is empty. Returns a function that takes the change back. */
  onChange(value: number | null): () => void;
  hint?: string;
  required?: boolean;
  disabled?: boolean;
  /** The most decimal places; 4 unless given. */
  places?: number;
  /** Shows "12.5000" for 12.5 if this is 4, except while the user is typing. 'all' is the same number as `places`. */
  shownPlaces?: number | 'all';
  canBeNegative?: boolean;
  /** Stands after the number: its unit. */
  suffix?: string | null;
  limit?: QuantityLimit;
  /** An emptied row has the quantity from before the user typed, and shows it when the user leaves the row. */
  ignoresEmpty?: boolean;
}

interface Typed {
  /** Undefined shows the quantity itself. */
  text?: string;
  value: number | null;
  /** The quantity from before the user typed, and how the row gets it back. */
  before: { value: number | null; restore?(): void };
}

/** A row for a number. It keeps the text as the user typed it, such as "2.", until the number is changed elsewhere. */
export function QuantityRow(props: QuantityRowProps) {
  const { value = null, onChange, places = 4, canBeNegative, limit, ...more } = props;
  const { shownPlaces: shown, ignoresEmpty, ...row } = more;
  const shownPlaces = shown === 'all' ? places : shown;
  const isPadded = shownPlaces !== undefined;
  const [lastTyped, setTyped] = useState<Typed>();
  /** The typed quantity was too large, so another one has replaced it. */
  const wasReplaced = useRef(false);
  // Some forms store 0 for an emptied row. It still stays empty while the user types.
  const isTyped = lastTyped && (lastTyped.value === value || (lastTyped.value === null && value === 0));
  const typed = isTyped ? lastTyped : undefined;
  const stored = isPadded && value !== null ? fixed(value, shownPlaces) : formatDouble(value);
  // Not every keyboard for numbers has a minus.
  const keyboard = canBeNegative ? 'text' : places === 0 ? 'numeric' : 'decimal';
  return (
    <ShortTextRow
      {...row}
      keyboard={keyboard}
      clean={canBeNegative ? signed(decimalsTo(places)) : decimalsTo(places)}
      value={typed?.text ?? stored}
      onFocus={selectAll}
      // The new quantity has all its decimals, so nothing can be typed after it. The next tap selects it.
      onClick={({ currentTarget }) => {
        if (wasReplaced.current) currentTarget.select();
        wasReplaced.current = false;
      }}
      onBlur={isPadded || ignoresEmpty ? () => setTyped(undefined) : undefined}
      onChange={text => {
        // A Chinese keyboard can hold letters in the field until its word is finished.
        const parsed = Number.parseFloat(text);
        const number = Number.isNaN(parsed) ? null : parsed;
        const before = typed?.before ?? { value };
        function take(value: number | null, text?: string) {
          const takeBack = onChange(value);
          setTyped({ text, value, before: { restore: takeBack, ...before } });
        }
        if (number === null && ignoresEmpty) {
          before.restore?.();
          return setTyped({ text, value: before.value, before: { value: before.value } });
        }
        if (number !== null && limit?.max != null && number > limit.max) {
          wasReplaced.current = true;
          if (limit.keepsOld) setTyped({ value, before });
          else take(limit.max);
          return notice.info(limit.message ?? `${row.title}不能超过${formatDouble(limit.max)}`);
        }
        take(number, text);
      }}
    />
  );
}

const signed =
  (clean: Clean): Clean =>
  (text, caret) =>
    /^[-－−–—]/.test(text) ? `-${clean(text.slice(1), Math.max(0, caret - 1))}` : clean(text, caret);
