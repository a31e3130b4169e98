import { useAccount } from '#/core/AccountManager';
import type { OrganizationDto } from '#/records/UserInfoResponseModel';
import { NameBadge } from '#/ui/NameBadge';
import { MenuRows } from './MenuRows';
import { nameOf } from './nameOf';

export default function MyPage() {
  const { userInfo, tenantName } = useAccount();
  const name = nameOf(userInfo);
  return (
    <div className="flex-1 overflow-y-auto bg-linear-to-b from-brand-soft to-transparent to-[240px] pt-[env(safe-area-inset-top)]">
      <div className="flex items-center gap-14 px-20 pt-44 pb-24">
        <NameBadge name={name} size={56} />
        <div className="min-w-0 flex-1">
          <h1 className="truncate text-17 font-medium">{name || '未认证'}</h1>
          {tenantName && <p className="mt-2 text-13 text-soft">{tenantName}</p>}
          {userInfo?.organizationDto && <Standing organization={userInfo.organizationDto} />}
        </div>
      </div>
      <MenuRows />
    </div>
  );
}

/** The organisation's edition and certification, in the server's words. */
function Standing({ organization }: { organization: OrganizationDto }) {
  const { serviceStatus, serviceText, editionDto, certificationFlag, certificationStatus } = organization;
  const tags = [
    serviceStatus === 0 ? [serviceText, 'text-faint'] : [editionDto?.displayName, 'text-brand'],
    [certificationStatus, certificationFlag === 2 ? 'text-[#4cb050]' : 'text-[#e08a00]'],
  ];
  return (
    <div className="mt-8 flex gap-8 text-11">
      {tags.map(
        ([text, colour]) =>
          text && (
            <span key={colour} className={`rounded-4 bg-white px-6 py-2 ${colour}`}>
              {text}
            </span>
          ),
      )}
    </div>
  );
}
