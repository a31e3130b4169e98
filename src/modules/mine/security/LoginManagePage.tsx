import type { ReactNode } from 'react';
import { formatDateTime } from '#/core/format/dates';
import { platformUDID } from '#/core/session/device';
import { usePageRecord } from '#/kit/list/usePageLists';
import { LoadedScroll } from '#/kit/load/LoadedScroll';
import { useLoad } from '#/kit/load/useLoad';
import { LoginManageDetailPage } from '#/modules/mine/pages';
import type { RecordOnlineItem } from '#/modules/mine/records/signIns';
import { loadSignIns } from '#/modules/mine/requests';
import { push } from '#/stack';
import { Screen } from '#/ui/page/Screen';
import { MenuRow } from '#/ui/rows/MenuRow';

export default function LoginManagePage() {
  const signIns = useLoad(loadSignIns);
  usePageRecord(signIns.reread);

  function row({ id, deviceName }: RecordOnlineItem, value: ReactNode, canSignOut = false) {
    async function open() {
      if (await push(LoginManageDetailPage, { id, canSignOut })) void signIns.reread();
    }
    return (
      <MenuRow key={id} title={deviceName} onClick={open}>
        {value}
      </MenuRow>
    );
  }

  return (
    <Screen title="登录终端管理">
      <LoadedScroll of={signIns}>
        {({ current, past }) => (
          <div className="pb-20">
            <p className="px-15 pt-12 text-12 text-faint">
              您的账号在以下终端中登录过；账号仅允许同时登录一台Web端与App端，如登录多台同类终端，则将自动将旧的登录终端挤下线。
            </p>
            <Section title="已登录终端">
              {current.map(terminal =>
                terminal.deviceId === platformUDID()
                  ? row(terminal, <span className="text-brand">当前设备</span>)
                  : row(terminal, null, true),
              )}
            </Section>
            <Section title="登录终端记录">
              {past.map(terminal => row(terminal, formatDateTime(terminal.loginTime)))}
            </Section>
          </div>
        )}
      </LoadedScroll>
    </Screen>
  );
}

const Section = ({ title, children }: { title: string; children: ReactNode }) => (
  <section aria-label={title}>
    <h2 className="px-15 pt-18 pb-8 font-medium">{title}</h2>
    {children}
  </section>
);
