import { type FocusEventHandler, type HTMLAttributes, type ReactNode, useContext } from 'react';
import { type Clean, isEnter, typing } from '#/ui/inputs/typing';
import { FormRow, InlineRow, IsInLine } from './FormRow';

interface ShortTextRowProps {
  title?: string;
  value: string | null | undefined;
  onChange(text: string): void;
  hint?: string;
  required?: boolean;
  disabled?: boolean;
  keyboard?: HTMLAttributes<HTMLElement>['inputMode'];
  clean?: Clean;
  /** After the input: its unit, for example. */
  suffix?: ReactNode;
  /** The keyboard's action key. */
  onDone?(): void;
  onFocus?: FocusEventHandler<HTMLInputElement>;
  onBlur?(): void;
}

/** A row for a text of one line: quantities, prices, names, document numbers. */
export function ShortTextRow(props: ShortTextRowProps) {
  const { title, value, onChange, hint = '请输入', required, disabled, keyboard, clean, suffix } = props;
  const isInLine = useContext(IsInLine);
  const row = { title, required, disabled };
  const input = (look: string) => (
    <input
      aria-label={title ?? hint}
      className={look}
      placeholder={hint}
      inputMode={keyboard}
      autoCapitalize="none"
      enterKeyHint="done"
      disabled={disabled}
      value={value ?? ''}
      {...typing(onChange, clean)}
      onFocus={props.onFocus}
      onBlur={props.onBlur}
      onKeyDown={event => {
        if (!isEnter(event)) return;
        event.currentTarget.blur(); // puts the keyboard away
        props.onDone?.();
      }}
    />
  );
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
            {input('absolute inset-0 size-full opacity-0')}
          </span>
          {unit}
        </span>
      </InlineRow>
    );
  }
  if (title && isInLine) {
    return (
      <InlineRow hasInput {...row}>
        <span className="flex h-35 min-w-0 flex-1 items-center gap-8 rounded-6 bg-page px-10 max-w-240">
          {input('h-full w-0 flex-1 text-ink')}
          {unit}
        </span>
      </InlineRow>
    );
  }
  return (
    <FormRow hasInput {...row}>
      <div className="flex items-center gap-8 text-14">
        {input('min-w-0 flex-1 text-ink disabled:text-soft')}
        {unit}
      </div>
    </FormRow>
  );
}
