import type { ReactNode } from 'react';
import { Card } from '../../ui/basics';
import { DetailRow } from '../../ui/DetailRow';

/** What a value is called, and how it is read from its record. */
export type Field<Subject> = readonly [label: string, value: (subject: Subject) => ReactNode];

interface FieldsProps<Subject> {
  /** Without it, as before it has arrived, every value is "--". */
  of: Subject | null | undefined;
  fields: readonly Field<Subject>[];
  title?: string;
  /** What each missing value is told by, if not "--". */
  missing?: string;
}

/** A card that tells a record's values. */
export function Fields<Subject>({ of, fields, title, missing }: FieldsProps<Subject>) {
  return (
    <div className="first:mt-10">
      <Card>
        {title && <h2 className="mb-8 text-15 font-medium">{title}</h2>}
        {fields.map(([label, value]) => (
          <DetailRow key={label} label={label} missing={missing}>
            {of && value(of)}
          </DetailRow>
        ))}
      </Card>
    </div>
  );
}
