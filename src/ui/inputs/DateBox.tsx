import { showDate } from '#/core/format/dates';
import { pickDate } from '#/ui/overlays/overlays';
import { SelectBox } from './SelectBox';

interface DateBoxProps {
  /** "2026-05-01" */
  value: string | null | undefined;
  onChange(date: string): void;
}

/** A small box in a line of a document that holds a date. */
export function DateBox({ value, onChange }: DateBoxProps) {
  async function choose() {
    const picked = await pickDate(undefined, value);
    if (picked) onChange(picked);
  }
  return <SelectBox value={showDate(value)} hint="年/月/日" onClick={choose} />;
}
