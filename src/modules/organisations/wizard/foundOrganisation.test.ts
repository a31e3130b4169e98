import { expect, test, vi } from 'vitest';
import { CallFailed, refusal } from '#/core/http/CallFailed';
import { foundOrganisation } from './foundOrganisation';

const server = vi.hoisted(() => ({ create: vi.fn(), managed: [] as { organizationName: string }[] }));
vi.mock('#/modules/organisations/requests', () => ({
  createOrganisation: server.create,
  loadManagedOrganisations: async () => server.managed,
}));

test.each<[string, failure: CallFailed | undefined, second: string, requests: number]>([
  ['done', undefined, 'exists', 1],
  ['done, but its answer lost', new CallFailed('timeout'), 'exists', 1],
  ['refused', refusal('组织名称已存在'), 'created', 2],
])('founded again while the first try hangs, which is then %s', async (name, failure, second, requests) => {
  server.create.mockReset().mockResolvedValue(undefined);
  let end = () => {};
  server.create.mockImplementationOnce(async () => {
    await new Promise<void>(done => (end = done));
    if (failure?.kind !== 'refused') server.managed.push({ organizationName: name });
    if (failure) throw failure;
  });
  const body = { baseInfoDto: { organizationName: name } };
  const first = foundOrganisation(body).catch(() => {});
  const again = foundOrganisation(body);
  end();
  await first;
  expect(await again).toBe(second);
  expect(server.create).toHaveBeenCalledTimes(requests);
});
