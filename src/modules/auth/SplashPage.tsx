import { useEffect, useEffectEvent, useState } from 'react';
import { showError } from '#/core/http/handleError';
import { SPUtils } from '#/core/session/SPUtils';
import { clearBadge, registerPush } from '#/phone/push';
import { lazyPage, leaveApp, type Page, prepare, showOverlay, useOnTop, usePage } from '#/stack';
import { Button } from '#/ui/buttons/Button';
import { Spinner } from '#/ui/page/Spinner';
import { checkSession, isReturningUser } from './earlyCheck';
import { Logo } from './Logo';
import { land } from './land';
import { GuidePage, LoginPage } from './pages';
import { endSession } from './ways';

const ConsentDialog = lazyPage(() => import('./ConsentDialog'));

/** How long the launch picture stays for a user who is not signed in, counted from its first paint. */
const LAUNCH_PICTURE_MS = 1000;

/** The first page of every start: decides where the user goes. */
export const SplashPage: Page = () => {
  const page = usePage();
  const isOnTop = useOnTop();
  const [isStuck, setIsStuck] = useState(false);

  async function begin() {
    setIsStuck(false);
    try {
      if (!(await hasConsent())) return leaveApp();
      void registerPush();
      clearBadge();
      if (SPUtils.needsGuide()) return void (await page.replace(GuidePage, {}));
      const landing = await checkSession();
      if (landing.to === 'retry') return setIsStuck(true);
      // Going back from the choice of an organisation leads to the sign-in page.
      if (landing.to === 'choose') page.replace(LoginPage, {});
      await land(landing);
    } catch (error) {
      showError(error);
      setIsStuck(true);
    }
  }

  const start = useEffectEvent(async () => {
    if (isReturningUser()) prepare('/home').catch(() => {});
    else await showLaunchPicture();
    await begin();
  });
  useEffect(() => void start(), []);

  return (
    <div className="flex h-full flex-col items-center bg-linear-to-b from-brand-soft to-card to-60%">
      <Logo className="mt-[34vh] size-72" />
      <p className="mt-16 text-[24px] font-medium tracking-wide">vuda</p>
      {isStuck ? (
        <div className="mt-auto mb-60 flex w-200 flex-col gap-12">
          <p className="mb-8 text-center text-14 text-soft">
            {isReturningUser() ? '暂时无法确认登录状态' : '加载失败'}
          </p>
          <Button onClick={begin}>重试</Button>
          {isReturningUser() && (
            <Button quiet onClick={endSession}>
              重新登录
            </Button>
          )}
        </div>
      ) : (
        // The spinner appears only in a slow start, and not while a dialog waits for the user.
        isOnTop && (
          <div className="mt-auto mb-120 [animation:appear_200ms_2s_both]">
            <Spinner />
          </div>
        )
      )}
    </div>
  );
};

/** `index.html` shows the picture before this code runs. The next page is fetched while it stays. */
async function showLaunchPicture() {
  void (SPUtils.needsGuide() ? GuidePage : LoginPage).load?.().catch(() => {});
  const [firstPaint] = performance.getEntriesByType('paint');
  const shownMs = firstPaint ? performance.now() - firstPaint.startTime : 0;
  if (shownMs < LAUNCH_PICTURE_MS)
    await new Promise(resolve => setTimeout(resolve, LAUNCH_PICTURE_MS - shownMs));
}

/** Asked once on each phone. */
async function hasConsent() {
  if (SPUtils.getIsAgreePrivacy() === '1') return true;
  if (!(await showOverlay(ConsentDialog, {}))) return false;
  SPUtils.setIsAgreePrivacy();
  return true;
}
