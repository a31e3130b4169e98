import type { ReactNode } from 'react';
import type { Field } from '#/kit/detail/Field';
import { Tags } from '#/ui/labels/Tags';
import { Line } from '#/ui/rows/Line';
import { CardLines } from './CardLines';

interface RecordCard<Row> {
  /** The name or number of the record. */
  title(row: Row): ReactNode;
  /** Shown at the right of the title. */
  states?(row: Row): ReactNode;
  fields: readonly Field<Row>[];
  tags?(row: Row): readonly string[];
}

/** Makes the `Card` of a list: a title and the values. */
export function recordCard<Row>({ title, states, fields, tags }: RecordCard<Row>) {
  // Without a name, a changed card would start the app again under `npm start`.
  const Card = ({ row }: { row: Row }) => (
    <>
      <header className="flex items-center justify-between gap-8">
        <h3 className="min-w-0 text-15 font-medium">{title(row) ?? '--'}</h3>
        {states && <span className="flex shrink-0 gap-6">{states(row)}</span>}
      </header>
      <CardLines of={row} fields={fields}>
        {tags && (
          <Line label="标签">
            <Tags tags={tags(row)} most={5} />
          </Line>
        )}
      </CardLines>
    </>
  );
  return Card;
}
