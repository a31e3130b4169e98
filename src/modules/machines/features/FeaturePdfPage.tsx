import { TryAgain } from '#/kit/load/TryAgain';
import { useLoad } from '#/kit/load/useLoad';
import { openLink } from '#/phone/links';
import { documentExists, showsPdf } from '#/phone/pdf';
import { Button, Empty, Screen, Spinner } from '#/ui/basics';

export default function FeaturePdfPage({ url }: { url: string }) {
  const { value: isThere, isLoading, reload } = useLoad(signal => documentExists(url, signal));

  function content() {
    if (isLoading) return <Spinner />;
    if (!isThere) return <TryAgain onRetry={reload} />;
    if (showsPdf()) return <iframe title="帮助文档" src={url} className="w-full flex-1" />;
    return (
      <Empty text="请用手机上的阅读器查看此文档">
        <Button onClick={() => openLink(url)}>打开文档</Button>
      </Empty>
    );
  }

  return <Screen title="帮助文档">{content()}</Screen>;
}
