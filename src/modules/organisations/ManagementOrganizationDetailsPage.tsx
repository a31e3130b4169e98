import { notice } from '#/core/notices';
import { AccountManager } from '#/core/session/AccountManager';
import { XEvent } from '#/core/XEvent';
import { closeIfUnknown, sendChange } from '#/kit/actions/sendChange';
import { enumeration } from '#/kit/choices/lookUp';
import { Fields } from '#/kit/detail/Fields';
import { usePageRecord } from '#/kit/list/usePageLists';
import { LoadedScroll } from '#/kit/load/LoadedScroll';
import { useLoad } from '#/kit/load/useLoad';
import { OrganisationTags } from '#/kit/status/OrganisationTags';
import { type Page, push, resetTo, usePage } from '#/stack';
import { Button } from '#/ui/buttons/Button';
import { TextButton } from '#/ui/buttons/TextButton';
import { confirm } from '#/ui/overlays/overlays';
import { BottomBar } from '#/ui/page/BottomBar';
import { Screen } from '#/ui/page/Screen';
import { OrganisationLogo } from './OrganisationLogo';
import { ManagementCreateOrganizationPage } from './pages';
import { AttachDataDto, type OrganizationDetailResponseModel } from './records/organisationDetails';
import { deleteOrganisation, loadOrganisation, organisationEnums } from './requests';

const CERTIFIED = 2;

/** An organisation that the user manages. It can be certified, edited and deleted until it is certified. */
const ManagementOrganizationDetailsPage: Page<{ id: string }> = ({ id }) => {
  const { close } = usePage();
  const record = useLoad(signal => loadOrganisation(id, signal), { refreshOn: ['update_organization'] });
  usePageRecord(record.reread);
  const detail = record.value;
  const sizeText = useMemberText(organisationEnums.size, detail?.baseInfoDto?.organizationSize);
  const typeText = useMemberText(organisationEnums.type, detail?.baseInfoDto?.organizationType);
  // After a failed reload the record may be old. Editing it would undo the last change.
  const canChange = detail && !record.error && detail.attachDataDto?.certificationFlag !== CERTIFIED;

  function openWizard(mode: 3 | 4) {
    if (detail && !record.isLoading)
      return push(ManagementCreateOrganizationPage, { mode, detail, id, sizeText, typeText });
  }

  async function remove() {
    const question = '您正在删除组织信息，是否继续操作？';
    if (!(await confirm(question, { title: '温馨提示', isDangerous: true }))) return;
    await closeIfUnknown(sendChange(deleteOrganisation(id)), close);
    XEvent.post('delete_my_organization', id);
    const { userInfo } = AccountManager.state;
    if (userInfo?.organizationDto?.id !== id) return close();
    // The phone forgets the organisation, whatever the server would say to its token. The launch page finds the next.
    AccountManager.stayOutside({ ...userInfo, organizationDto: null });
    resetTo('/');
    notice.info('您已不在当前组织');
  }

  return (
    <Screen title="管理组织">
      <LoadedScroll of={record}>
        {detail => (
          <>
            <Head of={detail} onCertify={canChange ? () => openWizard(3) : undefined} />
            <Fields
              of={detail}
              missing=""
              fields={[
                ['认证状态', ({ attachDataDto }) => attachDataDto?.certificationStatus],
                ['组织名称', ({ baseInfoDto }) => baseInfoDto?.organizationName],
                ['组织规模', () => sizeText],
                ['组织类型', () => typeText],
                ['法人', ({ licenseDto }) => licenseDto?.legalRepresentative],
                ['所在地区', ({ baseInfoDto }) => baseInfoDto?.country],
                ['办公地址', ({ baseInfoDto }) => baseInfoDto?.organizationAddress],
              ]}
            />
          </>
        )}
      </LoadedScroll>
      {canChange && (
        <BottomBar>
          <Button isDangerous onClick={remove}>
            删除
          </Button>
          <Button busy={record.isLoading} onClick={() => openWizard(4)}>
            编辑
          </Button>
        </BottomBar>
      )}
    </Screen>
  );
};
export default ManagementOrganizationDetailsPage;

/** The text of a value in a code list. Empty until the list has come, and for -1, which means "not set". */
function useMemberText(fullName: string, value: number | null | undefined) {
  const members = useLoad(() => enumeration(fullName, 'host'), { refreshOn: ['update_organization'] }).value;
  if (value == null || value === -1) return '';
  return members?.find(member => member.value === value)?.description ?? '';
}

function Head({ of, onCertify }: { of: OrganizationDetailResponseModel; onCertify?(): void }) {
  return (
    <div className="mb-10 bg-linear-to-b from-brand-soft to-page px-12 pt-16">
      <div className="flex gap-12 rounded-8 bg-white p-14 shadow-card">
        <OrganisationLogo thumbId={of.baseInfoDto?.organizationLogoThumbId} size={72} />
        <div className="min-w-0 flex-1">
          <h2 className="mb-6 text-16 font-medium">{of.baseInfoDto?.organizationName}</h2>
          <OrganisationTags of={of.attachDataDto ?? AttachDataDto.fromJson({})} closedText="未开通" />
          <div className="mt-6 flex h-24 items-center justify-between gap-8">
            <span className="truncate text-13 text-soft">负责人：{of.contactsInfoDto?.contactsName}</span>
            {onCertify && <TextButton onClick={onCertify}>去认证</TextButton>}
          </div>
        </div>
      </div>
    </div>
  );
}
