import { useEffect, useState } from 'react';
import { CallFailed } from '#/core/CallFailed';
import { busy } from '#/core/notices';
import { XEvent } from '#/core/XEvent';
import { XHttp } from '#/core/XHttp';
import { ListRows } from '#/kit/list/ListRows';
import { useList } from '#/kit/list/useList';
import { useClosing } from '#/kit/load/useClosing';
import { type Page, usePage } from '#/stack';
import { Screen } from '#/ui/basics';
import { IconButton } from '#/ui/IconButton';
import { MoreIcon } from '#/ui/icons';
import { showPopupWindow } from '#/ui/PopupMenu';
import { ReadAllIcon } from './icons';
import { notifications } from './notifications';
import { openTarget } from './openTarget';
import type { NotificationCard } from './rules/readCard';

const all = {};
const unread = { notificationState: '0' };

/** The notifications of one module, and the way to what each of them is about. */
const MessageListPage: Page<{ title?: string; moduleName?: string }> = ({ title = '', moduleName = '' }) => {
  const [filter, setFilter] = useState<typeof all | typeof unread>(all);
  const { close } = usePage();
  const list = useList(notifications, { moduleName }, { filter });
  const closing = useClosing();
  async function readAll() {
    await busy(XHttp.postUrlencoded('/api/notification/set-all-read', { moduleName }, { scope: 'host' }));
    await list.refresh();
  }
  useEffect(() => () => XEvent.post('message'), []);

  async function open(card: NotificationCard) {
    // The card counts as read whether or not the server hears of it in time.
    XHttp.postUrlencoded('/api/notification/set-read', { id: card.id }, { scope: 'host' }).catch(() => {});
    list.replace({ ...card, isUnread: false }, { isSettled: filter === unread });
    try {
      await openTarget(card.notificationName, card.values, 'list', closing);
    } catch (error) {
      // Trying again helps against a bad line, not against a refusal.
      if (error instanceof CallFailed && error.kind === 'refused') close();
      throw error;
    }
  }

  async function showMenu(anchor: Element) {
    const choice = await showPopupWindow(anchor, [filter === all ? '仅看未读' : '查看全部', '全部已读']);
    if (choice === 0) setFilter(filter === all ? unread : all);
    if (choice === 1) await readAll();
  }

  return (
    <Screen
      title={title}
      action={
        <div className="-mr-10 flex shrink-0 text-soft">
          <IconButton label="全部已读" onClick={readAll}>
            <ReadAllIcon />
          </IconButton>
          <IconButton label="更多" onClick={showMenu}>
            <MoreIcon />
          </IconButton>
        </div>
      }
    >
      <ListRows definition={{ ...notifications, open }} args={{ moduleName }} list={list} />
    </Screen>
  );
};

export default MessageListPage;
