import { type ReactNode, useState } from 'react';
import { AccountManager } from '#/core/session/AccountManager';
import { useEvent } from '#/core/XEvent';
import { usePageRecord } from '#/kit/list/usePageLists';
import { LoadedScroll } from '#/kit/load/LoadedScroll';
import { useLoad } from '#/kit/load/useLoad';
import { OrganisationTags } from '#/kit/status/OrganisationTags';
import { CertificationTipsPage } from '#/modules/mine';
import { ScanCodePage } from '#/modules/scan';
import { allow } from '#/phone/permissions';
import { type Page, push } from '#/stack';
import { Button } from '#/ui/buttons/Button';
import { SubmitBar } from '#/ui/form/SubmitBar';
import { Card } from '#/ui/page/Card';
import { Empty } from '#/ui/page/Empty';
import { Screen } from '#/ui/page/Screen';
import { TabPages } from '#/ui/page/TabPages';
import { OrganisationLogo } from './OrganisationLogo';
import { ManagementCreateOrganizationPage, ManagementOrganizationDetailsPage } from './pages';
import type { MyOrganizationResponseModel } from './records/MyOrganizationResponseModel';
import { loadJoinedOrganisations, loadManagedOrganisations } from './requests';

/** The organisations that the user has joined, and those that they manage. */
const ManagementOrganizationPage: Page = () => {
  const joined = useLoad(loadJoinedOrganisations, {
    refreshOn: ['add_my_organization', 'delete_my_organization'],
  });
  const managed = useLoad(loadManagedOrganisations, { refreshOn: ['add_my_organization'] });
  usePageRecord(() => Promise.all([joined.reread(), managed.reread()]));
  const [deleted, setDeleted] = useState<readonly (string | null)[]>([]);
  useEvent('delete_my_organization', id => setDeleted(before => [...before, id]));

  const joinedTab = (
    <ListWithButton label="加入组织" onClick={join}>
      <LoadedScroll of={joined}>{rows => <Organisations rows={rows} />}</LoadedScroll>
    </ListWithButton>
  );
  const managedTab = (
    <ListWithButton label="创建组织" onClick={found}>
      <LoadedScroll of={managed}>
        {rows => <Organisations rows={rows.filter(({ id }) => !deleted.includes(id))} canManage />}
      </LoadedScroll>
    </ListWithButton>
  );
  return (
    <Screen title="组织信息">
      <TabPages
        even
        tabs={[
          { title: '我加入的', content: joinedTab },
          { title: '我管理的', content: managedTab },
        ]}
      />
    </Screen>
  );
};
export default ManagementOrganizationPage;

async function join() {
  if (await allow('camera')) void push(ScanCodePage, {});
}

function found() {
  const { userInfo, companyOUId } = AccountManager.state;
  if (userInfo?.certificationState !== 2) return push(CertificationTipsPage, {});
  // A user without an organisation has no "切换组织", so the wizard must take them into the new one.
  return push(ManagementCreateOrganizationPage, { mode: companyOUId ? 2 : 1 });
}

const ListWithButton = (props: { label: string; onClick(): unknown; children: ReactNode }) => (
  <>
    <div className="flex min-h-0 flex-1 flex-col">{props.children}</div>
    <SubmitBar onClick={props.onClick}>{props.label}</SubmitBar>
  </>
);

function Organisations({ rows, canManage }: { rows: MyOrganizationResponseModel[]; canManage?: boolean }) {
  if (!rows.length) return <Empty />;
  return (
    <div className="pt-10">
      {rows.map((row, index) => (
        <ManagementOrganizationItem key={row.id ?? index} of={row} canManage={canManage} />
      ))}
    </div>
  );
}

function ManagementOrganizationItem({
  of,
  canManage,
}: {
  of: MyOrganizationResponseModel;
  canManage?: boolean;
}) {
  return (
    <Card>
      <div className="flex items-center gap-10">
        <OrganisationLogo thumbId={of.organizationLogoThumbId} size={52} />
        <div className="min-w-0 flex-1">
          <h2 className="mb-6 text-15 font-medium">{of.organizationName}</h2>
          <OrganisationTags of={of} />
        </div>
        {canManage && (
          <Button small quiet onClick={() => push(ManagementOrganizationDetailsPage, { id: of.id ?? '' })}>
            管理组织
          </Button>
        )}
      </div>
    </Card>
  );
}
