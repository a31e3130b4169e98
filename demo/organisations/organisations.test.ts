import { expect, onTestFinished, test, vi } from 'vitest';
import { Api } from '../Api';
import { organisations } from './organisations';

/** A back end in which 王志强 has founded an organisation with a licence. */
async function founded(organizationName: string) {
  vi.useFakeTimers({ toFake: ['setTimeout'] });
  onTestFinished(() => void vi.useRealTimers());
  const api = new Api();
  organisations(api);
  const { users } = api.people;
  for (const user of users) api.tokens.set(user.phone, { userId: user.id, user, deviceId: '' });
  const ask = (method: string, path: string, json?: object, phone = '13800000003') =>
    api.http.request(`/api/${path}`, {
      method,
      headers: { authorization: phone, 'content-type': 'application/json' },
      body: json && JSON.stringify(json),
    });
  await ask('POST', 'application/my-organization/create', {
    baseInfoDto: { organizationName, organizationType: 1 },
    businessInfoDto: { firstLevel: 'A1' },
    contactsInfoDto: { contactsTel: '13800000003' },
    licenseDto: {},
  });
  const joined = async () => (await ask('GET', 'identity/users/my-organization-list')).json();
  return { ask, joined };
}

test.each([
  ['志强五金厂', '已认证'],
  ['测试五金厂', '认证失败'],
])('%s is under review at first, and then %s', async (name, certificationStatus) => {
  const { joined } = await founded(name);
  expect(await joined()).toMatchObject([{ certificationStatus: '审核中' }]);
  vi.runAllTimers();
  expect(await joined()).toMatchObject([{ certificationStatus }]);
});

test('only its manager can delete an organisation, and its members leave it', async () => {
  const { ask, joined } = await founded('志强五金厂');
  const path = `application/delete-myorganization/${(await joined())[0].id}`;
  expect((await ask('DELETE', path, undefined, '13800000001')).status).toBe(403);
  await ask('DELETE', path);
  expect(await joined()).toEqual([]);
});
