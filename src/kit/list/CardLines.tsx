import type { ReactNode } from 'react';
import { type Field, shownValue } from '#/kit/detail/Field';
import { Line, LinePairs } from '#/ui/rows/Line';
import { withBreaks } from '#/ui/rows/withBreaks';

interface CardLinesProps<Row> {
  of: Row;
  fields: readonly Field<Row>[];
  /** Further lines. */
  children?: ReactNode;
}

/** The values of a card. Short ones stand two in a row. */
export const CardLines = <Row,>({ of: row, fields, children }: CardLinesProps<Row>) => (
  <LinePairs>
    {fields.map(field => (
      <Line key={field[0]} label={field[0]}>
        {withBreaks(shownValue(row, field))}
      </Line>
    ))}
    {children}
  </LinePairs>
);
