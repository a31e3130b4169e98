import { useEffect } from 'react';
import { useStore } from '../../core/Store';
import type { Page } from '../../stack';
import { Screen, TextButton } from '../../ui/basics';
import type { ListDefinition } from './definition';
import type { FilterFields, FilterValues } from './filters';
import { ListRows } from './ListRows';
import { SearchBar } from './SearchBar';
import { useList } from './useList';

/** A whole page for a list: title bar, search, filters and rows. */
export function listPage<Row, Args extends object, Fields extends FilterFields>(
  definition: ListDefinition<Row, Args, Fields>,
): Page<Args> {
  const { title, create, shortcut } = definition;
  return function ListPage(args) {
    const list = useList(definition, args);
    return (
      <Screen
        title={title}
        action={
          create && (
            <TextButton onClick={() => list.rereadAfter(create.open(args))}>{create.label}</TextButton>
          )
        }
      >
        <SearchBar definition={definition} list={list} />
        <ListRows definition={definition} args={args} list={list} />
        {shortcut && (
          <button
            aria-label={shortcut.label}
            className="pressable absolute right-15 bottom-[calc(30px+env(safe-area-inset-bottom))] grid size-48 place-items-center rounded-full bg-brand text-white shadow-button"
            onClick={() => shortcut.open(args)}
          >
            <shortcut.Icon />
          </button>
        )}
      </Screen>
    );
  };
}

interface ListTabProps<Row, Args extends object, Fields extends FilterFields> {
  definition: ListDefinition<Row, Args, Fields>;
  args: Args;
  /** What several tabs are filtered by. */
  filter?: FilterValues<Fields>;
  /** Told how many rows there are, for the title of the tab. */
  onTotal?(total: number): void;
}

/** The bare rows of a list, for the tab of another page. */
export function ListTab<Row, Args extends object, Fields extends FilterFields>(
  props: ListTabProps<Row, Args, Fields>,
) {
  const { definition, args, filter, onTotal } = props;
  const list = useList(definition, args, { filter });
  const { total } = useStore(list);
  useEffect(() => {
    if (total !== undefined) onTotal?.(total);
  }, [total, onTotal]);
  return <ListRows definition={definition} args={args} list={list} />;
}
