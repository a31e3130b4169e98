import type { Field } from '#/kit/detail/Field';
import type { Identified } from '#/kit/document/definition';
import type { ListDefinition } from '#/kit/list/definition';
import { buttonPicker, type PickerButton } from '#/kit/list/PickerPage';
import { recordCard } from '#/kit/list/recordCard';

/** The picker for the source of a new document. Each card has a button that chooses it. */
export const sourcePicker = <Row extends Identified, Args extends object = {}>(
  definition: Omit<ListDefinition<Row, Args, {}>, 'keyOf'>,
  button?: PickerButton<Row>,
) => buttonPicker<Row, Args>({ ...definition, keyOf: ({ id }) => id ?? '' }, button);

interface SourceLines<Line> extends Pick<ListDefinition<Line, { no: string }, {}>, 'load' | 'keyOf'> {
  /** The server's key for the search text. */
  searchKey: string;
  fields: readonly Field<Line>[];
}

/** The lines of the source with the number `no`, for `manyPicker` or `onePicker`. */
export const sourceLines = <Line extends { productName: string | null }>({
  searchKey,
  fields,
  ...definition
}: SourceLines<Line>): ListDefinition<Line, { no: string }, {}> => ({
  ...definition,
  title: '选择产品',
  search: { hint: '请输入产品名称或产品编码', name: searchKey },
  Card: recordCard({ title: ({ productName }) => productName, fields }),
});
