import type { ComponentProps } from 'react';
import { closeTo, openNamed, push } from '#/stack';
import { Screen } from '#/ui/page/Screen';
import { Directory } from './Directory';
import { ContactsEmployeeDetailsPage, ContactsOrganizationPage } from './pages';

const ROOT = { id: '', displayName: '通讯录' };

/** Each department is a page of its own. It knows the way to itself, so no breadcrumb outlives its pages. */
export default function DepartmentPage(args: ComponentProps<typeof ContactsOrganizationPage>) {
  const { id = '', name = '', above = [] } = args;
  const way = [...above, { id, displayName: name }];

  function goBackTo(index: number) {
    if (index === 0) openNamed('/home');
    else closeTo(ContactsOrganizationPage, other => (other.above?.length ?? 0) === index - 1);
  }

  return (
    <Screen title={name}>
      <Directory
        crumbs={[ROOT, ...way]}
        onBackTo={goBackTo}
        onUnit={unit =>
          push(ContactsOrganizationPage, { id: unit.id ?? '', name: unit.displayName ?? '', above: way })
        }
        onPerson={person => push(ContactsEmployeeDetailsPage, { id: person.id })}
      />
    </Screen>
  );
}
