/*
 * Shows the app's logo and version, rows that lead to the version history, the update check and
 * the feedback form, and a footer with the agreements, the rights notice and the filing number.
 * The footer's texts come from the settings, whereas the version is loaded when the page opens.
 * The page keeps no state besides that load.
 */
import { settings } from '#/core/config/settings';
import { useLoad } from '#/kit/load/useLoad';
import { AppUpdater } from '#/kit/update/AppUpdater';
import { Logo, PrivacyPolicy, ServiceAgreement } from '#/modules/auth';
import { FeedbackPage, VersionListPage } from '#/modules/mine/pages';
import { launchURL } from '#/phone/launchURL';
import { releaseVersion } from '#/phone/packages';
import { push } from '#/stack';
import { ForwardIcon } from '#/ui/icons';
import { Screen } from '#/ui/page/Screen';
import { MenuRow } from '#/ui/rows/MenuRow';

export default function VersionPage() {
  // The value is read directly, without a loading wrapper, so the rest of the page does not wait
  // for it. As long as it is undefined, React renders nothing for it and the line reads just 'V';
  // with '1.2.0' it reads 'V1.2.0'.
  const version = useLoad(releaseVersion, { quiet: true }).value;
  return (
    <Screen title="关于我们">
      <div className="flex flex-1 flex-col overflow-y-auto *:shrink-0">
        <div className="flex flex-col items-center py-36">
          <span className="rounded-12 bg-white p-12 shadow-card">
            <Logo />
          </span>
          <h2 className="mt-12 text-17 font-medium">vuda</h2>
          <p className="text-13 text-faint">V{version}</p>
        </div>
        <div className="mx-12 overflow-hidden rounded-8 shadow-card">
          <MenuRow title="版本历史" onClick={() => push(VersionListPage, {})} />
          <MenuRow title="检测更新" onClick={() => AppUpdater.checkAndUpdate()} />
          <MenuRow title="意见反馈" onClick={() => push(FeedbackPage, {})} />
        </div>
        <footer className="mt-auto flex flex-col items-center px-15 pt-20 pb-[env(safe-area-inset-bottom)] text-center text-12 text-faint">
          <p className="flex text-13 *:py-12">
            <ServiceAgreement />
            <PrivacyPolicy />
          </p>
          <p>{settings.rightsNotice}</p>
          <button className="pressable flex min-h-44 items-center" onClick={launchURL}>
            ICP备案号：{settings.filingNumber}
            <ForwardIcon className="size-14 shrink-0" />
          </button>
        </footer>
      </div>
    </Screen>
  );
}
