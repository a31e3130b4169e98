import type { FocusEventHandler, HTMLAttributes, ReactNode, Ref } from 'react';
import { type Clean, typing } from '#/ui/typing';
import { FormRow } from './FormRow';

interface FormTextFromFieldOneProps {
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
  ref?: Ref<HTMLInputElement>;
}

/** A row for a text of one line: quantities, prices, names, document numbers. */
export function FormTextFromFieldOne(props: FormTextFromFieldOneProps) {
  const { title, value, onChange, hint = '请输入', required, disabled, keyboard, clean, suffix } = props;
  return (
    <FormRow hasInput title={title} required={required} disabled={disabled}>
      <div className="flex items-center gap-8 text-14">
        <input
          ref={props.ref}
          aria-label={title ?? hint}
          className="min-w-0 flex-1 text-ink disabled:text-soft"
          placeholder={hint}
          inputMode={keyboard}
          enterKeyHint="done"
          disabled={disabled}
          value={value ?? ''}
          {...typing(onChange, clean)}
          onFocus={props.onFocus}
          onBlur={props.onBlur}
          onKeyDown={event => {
            if (event.key !== 'Enter' || event.nativeEvent.isComposing) return;
            event.currentTarget.blur(); // puts the keyboard away
            props.onDone?.();
          }}
        />
        {suffix && <span className="shrink-0 text-12 text-soft">{suffix}</span>}
      </div>
    </FormRow>
  );
}
