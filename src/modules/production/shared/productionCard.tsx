import type { ReactNode } from 'react';
import type { Field } from '#/kit/detail/Field';
import { CardLines } from '#/kit/list/CardLines';

interface ProductionCard<Row> {
  /** The head line: a name at the left, and a person at the right. */
  head?(row: Row): readonly [ReactNode, ReactNode?];
  /** A `StatusPicture`. */
  picture(row: Row): ReactNode;
  no(row: Row): ReactNode;
  /** A small line under the number, such as a time. */
  note?(row: Row): ReactNode;
  /** Stands at the right of the number. */
  pill?(row: Row): ReactNode;
  fields: readonly Field<Row>[];
}

/** Makes the `Card` of a list in production. */
export function productionCard<Row>({ head, picture, no, note, pill, fields }: ProductionCard<Row>) {
  return ({ row }: { row: Row }) => (
    <>
      {head && <CardHead texts={head(row)} />}
      <div className="mb-8 flex items-center gap-10">
        {picture(row)}
        <div className="min-w-0 flex-1">
          <h3 className="text-15 font-medium">{no(row) || '--'}</h3>
          {note && <p className="text-12 text-faint">{note(row) || '--'}</p>}
        </div>
        {pill?.(row)}
      </div>
      <CardLines of={row} fields={fields} />
    </>
  );
}

export const CardHead = ({ texts: [left, right] }: { texts: readonly [ReactNode, ReactNode?] }) => (
  <header className="title-and-value mb-10 items-baseline gap-12 border-line border-b pb-8">
    <span className="truncate text-15 font-medium">{left || '--'}</span>
    {right !== undefined && <span className="truncate text-13 text-soft">{right || '--'}</span>}
  </header>
);
