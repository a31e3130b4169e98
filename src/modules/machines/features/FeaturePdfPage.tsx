import { notice } from '#/core/notices';
import { TryAgain } from '#/kit/load/TryAgain';
import { useLoad } from '#/kit/load/useLoad';
import { openLink } from '#/phone/links';
import { documentExists, showsPdf } from '#/phone/pdf';
import { SubmitBar } from '#/ui/form/SubmitBar';
import { Screen } from '#/ui/page/Screen';
import { Spinner } from '#/ui/page/Spinner';

export default function FeaturePdfPage({ url }: { url: string }) {
  async function openOutside() {
    if (!(await openLink(url))) notice.error('无法打开文档');
  }
  // The button is always there, because some viewers stay empty in a frame or show only the first page.
  return (
    <Screen title="帮助文档">
      <div className="flex min-h-0 flex-1 flex-col">
        {showsPdf() ? <InViewer url={url} /> : <Drawn url={url} />}
      </div>
      <SubmitBar onClick={openOutside}>打开文档</SubmitBar>
    </Screen>
  );
}

function InViewer({ url }: { url: string }) {
  const { value: isThere, isLoading, reload } = useLoad(signal => documentExists(url, signal));
  if (isLoading) return <Spinner />;
  return isThere ? (
    <iframe title="帮助文档" src={url} className="w-full flex-1" />
  ) : (
    <TryAgain onRetry={reload} />
  );
}

/** For a phone without a viewer. */
function Drawn({ url }: { url: string }) {
  const {
    value: pages,
    isLoading,
    reload,
  } = useLoad(async signal => (await import('./drawPdf')).drawPdf(url, signal), { quiet: true });
  if (isLoading) return <Spinner />;
  if (!pages) return <TryAgain onRetry={reload} />;
  return (
    <div
      role="img"
      aria-label="帮助文档"
      className="space-y-10 overflow-y-auto p-10 *:w-full"
      ref={box => box?.replaceChildren(...pages)}
    />
  );
}
