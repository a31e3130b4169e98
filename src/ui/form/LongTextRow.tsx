import { type HTMLAttributes, useContext } from 'react';
import { atMost, type Clean, lengthOf, typing } from '#/ui/inputs/typing';
import { FormRow, InlineRow, IsInLine } from './FormRow';

interface LongTextRowProps {
  title: string;
  value: string | null | undefined;
  onChange(text: string): void;
  hint?: string;
  required?: boolean;
  disabled?: boolean;
  /** The most characters. A counter is shown below the text. */
  limit?: number;
  /** The height in lines; longer text scrolls. Without it, and in a line of a document, the field grows with its text. */
  lines?: number;
  keyboard?: HTMLAttributes<HTMLElement>['inputMode'];
  clean?: Clean;
}

/** A row for longer texts, such as remarks and addresses. */
export function LongTextRow(props: LongTextRowProps) {
  const { title, onChange, hint = '请输入', required, disabled, limit, keyboard } = props;
  const lines = useContext(IsInLine) ? undefined : props.lines;
  const value = props.value ?? '';
  const clean: Clean = (text, caret) => {
    const cleaned = props.clean?.(text, caret) ?? text;
    return limit ? atMost(limit)(cleaned, caret - (text.length - cleaned.length)) : cleaned;
  };
  if (disabled && !value) {
    return (
      <InlineRow disabled title={title} required={required}>
        <span className="text-faint">{hint}</span>
      </InlineRow>
    );
  }
  return (
    <FormRow hasInput title={title} required={required} disabled={disabled}>
      <div className="grid text-14">
        {/* An invisible copy gives the field its height: older web views can't size it by its text. */}
        {!lines && <span className="invisible whitespace-pre-wrap [grid-area:1/1]">{value} </span>}
        <textarea
          aria-label={title}
          className="w-full resize-none overflow-y-auto text-ink [grid-area:1/1] disabled:text-soft"
          placeholder={hint}
          rows={lines ?? 1}
          inputMode={keyboard}
          disabled={disabled}
          value={value}
          {...typing(onChange, clean)}
        />
      </div>
      {limit && (
        <span className="text-right text-12 text-faint">
          {lengthOf(value)}/{limit}
        </span>
      )}
    </FormRow>
  );
}
