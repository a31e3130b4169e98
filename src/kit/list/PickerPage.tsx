import type { ReactNode } from 'react';
import { useStore } from '#/core/Store';
import { type Page, usePage } from '#/stack';
import { BottomBar, Button, Card, Screen, Tick } from '#/ui/basics';
import type { ListDefinition } from './definition';
import type { FilterFields } from './filters';
import { ListRows } from './ListRows';
import type { PagedList } from './PagedList';
import { Rows } from './Rows';
import { SearchBar } from './SearchBar';
import { useList } from './useList';

// All pickers answer undefined when the user went back, which changes nothing for their opener.

/** Lets the user mark one row or none. Answers the row, or null for "none of them". */
export function onePicker<Row, Args extends object = {}, Fields extends FilterFields = {}>(
  definition: ListDefinition<Row, Args, Fields>,
): Page<Args & { current?: Row | null }, Row | null> {
  return function OnePicker(args) {
    const { close } = usePage<Row | null>();
    const list = useList(definition, args, { chosen: args.current ? [args.current] : [] });
    const { chosen } = useStore(list);
    return (
      <PickerScreen definition={definition} list={list}>
        <Button onClick={() => close(chosen[0] ?? null)}>确认</Button>
      </PickerScreen>
    );
  };
}

/** Lets the user mark any number of rows. Answers them all, maybe none. */
export function manyPicker<Row, Args extends object = {}, Fields extends FilterFields = {}>(
  definition: ListDefinition<Row, Args, Fields>,
): Page<Args & { current?: readonly Row[] }, readonly Row[]> {
  return function ManyPicker(args) {
    const { close } = usePage<readonly Row[]>();
    const list = useList(definition, args, { chosen: args.current, choosesMany: true });
    const { chosen, rows, total = rows.length } = useStore(list);
    return (
      <PickerScreen definition={definition} list={list}>
        <span className="self-center whitespace-nowrap text-soft">
          已选 ({chosen.length}/{total})
        </span>
        <Button onClick={() => close(chosen)}>确定</Button>
      </PickerScreen>
    );
  };
}

/** Every row has a button that answers it at once. */
export function buttonPicker<Row, Args extends object = {}, Fields extends FilterFields = {}>(
  definition: ListDefinition<Row, Args, Fields>,
  label = '选择',
): Page<Args, Row> {
  return function ButtonPicker(args) {
    const { close } = usePage<Row>();
    const list = useList(definition, args);
    const rowActions = (row: Row) => [{ label, run: async () => close(row) }];
    return (
      <Screen title={definition.title}>
        <SearchBar definition={definition} list={list} />
        <ListRows definition={{ ...definition, open: undefined, rowActions }} args={args} list={list} />
      </Screen>
    );
  };
}

interface PickerScreenProps<Row> {
  definition: ListDefinition<Row, any, any>;
  list: PagedList<Row, any>;
  children: ReactNode;
}

function PickerScreen<Row>({ definition, list, children }: PickerScreenProps<Row>) {
  const { title, keyOf } = definition;
  const { chosen } = useStore(list);
  const chosenKeys = new Set(chosen.map(keyOf));
  return (
    <Screen title={title}>
      <SearchBar definition={definition} list={list} />
      <TickRows
        definition={definition}
        list={list}
        isChosen={row => chosenKeys.has(keyOf(row))}
        onTap={list.toggle}
      />
      <BottomBar>{children}</BottomBar>
    </Screen>
  );
}

interface ChoiceTabProps<Row, Args extends object, Fields extends FilterFields> {
  definition: ListDefinition<Row, Args, Fields>;
  args: Args;
  /** The key of the marked row, if it is one of this list. */
  chosen: string | undefined;
  /** Told the newly marked row, or nothing when the mark was taken away. */
  onChoose(row: NoInfer<Row> | undefined): void;
}

/** One of several lists among whose rows one can be marked. The page around them holds the mark. */
export function ChoiceTab<Row, Args extends object, Fields extends FilterFields>(
  props: ChoiceTabProps<Row, Args, Fields>,
) {
  const { definition, args, chosen, onChoose } = props;
  const list = useList(definition, args);
  const isChosen = (row: Row) => definition.keyOf(row) === chosen;
  return (
    <>
      <SearchBar definition={definition} list={list} />
      <TickRows
        definition={definition}
        list={list}
        isChosen={isChosen}
        onTap={row => onChoose(isChosen(row) ? undefined : row)}
      />
    </>
  );
}

interface TickRowsProps<Row> {
  definition: Pick<ListDefinition<Row, any, any>, 'keyOf' | 'Card'>;
  list: PagedList<Row, any>;
  isChosen(row: Row): boolean;
  onTap(row: Row): void;
}

function TickRows<Row>({ definition: { keyOf, Card: Content }, list, isChosen, onTap }: TickRowsProps<Row>) {
  return (
    <Rows list={list}>
      {row => (
        <Card key={keyOf(row)} onClick={() => onTap(row)}>
          <div className="flex gap-12">
            <Tick isOn={isChosen(row)} />
            <div className="min-w-0 flex-1">
              <Content row={row} />
            </div>
          </div>
        </Card>
      )}
    </Rows>
  );
}
