import { Button, Card } from '../../ui/basics';
import { Swipeable } from '../../ui/Swipeable';
import type { ListDefinition } from './definition';
import type { PagedList } from './PagedList';
import { Rows } from './Rows';

interface ListRowsProps<Row, Args extends object> {
  definition: Pick<ListDefinition<Row, Args>, 'Card' | 'keyOf' | 'open' | 'rowActions'>;
  args: Args;
  list: PagedList<Row, any>;
}

/** Cards that open their row and carry its actions. */
export function ListRows<Row, Args extends object>({ definition, args, list }: ListRowsProps<Row, Args>) {
  const { Card: Content, keyOf, open, rowActions } = definition;
  return (
    <Rows list={list}>
      {row => {
        const actions = (rowActions?.(row, args) ?? []).map(({ run, ...action }) => ({
          ...action,
          onClick: () => list.rereadAfter(run()),
        }));
        const buttons = actions.filter(action => !action.isDangerous);
        return (
          <Swipeable key={keyOf(row)} actions={actions.filter(action => action.isDangerous)}>
            <Card onClick={open && (() => list.rereadAfter(open(row, args)))}>
              <Content row={row} />
              {buttons.length > 0 && (
                <div className="mt-10 flex justify-end gap-8" onClick={event => event.stopPropagation()}>
                  {buttons.map(({ label, onClick }) => (
                    <Button key={label} small onClick={onClick}>
                      {label}
                    </Button>
                  ))}
                </div>
              )}
            </Card>
          </Swipeable>
        );
      }}
    </Rows>
  );
}
