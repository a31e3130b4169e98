import { useEffect, useRef, useState } from 'react';
import { RequestConfig } from '#/core/RequestConfig';
import { tokenOf } from '#/core/XHttp';
import { TryAgain } from '#/kit/load/TryAgain';
import { UserInfoResponseModel } from '#/records/UserInfoResponseModel';
import { usePage } from '#/stack';
import { Empty, Screen, Spinner } from '#/ui/basics';
import { answerFrame } from './answerFrame';
import { type Identity, webHandlers } from './handlers';
import type { WebPageArgs } from './pages';

export default function WebPage(args: WebPageArgs) {
  const [title, setTitle] = useState('');
  // Without a network the browser would show a page of its own.
  const [isOffline, setIsOffline] = useState(() => !navigator.onLine);

  function content() {
    if (!/^https?:\/\//i.test(args.url)) return <Empty text="无法打开此页面" />;
    if (!isOffline) return <Frame {...args} setTitle={setTitle} />;
    return <TryAgain text="网络连接错误，请重试" onRetry={() => setIsOffline(false)} />;
  }
  return (
    // The frame's own history comes first; only then does this page close.
    <Screen title={title || args.title} onBack={() => history.back()}>
      <div className="relative flex-1 bg-white">{content()}</div>
    </Screen>
  );
}

function Frame({ setTitle, ...args }: WebPageArgs & { setTitle(title: string): void }) {
  const { close } = usePage();
  const frame = useRef<HTMLIFrameElement>(null);
  const [isLoading, setIsLoading] = useState(true);
  // A session that begins later belongs to pages that are opened later.
  const [identity] = useState(() => identityOf(args));

  useEffect(() => {
    const { origin } = new URL(RequestConfig.kURLWeb);
    return answerFrame(frame.current!, origin, callPage =>
      webHandlers({ identity, callPage, setTitle, close }),
    );
  }, [identity, setTitle, close]);

  return (
    <>
      <iframe
        ref={frame}
        title={args.title}
        src={args.url}
        sandbox="allow-scripts allow-same-origin allow-forms allow-popups allow-downloads"
        className="absolute size-full"
        onLoad={() => setIsLoading(false)}
      />
      {isLoading && (
        <div className="absolute inset-0 flex">
          <Spinner />
        </div>
      )}
    </>
  );
}

/** Web pages know a missing value as the text "null". */
const identityOf = ({ scope = 'tenant', user }: WebPageArgs): Identity => ({
  hostToken: String(tokenOf('host') ?? null),
  token: String(tokenOf(scope) ?? null),
  tenantId: String(user?.userDto.tenantId ?? null),
  userInfo: user ? JSON.stringify(UserInfoResponseModel.toJson(user)) : 'null',
});
