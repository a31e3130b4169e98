import type { ContactsTitleList } from '#/modules/people/records/ContactsTitleList';
import type { EmployeeList } from '#/modules/people/records/companyTree';

/** People are told apart by their account. Those without one are told apart by their employee id. */
export const isSamePerson = (chosen: ContactsTitleList, person: EmployeeList) =>
  person.hostId ? chosen.hostId === person.hostId : !chosen.hostId && chosen.id === person.id;

/** Takes the person out of the choice, or adds them at its end. */
export function withPersonToggled(
  chosen: readonly ContactsTitleList[],
  person: EmployeeList,
): ContactsTitleList[] {
  const others = chosen.filter(one => !isSamePerson(one, person));
  if (others.length < chosen.length) return others;
  const { id, name: displayName, userId, hostId } = person;
  return [...chosen, { id, displayName, userId, hostId }];
}
