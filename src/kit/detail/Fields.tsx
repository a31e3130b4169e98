import type { ReactNode } from 'react';
import { Card } from '#/ui/page/Card';
import { DetailRow } from '#/ui/rows/DetailRow';
import { type Field, shownValue } from './Field';

export type { Field } from './Field';

interface FieldsProps<Subject> {
  /** Undefined while it is loading: every value is then "--". */
  of: Subject | null | undefined;
  fields: readonly Field<Subject>[];
  title?: ReactNode;
  /** Shown for a missing value. "--" by default. */
  missing?: string;
  /** Without a card around the values. */
  bare?: boolean;
}

/** A card with the values of a record. */
export function Fields<Subject>({ of, fields, title, missing, bare }: FieldsProps<Subject>) {
  const rows = (
    <>
      {title && <h2 className="mb-8 text-15 font-medium">{title}</h2>}
      {fields.map(field => (
        <DetailRow key={field[0]} label={field[0]} missing={missing} copy={field[2] === 'copy'}>
          {of && shownValue(of, field)}
        </DetailRow>
      ))}
    </>
  );
  if (bare) return <div className="px-15 pb-8">{rows}</div>;
  return (
    <div className="first:mt-10">
      <Card>{rows}</Card>
    </div>
  );
}
