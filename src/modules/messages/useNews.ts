import { useEffect, useState } from 'react';
import { AccountManager } from '#/core/AccountManager';
import { AppInfoUtil } from '#/core/AppInfoUtil';
import { notice, notices, showBanner } from '#/core/notices';
import { useStore } from '#/core/Store';
import { XEvent } from '#/core/XEvent';
import { renewSession } from '#/modules/auth';
import { onNetworkReturn, onResume } from '#/phone/life';
import { clearBadge } from '#/phone/push';
import { Hub } from './Hub';
import { openTarget } from './openTarget';
import { NotificationAgencyResponseModel } from './records/NotificationTodoResponseModel';

/** What opens or wakes the app comes first. */
const PAUSE = 1_000;

/**
 * Keeps the messages up to date as long as the user is signed in: when the server has news, and when the app or
 * the network comes back. Answers whether the server can't be heard, and what tries again.
 */
export function useNews() {
  const [hub] = useState(() => new Hub({ onNotice: receive, onReturn: countAnew }));

  useEffect(() => {
    let pause = setTimeout(hub.connect, PAUSE);
    void AppInfoUtil.getAppInfoAndSetMapKey();
    const endings = [
      onResume(() => {
        clearTimeout(pause);
        pause = setTimeout(() => {
          hub.wake();
          countAnew();
          clearBadge();
          void AppInfoUtil.getAppInfoAndSetMapKey();
        }, PAUSE);
      }),
      onNetworkReturn(() => {
        void hub.connect(); // an old connection is dead, though it may not know yet
        countAnew();
      }),
      AccountManager.watch(() => AccountManager.state.isLogin || stop()),
    ];
    function stop() {
      clearTimeout(pause);
      for (const end of endings) end();
      hub.stop();
      notices.set({ banners: [] });
    }
    return stop;
  }, [hub]);

  async function retry() {
    await renewSession();
    if (!AccountManager.state.isLogin) return;
    await hub.connect();
    countAnew();
  }

  return { isDown: useStore(hub).isDown, retry };
}

const countAnew = () => XEvent.post('message');

function receive(title: unknown, payload: unknown) {
  countAnew();
  const toDo = readToDo(payload);
  if (!toDo) return;
  showBanner({
    title: '待办提醒',
    text: typeof title === 'string' ? title : '',
    action: '去处理',
    async follow() {
      const isOpened = await openTarget(toDo.name, toDo.App, { from: 'banner' });
      if (!isOpened) notice.error('待办内容不完整，无法打开');
    },
  });
}

/** Only to-dos are urgent enough to appear above everything. */
function readToDo(payload: unknown) {
  try {
    const toDo = NotificationAgencyResponseModel.fromJson(payload);
    return /(Personal|Worker)ToDoNoticeName/.test(toDo.name) ? toDo : undefined;
  } catch {
    return undefined;
  }
}
