import { Loaded } from '#/kit/load/Loaded';
import { useLoad } from '#/kit/load/useLoad';
import { CloseWithError } from '#/modules/machines/CloseWithError';
import { EmployeeSheet } from '#/modules/machines/EmployeeSheet';
import { FeatureFacePage, type OfTenant } from '#/modules/machines/pages';
import { loadEmployeeFeatures } from '#/modules/machines/requests';
import { fitsInPath } from '#/modules/machines/rules/machine';
import { push } from '#/stack';
import { Screen } from '#/ui/page/Screen';
import { MenuRow } from '#/ui/rows/MenuRow';

export default function FeatureDetailsPage({ userId, tenantId }: OfTenant & { userId?: string }) {
  return (
    <Screen title="特征详情">
      {fitsInPath(userId) ? (
        <Features userId={userId} tenantId={tenantId} />
      ) : (
        <CloseWithError text="二维码错误" />
      )}
    </Screen>
  );
}

const stateText = (isRecorded: boolean) => (isRecorded ? '已录入' : '未录入');

function Features({ userId, tenantId }: OfTenant & { userId: string }) {
  const found = useLoad(signal => loadEmployeeFeatures(userId, signal), { refreshOn: ['set_employee_face'] });
  return (
    <Loaded of={found}>
      {employee => (
        <EmployeeSheet employee={employee} tenantId={tenantId}>
          <MenuRow title="人脸特征" onClick={() => push(FeatureFacePage, { userId, tenantId })}>
            {stateText(employee.hasFace)}
          </MenuRow>
          <MenuRow title="指纹特征">{stateText(employee.hasFingerprint)}</MenuRow>
          <MenuRow title="NFC特征">{stateText(employee.hasNFC)}</MenuRow>
        </EmployeeSheet>
      )}
    </Loaded>
  );
}
