/*
 * Lets the user pick a unit from a tree that was handed over whole, so that going down a level
 * needs no request. A tap on a name closes the page with that unit as its result, whether or not
 * there are units below it. The 下级 button replaces the list with the units below instead.
 */
import { useState } from 'react';
import type { OrganizationMasterListResponseModel as Unit } from '#/records/OrganizationMasterListResponseModel';
import { pauseTaps, usePage } from '#/stack';
import { TextButton } from '#/ui/buttons/TextButton';
import { ContactsIcon } from '#/ui/icons';
import { Empty } from '#/ui/page/Empty';
import { Screen } from '#/ui/page/Screen';

/** Chooses one of the units that the user manages, or a unit below it. */
export default function SelectManagedUnitPage({ units }: { units: readonly Unit[] }) {
  const { close } = usePage<Unit>();
  // Only the list on show, which begins with the top units.
  const [level, setLevel] = useState(units);

  function stepDown({ childrens }: Unit) {
    // Taps are paused before the rows change, because the next level is drawn in the same place
    // and a quick second tap would choose a unit there.
    pauseTaps();
    setLevel(childrens);
  }
  return (
    <Screen title="选择部门">
      {!level.length && <Empty />}
      <ul className="mt-10 overflow-y-auto bg-card">
        {level.map((unit, index) => (
          <li
            key={unit.organizationUnitId ?? index}
            className="flex items-center border-line border-b last:border-0"
          >
            <button
              className="flex min-w-0 flex-1 items-center gap-10 px-15 py-12 text-left text-16 active:bg-press"
              onClick={() => close(unit)}
            >
              <ContactsIcon className="size-40 shrink-0 rounded-8 bg-brand-soft p-9 text-brand" />
              {unit.organizationUnitName}（{unit.memberCount ?? 0}）
            </button>
            {unit.childrens.length > 0 && (
              <div className="border-line border-l px-20">
                <TextButton onClick={() => stepDown(unit)}>下级</TextButton>
              </div>
            )}
          </li>
        ))}
      </ul>
    </Screen>
  );
}
