import { busy } from '#/core/notices';
import { useClosing } from '#/kit/load/useClosing';
import { type Page, usePage } from '#/stack';
import { useTap } from '#/ui/gestures/useTap';
import { CompanyIcon } from '#/ui/icons';
import { SearchField } from '#/ui/inputs/SearchField';
import { Empty } from '#/ui/page/Empty';
import { Screen } from '#/ui/page/Screen';
import { BackControl } from './AccountScreen';
import { land } from './land';
import type { ActiveTenant, UserInTenantsResponseModel } from './records/tenants';
import { canBeEntered } from './rules/entryOf';
import { enter } from './session';
import { useOrganizationSearch } from './useOrganizationSearch';

export interface ChooseOrganizationArgs {
  /** True right after a sign-in. False when the user changes the organisation later. */
  fromLogin?: boolean;
  /** Missing if the page is opened by its route name. */
  organizations?: Pick<UserInTenantsResponseModel, 'items'>;
}

const ChooseOrganizationPage: Page<ChooseOrganizationArgs> = ({
  fromLogin,
  organizations = { items: [] },
}) => {
  const { close } = usePage();
  const closing = useClosing();
  const { words, type, search, found } = useOrganizationSearch(organizations.items);

  async function choose(organization: ActiveTenant) {
    try {
      await busy(enter(organization, closing).then(land));
    } catch (error) {
      close();
      throw error;
    }
  }

  const content = (
    <>
      <div className="flex bg-white px-15 pt-4 pb-12">
        <SearchField value={words} hint="请输入组织名称搜索" live onChange={type} onSearch={search} />
      </div>
      <div className="flex-1 overflow-y-auto px-15 pt-20 pb-[calc(20px+env(safe-area-inset-bottom))]">
        {fromLogin && (
          <h1 className="mb-20 text-17 font-medium after:mt-6 after:block after:h-3 after:w-24 after:rounded-full after:bg-brand">
            你可以进入以下组织
          </h1>
        )}
        {!found.length && <Empty text={words.trim() ? '未找到相关组织' : '暂无组织'} />}
        {found.map((organization, index) => (
          <ChooseOrganizationItem
            key={organization.tenantId ?? index}
            organization={organization}
            onChoose={() => choose(organization)}
          />
        ))}
      </div>
    </>
  );
  if (!fromLogin) return <Screen title="切换组织">{content}</Screen>;
  return (
    <div className="flex h-full flex-col">
      <header className="bg-white px-15 pt-[env(safe-area-inset-top)]">
        <BackControl />
      </header>
      {content}
    </div>
  );
};
export default ChooseOrganizationPage;

interface ItemProps {
  organization: ActiveTenant;
  onChoose(): unknown;
}

function ChooseOrganizationItem({ organization, onChoose }: ItemProps) {
  const { tenantName } = organization;
  const isUsable = canBeEntered(organization);
  const { tap } = useTap(onChoose);
  return (
    <button
      className="pressable relative mb-12 flex h-76 w-full items-center gap-12 overflow-hidden rounded-8 bg-white px-16 text-left shadow-card disabled:cursor-default disabled:opacity-100"
      disabled={!isUsable}
      onClick={tap}
    >
      <span
        className={`grid size-44 shrink-0 place-items-center rounded-12 ${isUsable ? 'bg-brand-soft text-brand' : 'bg-page text-faint'}`}
      >
        <CompanyIcon className="size-24" />
      </span>
      <span className={`truncate text-16 ${isUsable ? '' : 'pr-30 text-faint'}`}>{tenantName}</span>
      {!isUsable && (
        <span className="absolute top-12 -right-26 w-96 rotate-45 bg-danger text-center text-11 leading-18 text-white">
          已停用
        </span>
      )}
    </button>
  );
}
