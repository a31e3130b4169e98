import { CallFailed } from '#/core/http/CallFailed';
import { isLineFault } from '#/core/http/handleError';
import { createOrganisation, loadManagedOrganisations } from '#/modules/organisations/requests';

/** The tries to found an organisation. A try whose answer was lost may have founded it. */
export class Founding {
  private readonly unansweredNames = new Set<string>();

  /** Answers 'exists', and sends nothing, if the user has this organisation after a try without an answer. */
  async send(body: { baseInfoDto: { organizationName: string } }): Promise<'created' | 'exists'> {
    const name = body.baseInfoDto.organizationName.trim();
    if (this.unansweredNames.has(name) && (await isManaged(name))) return 'exists';
    try {
      await createOrganisation(body);
      return 'created';
    } catch (error) {
      if (error instanceof CallFailed && isLineFault(error)) this.unansweredNames.add(name);
      throw error;
    }
  }
}

const isManaged = async (name: string) =>
  (await loadManagedOrganisations()).some(({ organizationName }) => organizationName?.trim() === name);
