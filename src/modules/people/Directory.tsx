import { useRef, useState } from 'react';
import { VList } from 'virtua';
import { Loaded } from '#/kit/load/Loaded';
import { useLoad } from '#/kit/load/useLoad';
import { pauseTaps } from '#/stack';
import { SearchField } from '#/ui/inputs/SearchField';
import { Empty } from '#/ui/page/Empty';
import { ContactsEmployeeItem } from '#/ui/people/ContactsEmployeeItem';
import { Breadcrumb, type Crumb } from './Breadcrumb';
import { ContactsOrganizationItem } from './ContactsOrganizationItem';
import type { ChildOrganizationAndEmployeeResponseModel, EmployeeList } from './records/companyTree';
import { loadUnitContent } from './requests';
import { useDirectorySearch } from './useDirectorySearch';

interface RowTaps {
  onUnit(unit: Crumb): unknown;
  onPerson(person: EmployeeList): unknown;
  /** With it, people have a tick. */
  isChosen?(person: EmployeeList): boolean;
}

interface DirectoryProps extends RowTaps {
  /** The last one is the unit that is shown. */
  crumbs: readonly Crumb[];
  onBackTo(index: number): void;
}

/** The departments and people of one unit, with the search above them. */
export function Directory({ crumbs, onBackTo, onUnit, onPerson, isChosen }: DirectoryProps) {
  const unitId = crumbs.at(-1)?.id;
  const content = useLoad(signal => loadUnitContent(unitId, signal), { of: [unitId] });
  const search = useDirectorySearch();
  const [words, setWords] = useState('');
  // The field asks for a search before the new text is drawn.
  const newestWords = useRef('');

  function type(text: string) {
    newestWords.current = text;
    setWords(text);
  }

  function onSearch(isTyping: boolean) {
    if (isTyping || newestWords.current) return search.start(newestWords.current);
    search.leave();
  }

  const taps: RowTaps = {
    isChosen,
    onUnit(unit) {
      search.leave();
      return onUnit(unit);
    },
    onPerson(person) {
      if (search.found) pauseTaps(); // the department's rows come under the finger
      search.leave();
      return onPerson(person);
    },
  };

  return (
    <>
      <div className="flex shrink-0 items-center gap-10 bg-white px-15 py-6">
        <SearchField live hint="搜索" value={words} onChange={type} onSearch={onSearch} />
        {search.isWaiting && <span className="appear-late shrink-0 text-12 text-faint">搜索中</span>}
      </div>
      {search.found ? (
        <UnitRows key={search.found.words} content={search.found.content} {...taps} />
      ) : (
        <>
          <Breadcrumb crumbs={crumbs} onBackTo={onBackTo} />
          <div className="flex min-h-0 flex-1 flex-col">
            <Loaded of={content}>{found => <UnitRows key={unitId} content={found} {...taps} />}</Loaded>
          </div>
        </>
      )}
    </>
  );
}

/** Departments first, then people. Only the rows on the screen are drawn. */
function UnitRows(props: RowTaps & { content: ChildOrganizationAndEmployeeResponseModel }) {
  const { onUnit, onPerson, isChosen } = props;
  const { organizationList: units, employeeList: people } = props.content;
  const heading = units.length > 0 && people.length > 0 ? ['成员'] : [];
  const rows = [...units, ...heading, ...people];
  if (rows.length === 0)
    return (
      <div className="min-h-0 flex-1 overflow-y-auto">
        <Empty />
      </div>
    );
  return (
    <VList className="takes-taps min-h-0 flex-1 overscroll-contain" data={rows}>
      {row =>
        typeof row === 'string' ? (
          <h2 className="px-15 pt-14 pb-6 text-13 text-faint">{row}</h2>
        ) : 'hostId' in row ? (
          <ContactsEmployeeItem
            name={row.name}
            subtitle={row.postName}
            isSelected={isChosen?.(row)}
            onTap={() => onPerson(row)}
          />
        ) : (
          <ContactsOrganizationItem
            name={row.displayName}
            count={row.employeeCount}
            onTap={() => onUnit(row)}
          />
        )
      }
    </VList>
  );
}
