import { useEffect, useRef, useState } from 'react';
import { RequestConfig } from '#/core/config/RequestConfig';
import { tokenOf } from '#/core/http/XHttp';
import { TryAgain } from '#/kit/load/TryAgain';
import { UserInfoResponseModel } from '#/records/userInfo';
import { usePage } from '#/stack';
import { TextButton } from '#/ui/buttons/TextButton';
import { useSingleTap } from '#/ui/gestures/useSingleTap';
import { Empty } from '#/ui/page/Empty';
import { Screen } from '#/ui/page/Screen';
import { Spinner } from '#/ui/page/Spinner';
import { answerFrame } from './answerFrame';
import { type WebIdentity, webHandlers } from './handlers';
import type { WebPageArgs } from './pages';
import { isPageThere } from './requests';

/** How long a web page may take to appear. */
const LOAD_TIMEOUT_MS = 20_000;

/** The browser goes back a moment after the tap. Until then, a second tap would close the page beneath too. */
const BACK_MS = 350;

const NO_NETWORK = '网络连接错误，请重试';

export default function WebPage(args: WebPageArgs) {
  const [title, setTitle] = useState('');
  const [failure, setFailure] = useState(() => (navigator.onLine ? undefined : NO_NETWORK));
  const [attempt, setAttempt] = useState(0);
  // A page that does not greet the app may be the browser's own error page. The app cannot tell, so it offers a reload.
  const [isSilent, setIsSilent] = useState(false);

  const goBack = useSingleTap(() => history.back(), undefined, BACK_MS);

  function reload() {
    setFailure(undefined);
    setIsSilent(false);
    setAttempt(attempt + 1);
  }

  function content() {
    if (!/^https?:\/\//i.test(args.url)) return <Empty text="无法打开此页面" />;
    if (failure) return <TryAgain text={failure} onRetry={reload} />;
    return (
      <Frame key={attempt} args={args} setTitle={setTitle} setIsSilent={setIsSilent} fail={setFailure} />
    );
  }
  return (
    // The back arrow goes through the frame's own history first, and then closes this page.
    <Screen title={title || args.title} onBack={goBack}>
      {isSilent && !failure && (
        <div className="flex shrink-0 items-center justify-between gap-12 bg-brand-soft px-15 text-13 text-soft">
          如果页面无法显示，请刷新
          <TextButton onClick={reload}>刷新</TextButton>
        </div>
      )}
      <div className="relative flex-1 bg-white">{content()}</div>
    </Screen>
  );
}

interface FrameProps {
  args: WebPageArgs;
  setTitle(title: string): void;
  setIsSilent(isSilent: boolean): void;
  fail(reason: string): void;
}

function Frame({ args, setTitle, setIsSilent, fail }: FrameProps) {
  const { close } = usePage();
  const frame = useRef<HTMLIFrameElement>(null);
  const [isLoading, setIsLoading] = useState(true);
  /** Whether a page has sent "hello" since the frame's last load. */
  const hasGreeted = useRef(false);
  // The page keeps the tokens that it was opened with.
  const [identity] = useState(() => identityOf(args));

  useEffect(() => {
    // A page tells its title when its text is there. Slow pictures must not keep it hidden.
    function showWithTitle(title: string) {
      setTitle(title);
      setIsSilent(false);
      setIsLoading(false);
    }
    const { origin } = new URL(RequestConfig.kURLWeb);
    return answerFrame(frame.current!, origin, callPage => {
      hasGreeted.current = true;
      return webHandlers({ identity, scope: args.scope, callPage, setTitle: showWithTitle, close });
    });
  }, [identity, args.scope, setTitle, setIsSilent, close]);

  useEffect(() => {
    if (!isLoading) return;
    const timer = setTimeout(fail, LOAD_TIMEOUT_MS, '页面加载超时，请重试');
    return () => clearTimeout(timer);
  }, [isLoading, fail]);

  // A frame reports "load" for the browser's error page too. So a page that has not greeted stays covered
  // until the app knows that its server has the page.
  async function checkLoaded() {
    if (!hasGreeted.current) {
      setIsLoading(true);
      const isThere = await isPageThere(args.url);
      if (!frame.current) return;
      if (!isThere && !hasGreeted.current)
        return fail(navigator.onLine ? '页面加载失败，请重试' : NO_NETWORK);
    }
    setIsSilent(!hasGreeted.current);
    setIsLoading(false);
    hasGreeted.current = false;
  }

  return (
    <>
      <iframe
        ref={frame}
        title={args.title}
        src={args.url}
        sandbox="allow-scripts allow-same-origin allow-forms allow-popups allow-modals allow-downloads"
        className="absolute size-full"
        onLoad={checkLoaded}
      />
      {isLoading && (
        <div className="absolute inset-0 flex bg-white">
          <Spinner />
        </div>
      )}
    </>
  );
}

/** Web pages expect the text "null" for a missing value. A token that was cleared is an empty text. */
const identityOf = ({ scope = 'tenant', user }: WebPageArgs): WebIdentity => ({
  hostToken: String(tokenOf('host') || null),
  token: String(tokenOf(scope) || null),
  tenantId: String(user?.userDto.tenantId ?? null),
  userInfo: user ? JSON.stringify(UserInfoResponseModel.toJson(user)) : 'null',
});
