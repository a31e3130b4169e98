import { useEffect, useEffectEvent } from 'react';
import { useStore } from '#/core/Store';
import { forArgs } from '#/kit/load/pageArgs';
import type { Page } from '#/stack';
import { IconButton } from '#/ui/buttons/IconButton';
import { Screen } from '#/ui/page/Screen';
import { CreateButton } from './CreateButton';
import type { ListDefinition } from './definition';
import type { FilterFields, FilterValues } from './filters';
import { ListRows } from './ListRows';
import type { PagedList } from './PagedList';
import { SearchBar } from './SearchBar';
import { useList } from './useList';
import { usePageLists } from './usePageLists';

/** A whole page for a list: title bar, search, filters and rows. */
export function listPage<Row, Args extends object = {}, Fields extends FilterFields = {}>(
  definition: ListDefinition<Row, Args, Fields>,
): Page<Args> {
  const { title, create } = definition;
  return function ListPage(args) {
    const list = useList(definition, args);
    const { total } = useStore(list);
    return (
      <Screen
        title={typeof title === 'string' ? title : title(args, total)}
        action={<CreateButton create={create} args={args} />}
      >
        <WholeList definition={definition} args={args} list={list} />
      </Screen>
    );
  };
}

interface WholeListProps<Row, Args extends object, Fields extends FilterFields> {
  definition: ListDefinition<Row, Args, Fields>;
  args: Args;
  list: PagedList<Row, FilterValues<Fields>>;
}

function WholeList<Row, Args extends object, Fields extends FilterFields>(
  props: WholeListProps<Row, Args, Fields>,
) {
  const { definition, args, list } = props;
  const { corner } = definition;
  const lists = usePageLists();
  return (
    <>
      <SearchBar definition={definition} args={args} list={list} />
      <ListRows definition={definition} args={args} list={list} />
      {corner && (
        <div className="relative">
          <IconButton
            label={corner.label}
            className="absolute right-15 bottom-[calc(20px+env(safe-area-inset-bottom))] size-48 rounded-full bg-brand text-white shadow-card"
            onClick={() => lists.rereadAfter(corner.open(args))}
          >
            <corner.Icon />
          </IconButton>
        </div>
      )}
    </>
  );
}

interface ListTabProps<Row, Args extends object, Fields extends FilterFields> {
  definition: ListDefinition<Row, Args, Fields>;
  args: Args;
  /** Gets the number of rows, to show that in the title of the tab. */
  onTotal?(total: number): void;
}

/** A list in a tab of another page, with its search and its filters. It starts again when the values in `args` change. */
export function ListTab<Row, Args extends object, Fields extends FilterFields>(
  props: ListTabProps<Row, Args, Fields>,
) {
  const { definition, args, onTotal } = props;
  const list = useList(definition, args);
  const { total } = useStore(list);
  const tell = useEffectEvent((rowCount: number) => onTotal?.(rowCount));
  useEffect(() => {
    if (total !== undefined) tell(total);
  }, [total]);
  return <WholeList definition={definition} args={args} list={list} />;
}

/** A list as one of `tabs`: `listTab(contactPersons, { customerId })`. */
export const listTab = <Row, Args extends object, Fields extends FilterFields>(
  definition: ListDefinition<Row, Args, Fields>,
  args: NoInfer<Args>,
  title = forArgs(definition.title, args),
) => ({ title, content: <ListTab definition={definition} args={args} /> });
