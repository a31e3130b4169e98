import { showDate } from '#/core/dates';
import { pickDate } from './overlays';
import { SelectControllerWidget } from './SelectControllerWidget';

interface DateControllerWidgetProps {
  /** "2026-05-01" */
  value: string | null | undefined;
  onChange(date: string): void;
  disabled?: boolean;
}

/** A small box in a line of a document that holds a date. */
export function DateControllerWidget({ value, onChange, disabled }: DateControllerWidgetProps) {
  async function choose() {
    const picked = await pickDate(undefined, value);
    if (picked) onChange(picked);
  }
  return (
    <SelectControllerWidget value={showDate(value)} hint="年/月/日" disabled={disabled} onClick={choose} />
  );
}
