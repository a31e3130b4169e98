import type { ReactNode } from 'react';
import { Line } from '../../ui/basics';
import { Tags } from '../../ui/Tags';
import type { Field } from '../detail/Fields';

interface RecordCard<Row> {
  /** What people call the record by, such as the number of a document. */
  title(row: Row): ReactNode;
  /** At the right of the title. */
  states?(row: Row): ReactNode;
  fields: readonly Field<Row>[];
  tags?(row: Row): readonly string[];
}

/** What the card of a record shows in lists and pickers, where plain values tell it from others. */
export function recordCard<Row>({ title, states, fields, tags }: RecordCard<Row>) {
  return ({ row }: { row: Row }) => (
    <>
      <header className="flex items-center justify-between gap-8">
        <h3 className="truncate text-15 font-medium">{title(row) ?? '--'}</h3>
        {states && <span className="flex shrink-0 gap-6">{states(row)}</span>}
      </header>
      {fields.map(([label, value]) => (
        <Line key={label} label={label}>
          {value(row)}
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
