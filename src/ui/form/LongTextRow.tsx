import type { HTMLAttributes } from 'react';
import { atMost, type Clean, goToEnd, lengthOf, typing } from '#/ui/inputs/typing';
import { FormRow, InlineRow } from './FormRow';
import { GrowingText } from './GrowingText';

interface LongTextRowProps {
  title: string;
  value: string | null | undefined;
  onChange(text: string): void;
  hint?: string;
  required?: boolean;
  disabled?: boolean;
  /** The most characters. A counter is shown below the text. */
  limit?: number;
  /** The height in lines; longer text scrolls. Without it the field grows with its text. */
  lines?: number;
  keyboard?: HTMLAttributes<HTMLElement>['inputMode'];
  clean?: Clean;
}

/** A row for longer texts, such as remarks and addresses. */
export function LongTextRow(props: LongTextRowProps) {
  const { title, onChange, hint = '请输入', required, disabled, limit, lines, keyboard } = props;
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
      <GrowingText
        aria-label={title}
        placeholder={hint}
        lines={lines}
        inputMode={keyboard}
        disabled={disabled}
        value={value}
        {...typing(onChange, clean)}
        onFocus={goToEnd}
      />
      {limit && !disabled && (
        <span className="text-right text-12 text-faint">
          {lengthOf(value)}/{limit}
        </span>
      )}
    </FormRow>
  );
}
