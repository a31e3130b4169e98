import type { FocusEventHandler, HTMLAttributes, KeyboardEvent, MouseEventHandler, ReactNode } from 'react';
import { type Clean, goToEnd, isEnter, selectAll, typing } from '#/ui/inputs/typing';
import { FormRow, InlineRow } from './FormRow';
import { GrowingText } from './GrowingText';

type Field = HTMLInputElement | HTMLTextAreaElement;

interface ShortTextRowProps {
  title?: string;
  value: string | null | undefined;
  onChange(text: string): void;
  hint?: string;
  required?: boolean;
  disabled?: boolean;
  /**
   * With one for numbers the text stays in one line, and with 'decimal' typing replaces the whole number. Any other
   * grows, so that a long name can be read.
   */
  keyboard?: HTMLAttributes<HTMLElement>['inputMode'];
  clean?: Clean;
  /** After the input: its unit, for example. */
  suffix?: ReactNode;
  /** The keyboard's action key. */
  onDone?(): void;
  onFocus?: FocusEventHandler<Field>;
  onClick?: MouseEventHandler<Field>;
  onBlur?(): void;
}

/** A row for a text without line breaks: quantities, prices, names, document numbers. */
export function ShortTextRow(props: ShortTextRowProps) {
  const { title, value, onChange, hint = '请输入', required, disabled, keyboard, clean, suffix } = props;
  const row = { title, required, disabled };
  const grows = !disabled && (!keyboard || keyboard === 'email');
  const field = {
    'aria-label': title ?? hint,
    placeholder: hint,
    inputMode: keyboard,
    enterKeyHint: 'done',
    disabled,
    value: value ?? '',
    ...typing<Field>(onChange, grows ? withoutBreaks(clean) : clean),
    onFocus: props.onFocus ?? (grows ? goToEnd : keyboard === 'decimal' ? selectAll : undefined),
    onClick: props.onClick,
    onBlur: props.onBlur,
    onKeyDown(event: KeyboardEvent<Field>) {
      if (!isEnter(event)) return;
      event.preventDefault(); // no new line
      event.currentTarget.blur(); // puts the keyboard away
      props.onDone?.();
    },
  } as const;
  const unit = suffix && <span className="shrink-0 text-12 text-soft">{suffix}</span>;

  if (title && disabled) {
    return (
      <InlineRow hasInput {...row}>
        <span className="flex min-w-0 items-center gap-4">
          {/* An input can't wrap. So it is hidden, and its text is drawn in its place. */}
          <span
            data-text={value || hint}
            className={`relative min-w-0 text-right before:content-[attr(data-text)] ${value ? 'text-ink' : 'text-faint'}`}
          >
            <input className="absolute inset-0 size-full opacity-0" {...field} />
          </span>
          {unit}
        </span>
      </InlineRow>
    );
  }
  const typed = (
    <>
      {grows ? (
        <GrowingText {...field} />
      ) : (
        <input className="w-0 flex-1 self-stretch text-ink disabled:text-soft" {...field} />
      )}
      {unit}
    </>
  );
  if (title) {
    return (
      <InlineRow hasInput {...row}>
        <span className="flex min-h-35 min-w-0 max-w-240 flex-1 items-center gap-8 rounded-6 bg-page px-10 py-5">
          {typed}
        </span>
      </InlineRow>
    );
  }
  return (
    <FormRow hasInput {...row}>
      <div className="flex items-center gap-8 text-14">{typed}</div>
    </FormRow>
  );
}

/** A pasted text can have several lines. */
const withoutBreaks =
  (clean: Clean = text => text): Clean =>
  (text, caret) => {
    const line = text.replace(/[\r\n]+/g, '');
    return clean(line, Math.max(0, caret - (text.length - line.length)));
  };
