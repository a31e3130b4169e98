import type { Field } from '#/kit/detail/Field';
import { FieldColumns } from '#/kit/detail/FieldColumns';
import { withUnit } from './rules/units';

interface StockCard<Row> {
  title(row: Row): string | null | undefined;
  fields: readonly Field<Row>[];
  /** The labels of the values to highlight, because they differ from row to row. */
  stressed: readonly string[];
}

/** Makes the `Card` of a stock picker. The card is small, so that several fit on the screen. */
export function stockCard<Row>({ title, fields, stressed }: StockCard<Row>) {
  return ({ row }: { row: Row }) => (
    <>
      <h3 className="mb-4 text-15 font-medium">{title(row) ?? '--'}</h3>
      <FieldColumns of={row} fields={fields} stressed={stressed} />
    </>
  );
}

export const availableField = [
  '可用库存',
  (row: { availableStockCount?: number | null; basicUnitName?: string | null }) =>
    withUnit(row.availableStockCount, row.basicUnitName),
] as const;
