import { useEffect, useState } from 'react';
import { notice } from '#/core/notices';
import { XEvent } from '#/core/XEvent';
import { sendChange } from '#/kit/actions/sendChange';
import { ListRows } from '#/kit/list/ListRows';
import { useList } from '#/kit/list/useList';
import { useClosing } from '#/kit/load/useClosing';
import { type Page, usePage } from '#/stack';
import { IconButton } from '#/ui/buttons/IconButton';
import { MoreIcon } from '#/ui/icons';
import { showPopupWindow } from '#/ui/overlays/PopupMenu';
import { Screen } from '#/ui/page/Screen';
import { ReadAllIcon } from './icons';
import { notificationKindOf } from './kinds';
import { notifications } from './notifications';
import { openTarget } from './openTarget';
import type { NotificationCard } from './readCard';
import { markAllAsRead, markAsRead } from './requests';

const all = {};
const unread = { notificationState: '0' };

/** The notifications of one module. A tap opens what a notification is about. */
const MessageListPage: Page<{ title?: string; moduleName?: string }> = ({ title = '', moduleName = '' }) => {
  const [filter, setFilter] = useState<typeof all | typeof unread>(all);
  const { close } = usePage();
  const list = useList(notifications, { moduleName }, { filter });
  const closing = useClosing();
  async function readAll() {
    await sendChange(markAllAsRead(moduleName));
    await list.reread();
  }
  useEffect(() => () => XEvent.post('message'), []);

  async function open(card: NotificationCard) {
    // The card is shown as read even if this request fails.
    markAsRead(card.id).catch(() => {});
    list.replace({ ...card, isUnread: false }, { isSettled: filter === unread });
    const options = { from: 'list', signal: closing, onRefused: close } as const;
    const isOpened = await openTarget(card.notificationName, card.values, options);
    if (!isOpened && notificationKindOf(card.notificationName)?.target)
      notice.error('消息内容不完整，无法打开');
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
