import { showDateTime } from '#/core/format/dates';
import { XHttp } from '#/core/http/XHttp';
import type { ListDefinition } from '#/kit/list/definition';
import { push } from '#/stack';
import { CountBadge } from '#/ui/labels/CountBadge';
import { ModuleIcon, moduleOf } from './modules';
import { MessageListPage } from './pages';
import type { NotificationStatisticsResponseModel } from './records/notifications';
import { loadNotificationStatistics } from './requests';

/** The rows of the message tab: each module with its latest notification. */
export const messageModules: ListDefinition<NotificationStatisticsResponseModel> = {
  title: '消息',
  emptyText: '暂无消息',
  endsBy: 'one-page',
  refreshOn: ['message'],
  keyOf: ({ moduleName }) => moduleName ?? '',

  load: async ({ signal }) => ({ items: await loadNotificationStatistics.load({ signal }) }),

  open: async ({ moduleName }) =>
    void push(MessageListPage, { title: moduleOf(moduleName).title, moduleName: moduleName ?? '' }),

  rowActions: ({ moduleName }) => [
    {
      label: '删除',
      isDangerous: true,
      removes: true,
      send: () =>
        XHttp.put('/api/notification/delete-all-notifications', undefined, {
          scope: 'host',
          params: { moduleName: moduleName ?? '' },
        }),
    },
  ],

  Card: ({ row: { moduleName, title, creationTime, unreadCount } }) => {
    const isNew = !!unreadCount && unreadCount > 0;
    return (
      <div className="flex items-center gap-12">
        <ModuleIcon name={moduleName} size={44} />
        <div className="min-w-0 flex-1">
          <div className="flex items-baseline gap-8">
            <h3 className={`flex-1 truncate text-15 ${isNew ? 'font-bold' : 'text-soft'}`}>
              {moduleOf(moduleName).title}
            </h3>
            <time className="text-11 text-faint">{showDateTime(creationTime)}</time>
          </div>
          <div className="mt-2 flex items-center gap-8">
            <p className={`flex-1 truncate text-13 ${isNew ? '' : 'text-faint'}`}>
              {title ?? '暂无未读消息'}
            </p>
            <CountBadge count={unreadCount} />
          </div>
        </div>
      </div>
    );
  },
};
