import { flushSync } from 'react-dom';
import { createRoot } from 'react-dom/client';
import { notice } from '#/core/notices';
import { AccountManager } from '#/core/session/AccountManager';
import { SPUtils } from '#/core/session/SPUtils';
import { XEvent } from '#/core/XEvent';
import { LoginPage, showSignIn } from '#/modules/auth';
import { AppTheme, LocaleModel } from '#/modules/settings';
import { clearCache } from '#/phone/files';
import { onResume } from '#/phone/life';
import { onPushOpened } from '#/phone/push';
import { backTo, connectHistory, PageStack, registerRoutes, resetTo } from '#/stack';
import { Button } from '#/ui/buttons/Button';
import { Notices } from '#/ui/overlays/Notices';
import { Empty } from '#/ui/page/Empty';
import { Screen } from '#/ui/page/Screen';
import { Spinner } from '#/ui/page/Spinner';
import { fitScreen } from './fitScreen';
import { MainHomePage } from './home';
import { startRoutes } from './startRoutes';

const enterAgain = (
  <Button quiet onClick={() => location.reload()}>
    重新进入
  </Button>
);
const crashed = (
  <Screen title="出错了">
    <Empty hasFailed text="页面出现问题，请返回后重试">
      {enterAgain}
    </Empty>
  </Screen>
);
const left = <Empty text="已退出程序，可以关闭此页面">{enterAgain}</Empty>;

/** Takes over the stored settings, and draws the first page. */
export async function showApp() {
  // The code does not wait for the rest of `index.html` and its style sheet, but drawing must.
  if (document.readyState !== 'complete') await new Promise(loaded => addEventListener('load', loaded));
  AppTheme.restore();
  LocaleModel.restore();

  registerRoutes(startRoutes, async () => (await import('./routes')).routes);
  XEvent.on('sessionEnded', showSignIn);
  XEvent.on('signedOut', clearCache);
  // Signing in here too would end the session of the other tab.
  const followOtherTab = () => SPUtils.isSignedInElsewhere() && location.reload();
  onResume(followOtherTab);
  // A tab that was asleep is shown before it hears what others have stored.
  addEventListener('storage', () => document.visibilityState === 'visible' && followOtherTab());
  // Does nothing while there is no home page yet: the start is then still checking the session.
  onPushOpened(() => void backTo(MainHomePage));

  if (!SPUtils.isLasting) notice.info('浏览器不允许保存数据，关闭后需要重新登录');

  fitScreen();
  connectHistory();
  if (import.meta.env.MODE !== 'production' && location.search.startsWith('?gallery'))
    import('./gallery/openGallery');
  else resetTo('/');

  // The sign-in page came with this code. So it is part of the first frame, and the launch picture is not drawn twice.
  if (!AccountManager.state.isLogin) await LoginPage.load?.().catch(() => {});
  flushSync(() =>
    createRoot(document.getElementById('app')!).render(
      <>
        <PageStack loading={<Spinner />} crashed={crashed} left={left} />
        <Notices />
      </>,
    ),
  );
}
