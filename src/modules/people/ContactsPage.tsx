import { Loaded } from '#/kit/load/Loaded';
import { useLoad } from '#/kit/load/useLoad';
import { push } from '#/stack';
import { line } from '#/ui/icons';
import { ContactsOrganizationItem } from './ContactsOrganizationItem';
import { ContactsOrganizationPage } from './pages';
import { loadCompany } from './requests';

const CompanyIcon = line(<path d="M3 20.5h18M5.5 20.5v-16h9v16m0-11h4v11M8.5 8.5h3m-3 4h3m-3 4h3" />);
const DEPARTMENT = 1;

const openUnit = (id: string | null, name: string | null) =>
  push(ContactsOrganizationPage, { id: id ?? '', name: name ?? '' });

export default function ContactsPage() {
  return (
    <Loaded of={useLoad(loadCompany)}>
      {company => (
        <div className="flex-1 overflow-y-auto py-10">
          <div className="flex items-center gap-12 border-line border-b bg-white p-15">
            <CompanyIcon className="size-40 shrink-0 rounded-8 bg-brand p-8 text-white" />
            <h2 className="min-w-0 break-words font-medium text-16">{company.name}</h2>
          </div>
          {company.childOrganizationList.map(({ id, displayName, type }, index) => (
            <ContactsOrganizationItem
              key={index}
              name={displayName}
              isDepartment={type === DEPARTMENT}
              onTap={() => (id ? openUnit(id, displayName) : openUnit(company.id, company.name))}
            />
          ))}
        </div>
      )}
    </Loaded>
  );
}
