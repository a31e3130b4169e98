import { SelectRoleGroupsPage } from '#/modules/customers/pages';
import { push } from '#/stack';

/** For a row with one person, who is marked when the picker opens. Answers undefined if nobody was chosen. */
export async function pickRolePerson(title: string, id: string | null, name: string | null) {
  const chosen = id ? [{ id, name: name ?? '' }] : [];
  return (await push(SelectRoleGroupsPage, { title, chosen }))?.[0];
}
