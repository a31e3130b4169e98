import type { ComponentProps } from 'react';

interface GrowingTextProps extends Omit<ComponentProps<'textarea'>, 'rows'> {
  value: string;
  /** Keeps the field at this height, in lines. Longer text scrolls. */
  lines?: number;
}

/** A text field that is as high as its text. */
export const GrowingText = ({ lines, ...field }: GrowingTextProps) => (
  <span className="grid min-w-0 flex-1">
    {/* An invisible copy gives the field its height: older web views can't size it by its text. */}
    {!lines && (
      <span
        data-text={`${field.value || field.placeholder} `}
        className="invisible whitespace-pre-wrap [grid-area:1/1] before:content-[attr(data-text)]"
      />
    )}
    <textarea
      {...field}
      className={`w-full resize-none text-ink [grid-area:1/1] ${lines ? 'overflow-y-auto' : 'overflow-hidden'}`}
      rows={lines ?? 1}
    />
  </span>
);
