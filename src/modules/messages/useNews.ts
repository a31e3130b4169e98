import { useEffect, useState } from 'react';
import { CallFailed } from '#/core/http/CallFailed';
import { notice, notices, showBanner } from '#/core/notices';
import { useStore } from '#/core/Store';
import { AccountManager } from '#/core/session/AccountManager';
import { XEvent } from '#/core/XEvent';
import { busyHere } from '#/kit/load/busyHere';
import { renewSession } from '#/modules/auth';
import { AppInfoUtil } from '#/phone/AppInfoUtil';
import { onNetworkReturn, onResume } from '#/phone/life';
import { clearBadge } from '#/phone/push';
import { Hub } from './Hub';
import { openTarget } from './openTarget';
import { NotificationAgencyResponseModel } from './records/toDoNotices';

/** How long the connection waits after a start or a return to the app, so that the page's own requests go first. */
const CONNECT_DELAY_MS = 1_000;

/** How often the app tries to connect again after the connection has been given up. */
const RETRY_MS = 60_000;

/**
 * Keeps the messages up to date as long as the user is signed in: when the server has news, and when the app or
 * the network comes back. Returns whether the connection is down, and a function that tries again.
 */
export function useNews() {
  const [hub] = useState(() => new Hub({ onNotice: receive, onReconnected: reloadMessages }));

  useEffect(() => {
    let timer = setTimeout(hub.connect, CONNECT_DELAY_MS);
    void AppInfoUtil.getAppInfoAndSetMapKey();
    const retries = setInterval(async () => {
      if (!hub.state.isDown) return;
      await hub.connect();
      if (!hub.state.isDown) reloadMessages(); // what was sent in between did not arrive
    }, RETRY_MS);
    const endings = [
      () => clearInterval(retries),
      onResume(() => {
        clearTimeout(timer);
        timer = setTimeout(() => {
          hub.connectIfNeeded();
          reloadMessages();
          clearBadge();
          void AppInfoUtil.getAppInfoAndSetMapKey();
        }, CONNECT_DELAY_MS);
      }),
      onNetworkReturn(() => {
        void hub.connect(); // the old connection is broken, even if it still says "Connected"
        reloadMessages();
      }),
      AccountManager.watch(() => AccountManager.state.isLogin || stop()),
    ];
    function stop() {
      clearTimeout(timer);
      for (const end of endings) end();
      hub.stop();
      notices.set({ banners: [] });
    }
    return stop;
  }, [hub]);

  async function retry() {
    await hub.connect();
    // Only then: if the answer to a renewal is lost on a weak line, the session ends.
    if (hub.state.isDown && hub.isTokenRefused) {
      await renewSession();
      if (!AccountManager.state.isLogin) return;
      await hub.connect();
    }
    reloadMessages();
    if (hub.state.isDown) throw new CallFailed('network');
  }

  return { isDown: useStore(hub).isDown, retry };
}

const reloadMessages = () => XEvent.post('message');

function receive(title: unknown, payload: unknown) {
  reloadMessages();
  const toDo = readToDo(payload);
  if (!toDo) return;
  showBanner({
    title: '待办提醒',
    text: typeof title === 'string' ? title : '',
    action: '去处理',
    async follow() {
      // Going back ends the waiting. The page must not open later, over what the user does then.
      const closing = new AbortController();
      const { signal } = closing;
      const opening = openTarget(toDo.name, toDo.App, { from: 'banner', signal });
      const isOpened = await busyHere(opening).finally(() => closing.abort());
      if (isOpened === false) notice.error('待办内容不完整，无法打开');
    },
  });
}

/** Only to-dos get a banner. Returns undefined for any other payload. */
function readToDo(payload: unknown) {
  try {
    const toDo = NotificationAgencyResponseModel.fromJson(payload);
    return /(Personal|Worker)ToDoNoticeName/.test(toDo.name) ? toDo : undefined;
  } catch {
    return undefined;
  }
}
