import { useEffect, useEffectEvent, useState } from 'react';
import { AccountManager } from '#/core/AccountManager';
import { showError } from '#/core/handleError';
import { SPUtils } from '#/core/SPUtils';
import { clearBadge, registerPush } from '#/phone/push';
import { lazyPage, leaveApp, type Page, prepare, showOverlay, useOnTop, usePage } from '#/stack';
import { Button, Spinner } from '#/ui/basics';
import { Logo } from './Logo';
import { land } from './land';
import { GuidePage, LoginPage } from './pages';
import { resume } from './session';
import { endSession } from './ways';

const ConsentDialog = lazyPage(() => import('./ConsentDialog'));

/** How long somebody new sees the launch picture. Who is signed in waits for nothing but the server. */
const GREETING = 1000;

/** The first page of every start: decides where the user goes. */
export const SplashPage: Page = () => {
  const page = usePage();
  const isOnTop = useOnTop();
  const [isStuck, setIsStuck] = useState(false);

  async function openFirstPage() {
    setIsStuck(false);
    const landing = await resume();
    if (landing.to === 'retry') return setIsStuck(true);
    try {
      // Going back from the choice of an organisation leads to the sign-in page.
      if (landing.to === 'choose') page.replace(LoginPage, {});
      await land(landing);
    } catch (error) {
      showError(error);
      setIsStuck(true);
    }
  }

  const start = useEffectEvent(async () => {
    const isKnown = SPUtils.getIsAgreePrivacy() === '1' && !SPUtils.getIsGuide();
    if (isKnown && AccountManager.state.isLogin) prepare('/home').catch(() => {});
    else await greeting();
    if (!(await hasConsent())) return leaveApp();
    void registerPush();
    clearBadge();
    if (SPUtils.getIsGuide()) page.replace(GuidePage, {});
    else await openFirstPage();
  });
  useEffect(() => void start(), []);

  return (
    <div className="flex h-full flex-col items-center bg-linear-to-b from-brand-soft to-card to-60%">
      <Logo className="mt-[34vh] size-72" />
      <p className="mt-16 text-[24px] font-medium tracking-wide">vuda</p>
      {isStuck ? (
        <div className="mt-auto mb-60 flex w-200 flex-col gap-12">
          <p className="mb-8 text-center text-14 text-soft">暂时无法确认登录状态</p>
          <Button onClick={openFirstPage}>重试</Button>
          <Button quiet onClick={endSession}>
            重新登录
          </Button>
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

/** The next page is fetched meanwhile. */
async function greeting() {
  void (SPUtils.getIsGuide() ? GuidePage : LoginPage).load?.().catch(() => {});
  await new Promise(resolve => setTimeout(resolve, GREETING));
}

/** Asked once on each phone. */
async function hasConsent() {
  if (SPUtils.getIsAgreePrivacy() === '1') return true;
  if (!(await showOverlay(ConsentDialog, {}))) return false;
  SPUtils.setIsAgreePrivacy();
  return true;
}
