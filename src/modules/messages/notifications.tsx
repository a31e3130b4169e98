import { showDateTime } from '#/core/format/dates';
import { XHttp } from '#/core/http/XHttp';
import type { ListDefinition } from '#/kit/list/definition';
import type { FilterField } from '#/kit/list/filters';
import { integer, listOf, record, required, untyped } from '#/records/codec';
import { ForwardIcon } from '#/ui/icons';
import { Line, LinePairs } from '#/ui/rows/Line';
import { withBreaks } from '#/ui/rows/withBreaks';
import { notificationKindOf } from './kinds';
import { ModuleIcon, moduleOf } from './modules';
import { type NotificationCard, readCard } from './readCard';

/** The items are read one by one later, so that an unreadable one does not hide the others. */
const NotificationPage = record('NotificationPage', {
  totalCount: integer,
  items: required(listOf(untyped)),
});

/** `notificationState`: '0' leaves only the unread. */
type Filters = Record<'notificationState', Extract<FilterField, { kind: 'text' }>>;

/** The notifications of one module. */
export const notifications: ListDefinition<NotificationCard, { moduleName: string }, Filters> = {
  title: '消息',
  keyOf: card => card.id,

  async load({ skip, size, filter, signal }, { moduleName }) {
    const params = { maxResultCount: size, skipCount: skip, moduleName, ...filter };
    const options = { scope: 'host', as: required(NotificationPage), params, signal } as const;
    const { items } = await XHttp.get('/api/notification/user-notifications', options);
    return { items: items.flatMap(item => readCard(item, moduleName) ?? []), received: items.length };
  },

  rowActions: ({ id }) => [
    {
      label: '删除',
      isDangerous: true,
      removes: true,
      send: () => XHttp.put('/api/notification/delete-notifications', [id], { scope: 'host' }),
    },
  ],

  Card: ({ row: { diplayName, creationTime, isUnread, company, rows, notificationName, moduleName } }) => (
    <>
      <div className="flex items-baseline gap-8">
        <h3 className={`min-w-0 truncate text-17 font-medium ${isUnread ? '' : 'text-soft'}`}>
          {diplayName}
        </h3>
        {isUnread && (
          <i
            role="img"
            aria-label="未读"
            className="-ml-4 size-8 shrink-0 self-start rounded-full bg-danger"
          />
        )}
        <time className="ml-auto shrink-0 text-12 text-faint">{showDateTime(creationTime)}</time>
      </div>
      {company && <p className="truncate text-12 text-faint">{company}</p>}
      <div className="my-10 border-line border-y pt-4 pb-10">
        <LinePairs>
          {rows.map(([label, value]) => (
            <Line key={label} label={label}>
              {withBreaks(value)}
            </Line>
          ))}
        </LinePairs>
      </div>
      <div className="-mb-4 flex items-center gap-8 text-12 text-faint">
        <ModuleIcon name={moduleName} size={24} />
        {moduleOf(moduleName).signature}
        {notificationKindOf(notificationName)?.target && <ForwardIcon className="ml-auto size-16" />}
      </div>
    </>
  ),
};
