import type { ReactNode } from 'react';
import { FormRow } from './FormRow';

/** A read-only row: the title at the left, the value at the right. */
export function ReadOnlyRow({ title, value }: { title: string; value: ReactNode }) {
  return (
    <FormRow>
      <div className="title-and-value gap-12 text-14">
        <span>{title}</span>
        <span className="truncate text-soft">{value}</span>
      </div>
    </FormRow>
  );
}
