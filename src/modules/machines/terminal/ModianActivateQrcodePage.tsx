import { useState } from 'react';
import { TryAgain } from '#/kit/load/TryAgain';
import { useLoad } from '#/kit/load/useLoad';
import type { NetworkCodeArgs } from '#/modules/machines/pages';
import { downloadNetworkCode } from '#/modules/machines/requests';
import { ValueRows } from '#/modules/machines/ValueRows';
import { Screen } from '#/ui/page/Screen';
import { Spinner } from '#/ui/page/Spinner';
import { useObjectUrl } from '#/ui/pictures/useObjectUrl';

export default function ModianActivateQrcodePage({
  url,
  title,
  hint,
  organisation,
  networkMode,
}: NetworkCodeArgs) {
  const [tries, setTries] = useState(0);
  return (
    <Screen title={title}>
      <div className="flex-1 overflow-y-auto">
        <div className="m-12 overflow-hidden rounded-8 bg-white pt-30 shadow-card">
          <CodePicture key={tries} url={url} alt={title} onRetry={() => setTries(tries + 1)} />
          <p className="mt-16 mb-20 text-center text-14 text-soft">{hint}</p>
          <ValueRows
            rows={[['关联机构', organisation], ...(networkMode ? [['网络模式', networkMode] as const] : [])]}
          />
        </div>
      </div>
    </Screen>
  );
}

/**
 * The code holds the Wi-Fi password, so it is downloaded past the browser's cache. A foreign server may not allow
 * that. The picture is then shown from its address.
 */
function CodePicture({ url, alt, onRetry }: { url: string; alt: string; onRetry(): void }) {
  const { value, error } = useLoad(signal => downloadNetworkCode(url, signal), { quiet: true });
  const inMemory = useObjectUrl(value);
  const source = error === undefined ? inMemory : url;
  const [isBroken, setIsBroken] = useState(false);
  if (isBroken) return <TryAgain text="二维码加载失败" onRetry={onRetry} />;
  return (
    <div className="mx-auto flex size-210">
      {source ? (
        // A terminal reads the code only on white, also in dark brightness.
        <img
          src={source}
          alt={alt}
          referrerPolicy="no-referrer"
          className="size-full rounded-8 bg-[white] object-contain p-10"
          onError={() => setIsBroken(true)}
        />
      ) : (
        <Spinner />
      )}
    </div>
  );
}
