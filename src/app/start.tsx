import { AccountManager } from '#/core/AccountManager';
import { showError } from '#/core/handleError';
import { notice } from '#/core/notices';
import { SPUtils } from '#/core/SPUtils';
import { XEvent } from '#/core/XEvent';
import { checkSessionEarly, showSignIn } from '#/modules/auth';
import { prefetchMessages } from '#/modules/messages';
import { AppTheme, LocaleModel } from '#/modules/settings';
import { onPushOpened } from '#/phone/push';
import { backTo, connectHistory, PageStack, registerRoutes, resetTo } from '#/stack';
import { Button, Empty, Screen, Spinner } from '#/ui/basics';
import { Notices } from '#/ui/Notices';
import { fitScreen } from './fitScreen';
import { MainHomePage } from './home';
import { routes } from './routes';
import '#/ui/theme.css';

const enterAgain = (
  <Button quiet onClick={() => location.reload()}>
    重新进入
  </Button>
);
const crashed = (
  <Screen title="出错了">
    <Empty text="页面出现问题，请返回后重试">{enterAgain}</Empty>
  </Screen>
);
const left = <Empty text="您已退出，可以关闭此页面">{enterAgain}</Empty>;

/** Reads the stored session and settings, then shows the app. */
export async function start() {
  SPUtils.init();
  AccountManager.restore();
  AppTheme.restore();
  LocaleModel.restore();
  window.addEventListener('unhandledrejection', event => {
    event.preventDefault(); // the error is shown, so the browser need not report it
    showError(event.reason);
  });

  // The first requests go out while React's renderer, the largest file, is still on its way.
  if (checkSessionEarly()) prefetchMessages();

  registerRoutes(routes);
  XEvent.on('sessionEnded', showSignIn);
  // Does nothing while there is no home page yet: the start is then still checking the session.
  onPushOpened(() => void backTo(MainHomePage));

  if (!SPUtils.isLasting) notice.info('浏览器不允许保存数据，关闭后需要重新登录');

  fitScreen();
  connectHistory();
  if (import.meta.env.MODE !== 'production' && location.search.startsWith('?gallery'))
    import('./gallery/openGallery');
  else resetTo('/');
  const { createRoot } = await import('react-dom/client');
  createRoot(document.getElementById('app')!).render(
    <>
      <PageStack loading={<Spinner />} crashed={crashed} left={left} />
      <Notices />
    </>,
  );
}
