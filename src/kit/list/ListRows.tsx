import { type Action, offered, perform } from '#/kit/actions/Action';
import { ListItemActions } from '#/ui/buttons/ListItemActions';
import { Swipeable } from '#/ui/gestures/Swipeable';
import { Card } from '#/ui/page/Card';
import type { ListDefinition } from './definition';
import type { PagedList } from './PagedList';
import { Rows } from './Rows';
import { usePageLists } from './usePageLists';

interface ListRowsProps<Row, Args extends object> {
  definition: Pick<ListDefinition<Row, Args>, 'Card' | 'open' | 'rowActions' | 'emptyText' | 'Head'>;
  args: Args;
  list: PagedList<Row, any>;
}

/** Cards that open their row and carry its actions. */
export function ListRows<Row, Args extends object>({ definition, args, list }: ListRowsProps<Row, Args>) {
  const { Card: Content, open, rowActions, emptyText, Head } = definition;
  const lists = usePageLists();

  async function act(action: Action, row: Row) {
    const change = perform(action);
    lists.onChange?.(change);
    if (!(await change)) return;
    if (action.removes) list.remove(row);
    await lists.reread({ except: action.removes ? list : undefined });
  }

  return (
    <Rows list={list} emptyText={emptyText} head={Head && <Head args={args} />}>
      {row => {
        const openRow = open && (() => lists.rereadAfter(open(row, args)));
        const actions = offered(rowActions?.(row, args)).map(action => ({
          ...action,
          onClick: () => act(action, row),
        }));
        const hidden = actions.filter(action => action.isDangerous && !action.question && !action.asksItself);
        const buttons = actions.filter(action => !hidden.includes(action));
        return (
          <Swipeable key={list.keyOf(row)} actions={hidden}>
            <Card onClick={openRow}>
              <Content row={row} args={args} open={openRow} />
              <ListItemActions actions={buttons.map(button => ({ ...button, run: button.onClick }))} />
            </Card>
          </Swipeable>
        );
      }}
    </Rows>
  );
}
