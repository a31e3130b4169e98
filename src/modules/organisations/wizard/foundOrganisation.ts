import { isUnknown } from '#/core/http/CallFailed';
import { createOrganisation, loadManagedOrganisations } from '#/modules/organisations/requests';

/** The names of organisations whose answer was lost. They may exist. The user may have left the page since. */
const unansweredNames = new Set<string>();

/** Answers 'exists', and sends nothing, if the user has this organisation after a try without an answer. */
export async function foundOrganisation(body: {
  baseInfoDto: { organizationName: string };
}): Promise<'created' | 'exists'> {
  const name = body.baseInfoDto.organizationName.trim();
  if (unansweredNames.has(name) && (await isManaged(name))) return 'exists';
  try {
    await createOrganisation(body);
    return 'created';
  } catch (error) {
    if (isUnknown(error)) unansweredNames.add(name);
    throw error;
  }
}

const isManaged = async (name: string) =>
  (await loadManagedOrganisations()).some(({ organizationName }) => organizationName?.trim() === name);
