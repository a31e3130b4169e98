/*
 * Lists the app's releases, each one a native `details` element that unfolds its notes. One load
 * fetches both the installed version and the history, because each row needs the two together to
 * tell whether it is the current release. An empty history shows the empty state instead.
 */
import { showDate } from '#/core/format/dates';
import { LoadedScroll } from '#/kit/load/LoadedScroll';
import { useLoad } from '#/kit/load/useLoad';
import { loadVersionHistory } from '#/modules/mine/requests';
import { releaseVersion } from '#/phone/packages';
import type { AppHistoryVersionListResponseModel } from '#/records/appVersions';
import { ForwardIcon } from '#/ui/icons';
import { Empty } from '#/ui/page/Empty';
import { Screen } from '#/ui/page/Screen';

export default function VersionListPage() {
  // `Promise.all` keeps the order that the render function destructures, and it rejects if either
  // part fails, so the list never appears without the installed version. The signal goes to the
  // history request alone. The later match uses `===`: '1.2.0' marks a release '1.2.0' but not
  // 'V1.2.0', and without a match no release starts open.
  const history = useLoad(signal => Promise.all([releaseVersion(), loadVersionHistory(signal)]));
  return (
    <Screen title="版本历史">
      <LoadedScroll of={history}>
        {([installed, versions]) =>
          versions.length === 0 ? (
            <Empty />
          ) : (
            <div className="mt-10 divide-y divide-line bg-white px-15">
              {versions.map((version, index) => (
                <Release
                  key={version.id ?? index}
                  of={version}
                  isInstalled={version.versionNo === installed}
                />
              ))}
            </div>
          )
        }
      </LoadedScroll>
    </Screen>
  );
}

/** The notes of the installed version are open at first. */
const Release = ({ of, isInstalled }: { of: AppHistoryVersionListResponseModel; isInstalled: boolean }) => (
  <details className="group" open={isInstalled}>
    <summary className="pressable flex min-h-52 list-none items-center gap-6 text-15">
      <span className="flex-1">
        V{of.versionNo ?? '--'}
        {isInstalled && '（当前版本）'}
      </span>
      <span className="shrink-0 text-13 text-faint">{showDate(of.releaseTime)}</span>
      <ForwardIcon className="size-16 rotate-90 text-faint group-open:-rotate-90" />
    </summary>
    <p className="whitespace-pre-line border-line border-t py-12 text-soft">
      {of.versionDescribe || '暂无更新说明'}
    </p>
  </details>
);
