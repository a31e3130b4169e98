import { SelectRow } from '#/ui/form/SelectRow';
import type { PickedFilter } from './filters';

interface PickedRowProps {
  field: PickedFilter;
  value: readonly unknown[] | undefined;
  onChange(things: readonly unknown[] | undefined): void;
}

/** The names of the things that a list is filtered by. */
export function PickedRow({ field: { label, pick, nameOf }, value = [], onChange }: PickedRowProps) {
  async function choose() {
    const things = await pick(value);
    if (things) onChange(things);
  }
  return (
    <SelectRow
      hint={`请选择${label}`}
      value={value.map(nameOf).join('，')}
      onClick={choose}
      onClear={() => onChange(undefined)}
    />
  );
}
