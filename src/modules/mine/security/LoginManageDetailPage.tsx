import { useEffect } from 'react';
import { formatDateTime } from '#/core/format/dates';
import { notice } from '#/core/notices';
import { closeIfUnknown, sendChange } from '#/kit/actions/sendChange';
import { Loaded } from '#/kit/load/Loaded';
import { useLoad } from '#/kit/load/useLoad';
import { RowGroup } from '#/modules/mine/RowGroup';
import { endSignIn, loadSignIn } from '#/modules/mine/requests';
import { type Page, usePage } from '#/stack';
import { Button } from '#/ui/buttons/Button';
import { BottomBar } from '#/ui/page/BottomBar';
import { Screen } from '#/ui/page/Screen';
import { MenuRow } from '#/ui/rows/MenuRow';

const LoginManageDetailPage: Page<{ id?: string | null; canSignOut?: boolean }, boolean> = ({
  id,
  canSignOut,
}) => {
  const { close } = usePage<boolean>();
  useEffect(() => {
    if (!id) close();
  }, [id, close]);
  return <Screen title="终端详情">{id && <Terminal id={id} canSignOut={canSignOut} />}</Screen>;
};
export default LoginManageDetailPage;

function Terminal({ id, canSignOut }: { id: string; canSignOut?: boolean }) {
  const { close, willAnswer } = usePage<boolean>();
  const terminal = useLoad(signal => loadSignIn(id, signal));

  async function signOut() {
    const ended = sendChange(endSignIn(id)).then(() => true);
    willAnswer(ended.catch(() => false)); // the list must learn of it, also if the user goes back meanwhile
    await closeIfUnknown(ended, close);
    notice.success('操作成功');
    close(true);
  }

  return (
    <>
      <div className="flex flex-1 flex-col overflow-y-auto">
        <Loaded of={terminal}>
          {({ deviceName, deviceType, loginTime }) => (
            <RowGroup>
              <MenuRow title="终端名称">{deviceName}</MenuRow>
              <MenuRow title="终端类型">{deviceType}</MenuRow>
              <MenuRow title="登录时间">{formatDateTime(loginTime)}</MenuRow>
            </RowGroup>
          )}
        </Loaded>
      </div>
      {canSignOut && (
        <BottomBar>
          <Button isDangerous onClick={signOut}>
            退出登录
          </Button>
        </BottomBar>
      )}
    </>
  );
}
