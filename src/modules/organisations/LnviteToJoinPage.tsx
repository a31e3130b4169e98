import { UNKNOWN_ERROR } from '#/core/http/handleError';
import { notice } from '#/core/notices';
import { sendChange } from '#/kit/actions/sendChange';
import { useLoad } from '#/kit/load/useLoad';
import { type Page, useLeaveGuard, usePage } from '#/stack';
import { TextButton } from '#/ui/buttons/TextButton';
import { SubmitBar } from '#/ui/form/SubmitBar';
import { Screen } from '#/ui/page/Screen';
import { Spinner } from '#/ui/page/Spinner';
import { OrganisationLogo } from './OrganisationLogo';
import { applyToJoin, loadTenant } from './requests';

/** Opens after an invitation was scanned. The user can apply also if the organisation's name cannot be read. */
const LnviteToJoinPage: Page<{ tenantId: string }> = ({ tenantId: scannedId }) => {
  const { close } = usePage();
  const { value: tenant, error, isLoading, reload } = useLoad(signal => loadTenant(scannedId, signal));
  useLeaveGuard(true, () => false); // only the back arrow leaves this page

  async function apply() {
    const tenantId = (tenant?.name != null && tenant.tenantId) || scannedId;
    if (!tenantId) return notice.error('二维码错误');
    try {
      if (!(await sendChange(applyToJoin(tenantId)))) return notice.error(UNKNOWN_ERROR);
    } catch (failure) {
      close();
      throw failure;
    }
    notice.success('提交申请成功');
    close();
  }

  return (
    <Screen title="邀请加入" onBack={() => close()}>
      <main className="flex-1 overflow-y-auto px-15 pt-[12vh] pb-20">
        <div className="flex flex-col items-center gap-16 rounded-12 bg-linear-to-b from-brand-soft to-card px-24 py-48 text-center shadow-card">
          <span className="rounded-[18px] bg-white p-6">
            <OrganisationLogo size={96} />
          </span>
          <div className="grid min-h-44 place-items-center">
            {isLoading ? (
              <Spinner />
            ) : error ? (
              <TextButton onClick={reload}>重新加载</TextButton>
            ) : (
              <h2 className="text-17 font-medium">{tenant?.name}</h2>
            )}
          </div>
          <p className="text-16 text-brand">欢迎您的加入</p>
        </div>
      </main>
      <SubmitBar onClick={apply}>提交申请</SubmitBar>
    </Screen>
  );
};
export default LnviteToJoinPage;
