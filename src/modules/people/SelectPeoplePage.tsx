import { useState } from 'react';
import { SPUtils } from '#/core/session/SPUtils';
import { pauseTaps, usePage } from '#/stack';
import { Screen } from '#/ui/page/Screen';
import { ChosenPeopleBar } from '#/ui/people/ChosenPeopleBar';
import type { Crumb } from './Breadcrumb';
import { Directory } from './Directory';
import type { ContactsTitleList } from './records/ContactsTitleList';
import type { EmployeeList } from './records/companyTree';
import { isSamePerson, withPersonToggled } from './rules/chosenPeople';

const company = (): Crumb => ({
  id: SPUtils.getCompanyOuId() ?? null,
  displayName: SPUtils.getCompanyOuName() ?? null,
});

export default function SelectPeoplePage(args: { chosen?: readonly ContactsTitleList[] }) {
  const { close, willAnswer } = usePage<readonly ContactsTitleList[]>();
  const [chosen, setChosen] = useState(args.chosen ?? []);
  const [crumbs, setCrumbs] = useState(() => [company()]);

  function toggle(person: EmployeeList) {
    const next = withPersonToggled(chosen, person);
    setChosen(next);
    willAnswer(next);
  }

  function show(way: Crumb[]) {
    pauseTaps(); // other rows come under the finger
    setCrumbs(way);
  }

  return (
    <Screen title="">
      <Directory
        crumbs={crumbs}
        onBackTo={index => show(crumbs.slice(0, index + 1))}
        onUnit={unit => show([...crumbs, unit])}
        onPerson={toggle}
        isChosen={person => chosen.some(one => isSamePerson(one, person))}
      />
      <ChosenPeopleBar names={chosen.map(one => one.displayName)} onConfirm={() => close(chosen)} />
    </Screen>
  );
}
