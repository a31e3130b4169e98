import { TryAgain } from '#/kit/load/TryAgain';
import { useLoad } from '#/kit/load/useLoad';
import { openLink } from '#/phone/links';
import { documentExists, showsPdf } from '#/phone/pdf';
import { Empty, Screen, Spinner } from '#/ui/basics';
import { ConfirmWidget } from '#/ui/form/ConfirmWidget';

export default function FeaturePdfPage({ url }: { url: string }) {
  const { value: isThere, isLoading, reload } = useLoad(signal => documentExists(url, signal));

  function content() {
    if (isLoading) return <Spinner />;
    if (!isThere) return <TryAgain onRetry={reload} />;
    // The button is always there, because some viewers stay empty in a frame or show only the first page.
    return (
      <>
        {showsPdf() ? (
          <iframe title="帮助文档" src={url} className="w-full flex-1" />
        ) : (
          <div className="min-h-0 flex-1">
            <Empty text="请用手机上的阅读器查看此文档" />
          </div>
        )}
        <ConfirmWidget onClick={() => openLink(url)}>打开文档</ConfirmWidget>
      </>
    );
  }

  return <Screen title="帮助文档">{content()}</Screen>;
}
