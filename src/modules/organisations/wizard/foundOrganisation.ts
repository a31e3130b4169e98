import { isUnknown } from '#/core/http/CallFailed';
import { createOrganisation, loadManagedOrganisations } from '#/modules/organisations/requests';

/** Organisations that may exist, by name: their answer is lost or still to come. The user may have left the page. */
const unanswered = new Map<string, Promise<unknown>>();

/** Answers 'exists', and sends nothing, if the user has this organisation after a try without an answer. */
export async function foundOrganisation(body: {
  baseInfoDto: { organizationName: string };
}): Promise<'created' | 'exists'> {
  const name = body.baseInfoDto.organizationName.trim();
  const last = unanswered.get(name);
  if (last) {
    await last.catch(() => {});
    if (await isManaged(name)) return 'exists';
  }
  const creation = createOrganisation(body);
  unanswered.set(name, creation);
  if (!(await creation.then(() => false, isUnknown))) unanswered.delete(name);
  await creation;
  return 'created';
}

const isManaged = async (name: string) =>
  (await loadManagedOrganisations()).some(({ organizationName }) => organizationName?.trim() === name);
