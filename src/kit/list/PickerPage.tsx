import type { ReactNode } from 'react';
import { toast } from '#/core/notices';
import { useStore } from '#/core/Store';
import { forArgs } from '#/kit/load/pageArgs';
import { type Page, usePage } from '#/stack';
import { Button } from '#/ui/buttons/Button';
import { Tick } from '#/ui/inputs/Tick';
import { BottomBar } from '#/ui/page/BottomBar';
import { Card } from '#/ui/page/Card';
import { Screen } from '#/ui/page/Screen';
import { CreateButton } from './CreateButton';
import type { ListDefinition } from './definition';
import type { FilterFields } from './filters';
import { ListRows } from './ListRows';
import type { PagedList } from './PagedList';
import { Rows } from './Rows';
import { SearchBar } from './SearchBar';
import { useList } from './useList';

// All pickers answer undefined when the user went back. The page that opened them then changes nothing.

/** `search` is the text that the picker opens with. */
export type OnePickerPage<Row, Args extends object = {}> = Page<
  Args & { current?: Row | null; search?: string },
  Row | null
>;
export type ManyPickerPage<Row, Args extends object = {}> = Page<
  Args & { current?: readonly Row[] },
  readonly Row[]
>;

interface PickerOptions<Row, Args> {
  /** The text of the button at the foot. */
  label?: string | ((count: number) => string);
  /** False for a row that is shown but can't be marked. */
  canChoose?(row: Row, args: Args): boolean;
  /** For `manyPicker`: a search removes the marks of the rows that it hides ('hidden'), or all marks ('at-search'). */
  forgetsMarks?: 'hidden' | 'at-search';
  /** For `manyPicker`: "已选 (2/7)" counts the rows that are loaded, not all that the server has. */
  countsLoaded?: boolean;
  /** Returns a message if the picker must not close with these rows, for example with none. */
  check?(chosen: readonly Row[], args: Args): string | false | null | undefined;
}

/** Lets the user mark one row or none. Answers the row, or null for "none of them". */
export function onePicker<Row, Args extends object = {}, Fields extends FilterFields = {}>(
  definition: ListDefinition<Row, Args, Fields>,
  options: PickerOptions<NoInfer<Row>, NoInfer<Args>> = {},
): OnePickerPage<Row, Args> {
  return function OnePicker(args) {
    const { close } = usePage<Row | null>();
    const { current, search } = args;
    const list = useList(definition, args, { chosen: current ? [current] : [], search });
    return (
      <PickerScreen<Row, Args>
        definition={definition}
        args={args}
        list={list}
        options={{ label: '确认', ...options }}
        onDone={([row]) => close(row ?? null)}
      />
    );
  };
}

/** Lets the user mark any number of rows. Answers them all, maybe none. */
export function manyPicker<Row, Args extends object = {}, Fields extends FilterFields = {}>(
  definition: ListDefinition<Row, Args, Fields>,
  options: PickerOptions<NoInfer<Row>, NoInfer<Args>> = {},
): ManyPickerPage<Row, Args> {
  return function ManyPicker(args) {
    const { close } = usePage<readonly Row[]>();
    const list = useList(definition, args, {
      chosen: args.current,
      choosesMany: true,
      forgetsMarks: options.forgetsMarks,
    });
    const { chosen, rows, total = rows.length } = useStore(list);
    return (
      <PickerScreen<Row, Args>
        definition={definition}
        args={args}
        list={list}
        options={options}
        onDone={close}
      >
        <span className="self-center whitespace-nowrap text-soft">
          已选 ({chosen.length}/{options.countsLoaded ? rows.length : total})
        </span>
      </PickerScreen>
    );
  };
}

export interface PickerButton<Row> {
  /** "选择" by default. */
  label?: string;
  /** False for a row that has no button. */
  isOffered?(row: Row): boolean;
  /** A tap on the card also chooses its row, even if it has no button. */
  cardChooses?: boolean;
}

/** Each row has a button. A tap on it closes the picker and answers that row. */
export function buttonPicker<Row, Args extends object = {}, Fields extends FilterFields = {}>(
  definition: ListDefinition<Row, Args, Fields>,
  { label = '选择', isOffered, cardChooses }: PickerButton<NoInfer<Row>> = {},
): Page<Args, Row> {
  return function ButtonPicker(args) {
    const { close } = usePage<Row>();
    const list = useList(definition, args);
    const choose = async (row: Row) => close(row);
    const rowActions = (row: Row) => [{ label, isOffered: isOffered?.(row), run: () => choose(row) }];
    const open = cardChooses ? choose : undefined;
    return (
      <Screen
        title={forArgs(definition.title, args)}
        action={<CreateButton create={definition.create} args={args} />}
      >
        <SearchBar definition={definition} args={args} list={list} />
        <ListRows definition={{ ...definition, open, rowActions }} args={args} list={list} />
      </Screen>
    );
  };
}

interface PickerScreenProps<Row, Args extends object> {
  definition: ListDefinition<Row, Args, any>;
  args: Args;
  list: PagedList<Row, any>;
  options: PickerOptions<Row, Args>;
  onDone(chosen: readonly Row[]): void;
  /** Shown left of the button. */
  children?: ReactNode;
}

function PickerScreen<Row, Args extends object>(props: PickerScreenProps<Row, Args>) {
  const { definition, args, list, options, onDone, children } = props;
  const { label = '确定', canChoose, check } = options;
  const { keyOf } = list;
  const { chosen } = useStore(list);
  const chosenKeys = new Set(chosen.map(keyOf));

  function finish() {
    const problem = check?.(chosen, args);
    if (problem) toast(problem);
    else onDone(chosen);
  }

  return (
    <Screen
      title={forArgs(definition.title, args)}
      action={<CreateButton create={definition.create} args={args} />}
    >
      <TickList
        definition={definition}
        args={args}
        list={list}
        isChosen={row => chosenKeys.has(keyOf(row))}
        canChoose={canChoose}
        onTap={list.toggle}
      />
      <BottomBar>
        {children}
        <Button onClick={finish}>{typeof label === 'string' ? label : label(chosen.length)}</Button>
      </BottomBar>
    </Screen>
  );
}

interface ChoiceTabProps<Row, Args extends object, Fields extends FilterFields> {
  definition: ListDefinition<Row, Args, Fields>;
  args: Args;
  /** The keys of the marked rows of all tabs. */
  chosen: readonly string[];
  /** Gets the row that was tapped, and whether it is to be marked now. */
  onChoose(row: NoInfer<Row>, isChosen: boolean): void;
}

/** A tab of a picker with several lists. The page keeps the marks of all of them, one or several. */
export function ChoiceTab<Row, Args extends object, Fields extends FilterFields>(
  props: ChoiceTabProps<Row, Args, Fields>,
) {
  const { definition, args, chosen, onChoose } = props;
  const list = useList(definition, args);
  const isChosen = (row: Row) => chosen.includes(list.options.keyOf(row));
  return (
    <TickList
      definition={definition}
      args={args}
      list={list}
      isChosen={isChosen}
      onTap={row => onChoose(row, !isChosen(row))}
    />
  );
}

interface TickListProps<Row, Args extends object> extends Pick<PickerOptions<Row, Args>, 'canChoose'> {
  definition: ListDefinition<Row, Args, any>;
  args: Args;
  list: PagedList<Row, any>;
  isChosen(row: Row): boolean;
  onTap(row: Row): void;
}

/** The search bar and the rows of a list, each with a mark that a tap sets. */
export function TickList<Row, Args extends object>(props: TickListProps<Row, Args>) {
  const { definition, args, list, isChosen, canChoose, onTap } = props;
  const { Card: Content, emptyText, Head } = definition;
  return (
    <>
      <SearchBar definition={definition} args={args} list={list} />
      <Rows list={list} emptyText={emptyText} head={Head && <Head args={args} />}>
        {row => {
          const isLocked = !isChosen(row) && canChoose?.(row, args) === false;
          return (
            <Card key={list.keyOf(row)} onClick={isLocked ? undefined : () => onTap(row)}>
              <div className={`flex gap-12 ${isLocked ? 'opacity-50' : ''}`}>
                <Tick isOn={isChosen(row)} />
                <div className="min-w-0 flex-1">
                  <Content row={row} args={args} />
                </div>
              </div>
            </Card>
          );
        }}
      </Rows>
    </>
  );
}
