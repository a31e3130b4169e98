import { createRoot } from 'react-dom/client';
import { AccountManager } from '../core/AccountManager';
import { showError } from '../core/handleError';
import { SPUtils } from '../core/SPUtils';
import { connectHistory, PageStack, reset } from '../stack';
import { Empty, Screen, Spinner } from '../ui/basics';
import { Notices } from '../ui/Notices';
import '../ui/theme.css';

const crashed = (
  <Screen title="出错了">
    <Empty text="页面出现问题，请返回后重试" />
  </Screen>
);

/** Opens the store, then the app: every later reader finds its settings at once. */
export function start() {
  SPUtils.init();
  AccountManager.restore();
  window.addEventListener('unhandledrejection', event => showError(event.reason));
  connectHistory();
  reset(() => <Empty />, {});
  createRoot(document.getElementById('app')!).render(
    <>
      <PageStack loading={<Spinner />} crashed={crashed} />
      <Notices />
    </>,
  );
}
