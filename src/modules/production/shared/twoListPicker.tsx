import type { Field } from '#/kit/detail/Field';
import { CardLines } from '#/kit/list/CardLines';
import type { ListDefinition } from '#/kit/list/definition';
import { ListTab } from '#/kit/list/ListPage';
import { type Page, usePage } from '#/stack';
import { Screen } from '#/ui/page/Screen';
import { TabPages } from '#/ui/page/TabPages';
import { ExpandablePairInfo } from '#/ui/rows/ExpandablePairInfo';
import { CardHead } from './productionCard';

export interface PickerList<Row, Args extends object, Result> extends ListDefinition<Row, Args> {
  title: string;
  canChoose(row: Row): boolean;
  /** What the picker answers for this row. With undefined it stays open. */
  choose(row: Row, args: Args): Promise<Result | undefined>;
}

interface TwoListPicker<Row, ReworkRow, Args extends object, Result> {
  title: string;
  production: PickerList<Row, Args, Result>;
  rework: PickerList<ReworkRow, Args, Result>;
  startsWithRework(args: Args): boolean;
}

/** A picker with a tab for production and one for rework. Each row has the button 选择. */
export function twoListPicker<Row, ReworkRow, Args extends object, Result>(
  picker: TwoListPicker<Row, ReworkRow, Args, Result>,
): Page<Args, Result> {
  return function Picker(args) {
    const { close } = usePage<Result>();
    function tabOf<Own>(list: PickerList<Own, Args, Result>) {
      async function choose(row: Own) {
        const chosen = await list.choose(row, args);
        if (chosen) close(chosen);
      }
      const rowActions = (row: Own) => [
        { label: '选择', isOffered: list.canChoose(row), run: () => choose(row) },
      ];
      return {
        title: list.title,
        content: <ListTab definition={{ ...list, rowActions }} args={args} />,
      };
    }
    const tabs = [tabOf(picker.production), tabOf(picker.rework)];
    return (
      <Screen title={picker.title}>
        <TabPages even tabs={tabs} start={picker.startsWithRework(args) ? 1 : 0} />
      </Screen>
    );
  };
}

interface FoldedCard<Row> {
  head(row: Row): readonly [string | null, string | null];
  fields: readonly Field<Row>[];
  /** Shown after 展开. */
  moreFields: readonly Field<Row>[];
}

/** Makes the `Card` of such a list. */
export function foldedCard<Row>({ head, fields, moreFields }: FoldedCard<Row>) {
  return ({ row }: { row: Row }) => (
    <>
      <CardHead texts={head(row)} />
      <ExpandablePairInfo more={<CardLines of={row} fields={moreFields} />}>
        <CardLines of={row} fields={fields} />
      </ExpandablePairInfo>
    </>
  );
}
