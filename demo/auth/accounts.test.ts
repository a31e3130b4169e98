/*
 * Checks signing in, sessions, registration and prepared failures through real HTTP requests. Each
 * test starts its own demo in the shared `demo` variable, and it is closed afterwards. The helpers
 * all go through `ask`, and the tests compare the status codes that tell why a session is over:
 * 401, 409 or 451.
 */
import { afterEach, beforeEach, expect, test } from 'vitest';
import { type Demo, startDemo } from '../startDemo';

let demo: Demo;
beforeEach(async () => {
  demo = await startDemo();
});
afterEach(() => demo.close());

const client = { clientId: 'VOZ_App', clientSecret: 'demo123' };

/**
 * An empty body comes back as an empty string instead of breaking `JSON.parse`. Without a token no
 * authorization header goes out, and a device id left undefined falls back to the default, so
 * calls that name none come from the same phone.
 */
async function ask(path: string, { token = '', deviceId = 'phone', ...init }: Record<string, any> = {}) {
  const reply = await fetch(demo.url + path, {
    ...init,
    headers: { deviceId, ...(token && { authorization: `Bearer ${token}` }) },
  });
  const text = await reply.text();
  return { status: reply.status, body: text && JSON.parse(text) };
}

/**
 * The given fields come last so that a test can replace the client's own, as the one with a wrong
 * secret does.
 */
const grant = (fields: Record<string, string>, deviceId?: string) =>
  ask('connect/token', {
    method: 'POST',
    deviceId,
    body: new URLSearchParams({ client_id: client.clientId, client_secret: client.clientSecret, ...fields }),
  });

const signIn = async (username: string, deviceId?: string) =>
  (await grant({ grant_type: 'password', username, password: 'demo1234' }, deviceId)).body;

async function enter(token: string, tenantId: string) {
  const path = `api/identity/organization-units/switch/${tenantId}/tenant?${new URLSearchParams(client)}`;
  return (await ask(path, { token })).body.access_token;
}

const user = 'api/identity/users/ex-user';
const organisations = 'api/identity/organization-units/user-in-tenants';

test('each token speaks for its own organisation, or for the account', async () => {
  const host = (await signIn('13800000001')).access_token;
  const tenant = await enter(host, 'tenant-hairui');

  expect((await ask(user, { token: host })).body.organizationDto).toBeNull();
  expect((await ask(user, { token: tenant })).body.userDto.tenantId).toBe('tenant-hairui');
  expect((await ask(organisations, { token: tenant })).status).toBe(403);
  expect((await ask(user)).status).toBe(401);
  // The client is checked before the grant type, so no other field is needed for this answer.
  expect((await grant({ client_secret: 'guessed' })).body).toEqual({ error: 'invalid_client' });
});

test('a sign-in on another phone ends the first', async () => {
  const first = await signIn('13800000001', 'old phone');
  const again = await signIn('13800000001', 'old phone');
  // Signing in again with the same device id leaves the first session open; only those on other
  // devices are ended.
  expect((await ask(user, { token: first.access_token })).status).toBe(200);

  const second = await signIn('13800000001', 'new phone');
  expect((await ask(user, { token: again.access_token })).status).toBe(409);
  expect((await ask(user, { token: second.access_token })).status).toBe(200);
  // A session ended by another phone has 409, and a refresh token revives only one that has ended
  // with 401 or not at all.
  expect((await grant({ grant_type: 'refresh_token', refresh_token: first.refresh_token })).status).toBe(400);
});

test('who left an organisation is told so there, and only there', async () => {
  const host = (await signIn('13800000001')).access_token;
  const left = await enter(host, 'tenant-hengjing');
  const other = await enter(host, 'tenant-hairui');
  demo.leave('13800000001', 'tenant-hengjing');

  expect((await ask(user, { token: left })).status).toBe(451);
  expect((await ask(user, { token: other })).status).toBe(200);
  // The account's own session belongs to no organisation and goes on. One active membership
  // remains, hence the type 1.
  expect((await ask(organisations, { token: host })).body).toMatchObject({
    loginResultType: 1,
    items: [{ tenantId: 'tenant-hairui' }],
  });
});

test('a refresh token renews a session that ran out, once', async () => {
  const { access_token, refresh_token } = await signIn('13800000001');
  demo.expire('13800000001');
  expect((await ask(user, { token: access_token })).status).toBe(401);

  // The refresh token is removed when it is first used, so the second try below gets 400.
  const renewed = await grant({ grant_type: 'refresh_token', refresh_token });
  expect((await ask(user, { token: renewed.body.access_token })).status).toBe(200);
  expect((await grant({ grant_type: 'refresh_token', refresh_token })).status).toBe(400);
});

test('an account takes the text of the picture, and then the code of the message', async () => {
  const post = (path: string, json: object) =>
    ask(path, { method: 'POST', body: new Blob([JSON.stringify(json)], { type: 'application/json' }) });
  const phone = { phoneNumber: '13900000000', codeType: 2 };
  const picture = () => post('api/send-sms/image-captcha', phone);
  const send = async (captchaResponse: string | undefined, { body }: { body: { captchaId: string } }) =>
    (await post('api/send-sms/vcode', { ...phone, captchaId: body.captchaId, captchaResponse })).body.result;
  const register = () =>
    post('api/account/register', {
      userName: phone.phoneNumber,
      password: 'demo1234',
      extraProperties: { VerificationCode: '123456' },
    });

  // The wrong answer uses up the picture and sends nothing, so registering fails although its code
  // is the right one, and a new picture is needed.
  expect(await send('guess', await picture())).toBeUndefined();
  expect((await register()).status).toBe(403);
  const shown = await picture();
  expect(await send(demo.captchaText(), shown)).toBe(1);
  expect((await register()).status).toBe(200);
  expect(await signIn(phone.phoneNumber)).toHaveProperty('access_token');
});

test('a request can be made to fail, hang or break off, once', async () => {
  // The three failures for the same request are taken in this order, one per call. The fourth call
  // gets the normal answer, which is 401 without a token.
  demo.next(`GET /${user}`, { status: 500, json: { error: { message: '库存不足' } } });
  demo.next(`GET /${user}`, 'drop');
  demo.next(`GET /${user}`, 'hang');
  expect(await ask(user)).toEqual({ status: 500, body: { error: { message: '库存不足' } } });
  await expect(ask(user)).rejects.toThrow();
  await expect(ask(user, { signal: AbortSignal.timeout(50) })).rejects.toThrow('timeout');
  expect((await ask(user)).status).toBe(401);
});
