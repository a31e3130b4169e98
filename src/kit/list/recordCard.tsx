import type { ReactNode } from 'react';
import { type Field, shownValue } from '#/kit/detail/Field';
import { Tags } from '#/ui/labels/Tags';
import { Line } from '#/ui/rows/Line';
import { withBreaks } from '#/ui/rows/withBreaks';

interface RecordCard<Row> {
  /** The name or number of the record. */
  title(row: Row): ReactNode;
  /** Shown at the right of the title. */
  states?(row: Row): ReactNode;
  fields: readonly Field<Row>[];
  tags?(row: Row): readonly string[];
}

/** Makes the `Card` of a list: a title and one line for each field. */
export function recordCard<Row>({ title, states, fields, tags }: RecordCard<Row>) {
  return ({ row }: { row: Row }) => (
    <>
      <header className="flex items-center justify-between gap-8">
        <h3 className="min-w-0 text-15 font-medium">{title(row) ?? '--'}</h3>
        {states && <span className="flex shrink-0 gap-6">{states(row)}</span>}
      </header>
      {fields.map(field => (
        <Line key={field[0]} label={field[0]}>
          {withBreaks(shownValue(row, field))}
        </Line>
      ))}
      {tags && (
        <Line label="标签">
          <Tags tags={tags(row)} most={5} />
        </Line>
      )}
    </>
  );
}
