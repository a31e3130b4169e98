import type { ReactNode } from 'react';
import { FormRow } from './FormRow';

/** A line that only tells: what it is at the left, its value at the right. */
export function RowTextItem({ title, value }: { title: string; value: ReactNode }) {
  return (
    <FormRow>
      <div className="title-and-value gap-12 text-14">
        <span>{title}</span>
        <span className="truncate text-soft">{value}</span>
      </div>
    </FormRow>
  );
}
