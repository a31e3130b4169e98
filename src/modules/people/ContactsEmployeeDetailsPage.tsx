import { SPUtils } from '#/core/session/SPUtils';
import { Loaded } from '#/kit/load/Loaded';
import { useLoad } from '#/kit/load/useLoad';
import { dial } from '#/phone/links';
import { IconButton } from '#/ui/buttons/IconButton';
import { PhoneIcon } from '#/ui/icons';
import { mixColours } from '#/ui/mixColours';
import { Screen } from '#/ui/page/Screen';
import { NameBadge } from '#/ui/people/NameBadge';
import type { EmployeeInfoResponseModel } from './records/employees';
import { loadEmployee } from './requests';
import { phoneOnCard, roleColour, valueOnCard } from './rules/employeeCard';

const NOBODY: EmployeeInfoResponseModel = { id: null, pic: null, name: null, roleNames: [], data: [] };

export default function ContactsEmployeeDetailsPage({ id }: { id?: string | null }) {
  const employee = useLoad(async signal => (id ? loadEmployee(id, signal) : NOBODY));
  return (
    <Screen title="">
      <Loaded of={employee}>{found => <EmployeeCard employee={found} />}</Loaded>
    </Screen>
  );
}

function EmployeeCard({ employee: { name, roleNames, data } }: { employee: EmployeeInfoResponseModel }) {
  const phone = phoneOnCard(data);
  return (
    <div className="flex-1 overflow-y-auto pb-20">
      <div className="h-110 bg-linear-to-r from-brand-light to-brand" />
      <div className="mx-15 -mt-75 rounded-12 bg-white p-18 shadow-card">
        <div className="flex items-center gap-14">
          <NameBadge name={name} size={56} />
          <h2 className="min-w-0 flex-1 break-words font-medium text-[20px]">{name}</h2>
          {phone && (
            <IconButton label="拨打电话" onClick={() => dial(phone)}>
              <PhoneIcon className="size-44 rounded-full bg-brand-soft p-11 text-brand" />
            </IconButton>
          )}
        </div>
        {roleNames.length > 0 && (
          <div className="mt-14 flex flex-wrap gap-5">
            {roleNames.map((role, index) => (
              <span
                key={index}
                className="max-w-full truncate rounded-4 border border-current/50 px-6 text-12"
                style={{ color: mixColours(roleColour(String(role)), 75, 'var(--color-ink)') }}
              >
                {String(role)}
              </span>
            ))}
          </div>
        )}
        <div className="my-16 h-2 rounded-full bg-brand" />
        <p className="mb-6 flex items-center gap-8 font-medium text-15">
          <i className="size-10 shrink-0 rounded-full border-2 border-brand" />
          {SPUtils.getCompanyOuName()}
        </p>
        <dl>
          {data.map((row, index) => (
            <div key={index} className="flex gap-16 border-line border-b py-12 last:border-0">
              <dt className="max-w-1/2 shrink-0 text-faint">{row.name}</dt>
              <dd className="min-w-0 flex-1 select-text break-words text-right">{valueOnCard(row)}</dd>
            </div>
          ))}
        </dl>
      </div>
    </div>
  );
}
