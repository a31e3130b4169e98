/*
 * Lets the user pick people by way of their roles and answers with the marked ones when the button
 * is tapped. The groups come with their roles in one request; the people of a role are fetched
 * once that role is selected. The marks live in the page, above the columns, so they outlast a
 * move to another group or role. `isChosen` and `onTap` are handed down to the rows, so a person
 * shows the same tick among the participants and in the columns.
 */
import { useState } from 'react';
import { VList } from 'virtua';
import { path } from '#/core/http/path';
import { XHttp } from '#/core/http/XHttp';
import { Loaded } from '#/kit/load/Loaded';
import { useLoad } from '#/kit/load/useLoad';
import type { RolePerson, SelectRoleGroupsArgs } from '#/modules/customers/pages';
import { required } from '#/records/codec';
import {
  type GroupsItem,
  GroupsPublicAllResponseModel,
  RoleGroupsUsersResponseModel,
} from '#/records/roleGroups';
import { usePage } from '#/stack';
import { Button } from '#/ui/buttons/Button';
import { Tick } from '#/ui/inputs/Tick';
import { BottomBar } from '#/ui/page/BottomBar';
import { Empty } from '#/ui/page/Empty';
import { Screen } from '#/ui/page/Screen';

async function loadRoleGroups(signal: AbortSignal) {
  const { items } = await XHttp.get('/api/crm/role/groups/public-all', {
    params: { moduleName: 'CRM' },
    as: required(GroupsPublicAllResponseModel),
    signal,
  });
  // Compares with `false` itself, so a group whose `isDefault` is null is left out too;
  // `!isDefault` would let it in.
  return items.filter(({ isDefault }) => isDefault === false);
}

async function loadPeopleOfRole(roleId: string, signal: AbortSignal): Promise<RolePerson[]> {
  // Asks for up to 9999 people at once, so the column needs no paging. Anyone beyond that number
  // is not asked for.
  const { items } = await XHttp.get(path`/api/crm/role/groups/users/${roleId}`, {
    params: { maxResultCount: 9999, skipCount: 0 },
    as: required(RoleGroupsUsersResponseModel),
    signal,
  });
  // `RolePerson` wants strings, so a null id or name becomes an empty one. `giveToChosenPerson`
  // drops such people before it sends.
  return items.map(({ id, name }) => ({ id: id ?? '', name: name ?? '' }));
}

/** Three columns: the groups, the roles of one group, and the people of one role. */
export default function SelectRoleGroupsPage({
  title,
  multiSelect,
  participants = [],
  ...args
}: SelectRoleGroupsArgs) {
  const { close } = usePage<readonly RolePerson[]>();
  const groups = useLoad(loadRoleGroups);
  // `args.chosen` counts on the first render only; a later change of it leaves the marks as they
  // are.
  const [chosen, setChosen] = useState(args.chosen ?? []);

  // Compares ids, not objects: the participants and the people of each role come from different
  // sources, so one person can be there as several objects.
  const isChosen = (person: RolePerson) => chosen.some(({ id }) => id === person.id);
  function toggle(person: RolePerson) {
    // With A marked, a tap on B gives [A, B] when several may be marked and [B] otherwise. A
    // second tap on a marked person clears the mark, so the answer can be an empty list in both
    // modes.
    if (isChosen(person)) setChosen(chosen.filter(({ id }) => id !== person.id));
    else setChosen(multiSelect ? [...chosen, person] : [person]);
  }

  return (
    <Screen title={title}>
      {participants.length > 0 && <Participants people={participants} isChosen={isChosen} onTap={toggle} />}
      <div className="flex min-h-0 flex-1 flex-col border-line border-t">
        <Loaded of={groups}>
          {found =>
            found.length ? <Columns groups={found} isChosen={isChosen} onTap={toggle} /> : <Empty />
          }
        </Loaded>
      </div>
      <BottomBar>
        {multiSelect && (
          <span className="self-center whitespace-nowrap text-soft">
            已选择：<span className="text-brand"> {chosen.length}</span>
          </span>
        )}
        <Button onClick={() => close(chosen)}>{multiSelect ? '确定' : '确认'}</Button>
      </BottomBar>
    </Screen>
  );
}

/**
 * What a row needs from the page. The components in between spread it on unchanged.
 */
interface Marks {
  isChosen(person: RolePerson): boolean;
  onTap(person: RolePerson): void;
}

function PersonRow({ person, isChosen, onTap }: Marks & { person: RolePerson }) {
  return (
    <button
      role="checkbox"
      aria-checked={isChosen(person)}
      className="flex h-48 w-full items-center gap-10 px-12 text-left text-15 active:bg-press"
      onClick={() => onTap(person)}
    >
      <Tick isOn={isChosen(person)} />
      <span className="truncate">{person.name}</span>
    </button>
  );
}

function Participants({ people, ...marks }: Marks & { people: readonly RolePerson[] }) {
  return (
    <section aria-label="当前参与人" className="shrink-0 border-line border-t bg-card">
      <h2 className="px-12 pt-10 text-13 text-faint">当前参与人</h2>
      <div className="grid max-h-120 grid-cols-3 overflow-y-auto">
        {people.map(person => (
          <PersonRow key={person.id} person={person} {...marks} />
        ))}
      </div>
    </section>
  );
}

function Columns({ groups, ...marks }: Marks & { groups: readonly GroupsItem[] }) {
  // Group and role are indexes in one state, so that a new group puts the role back to 0 in the
  // same update. If the role index stayed at 5 and the new group had two roles, no role would be
  // found and the last column would be empty.
  const [at, setAt] = useState({ group: 0, role: 0 });
  const roles = groups[at.group]?.roles ?? [];
  // Undefined when the group has no roles. `People` is not drawn then, so no request goes out
  // without a role.
  const role = roles[at.role];
  return (
    <div className="flex min-h-0 flex-1">
      <NameColumn
        label="分组"
        names={groups.map(({ groupName }) => groupName)}
        selected={at.group}
        onSelect={group => setAt({ group, role: 0 })}
      />
      <NameColumn
        label="角色"
        names={roles.map(({ name }) => name)}
        selected={at.role}
        onSelect={role => setAt({ ...at, role })}
      />
      <div className="flex w-2/5 flex-col bg-card">
        {role ? <People roleId={role.id ?? ''} {...marks} /> : <Empty compact />}
      </div>
    </div>
  );
}

interface NameColumnProps {
  label: string;
  /**
   * A null name still gets its tab, which keeps each index in step with the group or role that it
   * selects.
   */
  names: readonly (string | null)[];
  selected: number;
  onSelect(index: number): void;
}

function NameColumn({ label, names, selected, onSelect }: NameColumnProps) {
  return (
    <div role="tablist" aria-label={label} className="w-3/10 overflow-y-auto border-line border-r">
      {names.map((name, index) => (
        <button
          key={index}
          role="tab"
          aria-selected={index === selected}
          className="block min-h-48 w-full px-12 py-8 text-left text-15 aria-selected:bg-card aria-selected:text-brand"
          onClick={() => onSelect(index)}
        >
          {name}
        </button>
      ))}
    </div>
  );
}

/**
 * The list is keyed by role, so React builds a new one for another role and the scroll position of
 * the last is not kept. Rows that scroll out of view may be unmounted without loss, as the marks
 * are held by the page.
 */
function People({ roleId, ...marks }: Marks & { roleId: string }) {
  const people = useLoad(signal => loadPeopleOfRole(roleId, signal), { of: [roleId] });
  return (
    <Loaded of={people}>
      {found =>
        found.length ? (
          <VList key={roleId} data={found} className="takes-taps flex-1">
            {person => <PersonRow person={person} {...marks} />}
          </VList>
        ) : (
          <Empty compact />
        )
      }
    </Loaded>
  );
}
