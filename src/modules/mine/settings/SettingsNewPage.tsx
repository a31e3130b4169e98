import { busy, notice } from '#/core/notices';
import { useLoad } from '#/kit/load/useLoad';
import { endSession } from '#/modules/auth';
import { AgreementPage, PrivacyPage, VersionPage } from '#/modules/mine/pages';
import { RowGroup } from '#/modules/mine/RowGroup';
import { ThemeColorPage } from '#/modules/settings';
import { cacheManage } from '#/phone/cacheManage';
import { releaseVersion } from '#/phone/packages';
import { push } from '#/stack';
import { Screen } from '#/ui/page/Screen';
import { MenuRow } from '#/ui/rows/MenuRow';

export default function SettingsNewPage() {
  const version = useLoad(releaseVersion, { quiet: true }).value;
  const cacheSize = useLoad(cacheManage.loadApplicationCache, { quiet: true });

  async function clearCache() {
    if (!(await busy(cacheManage.clearCacheAll(), '清理缓存中'))) return notice.error('清理失败，请重试');
    void cacheSize.reread();
    notice.success('清理完成');
  }

  return (
    <Screen title="设置">
      <div className="flex flex-1 flex-col overflow-y-auto pb-[env(safe-area-inset-bottom)]">
        <RowGroup>
          <MenuRow title="关于我们" onClick={() => push(VersionPage, {})}>
            {version ? `V${version}` : '-'}
          </MenuRow>
          <MenuRow title="协议与政策" onClick={() => push(AgreementPage, {})} />
          <MenuRow title="隐私" onClick={() => push(PrivacyPage, {})} />
          <MenuRow title="清除缓存" onClick={clearCache}>
            {cacheSize.value}
          </MenuRow>
        </RowGroup>
        <RowGroup>
          <MenuRow title="主题" onClick={() => push(ThemeColorPage, {})} />
        </RowGroup>
        <div className="mt-auto py-15">
          <MenuRow centred title="退出登录" onClick={endSession} />
        </div>
      </div>
    </Screen>
  );
}
