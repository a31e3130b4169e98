/*
 * Registers the endpoints for signing in, entering an organisation, registering, and changing the
 * password or phone number. They work on the shared lists in `api.people`, while `sessions` gives
 * out and ends the tokens and `smsCodes` keeps the codes. A sign-in gives a token for the account,
 * and with that the switch endpoint gives a second one bound to an organisation. Where a handler
 * needs a text-message code, it uses it up after its other checks.
 */
import { randomUUID } from 'node:crypto';
import { type Api, Refusal } from '../Api';
import type { User } from '../people/people';
import { sessions } from './sessions';
import { smsCodes } from './smsCodes';
import { identity, userRecord } from './userRecord';

const CLIENT = { id: 'VOZ_App', secret: 'demo123' };

/** Signing in, organisations and the signed-in user. */
export function accounts(api: Api) {
  const { users, organisations } = api.people;
  const { tokensFor, signIn, refresh, signOut, expire, leave } = sessions(api);
  const { useCode, captchaText } = smsCodes(api);
  const resetTokens = new Map<string, User>();

  const registered = (phone: string) => {
    const user = users.find(user => user.phone === phone);
    if (!user) throw new Refusal(403, '手机号未注册');
    return user;
  };
  const checkFree = (phone: string) => {
    if (users.some(user => user.phone === phone)) throw new Refusal(403, '手机号已被注册');
  };

  api.post(
    '/connect/token',
    ({ body, session, headers }) => {
      if (body.client_id !== CLIENT.id || body.client_secret !== CLIENT.secret)
        throw oauthRefusal('invalid_client');
      if (body.grant_type === 'refresh_token') {
        // The old token is used up by this call, also when its session cannot be renewed.
        const renewed = refresh(body.refresh_token);
        if (!renewed) throw oauthRefusal('invalid_grant', '登录已失效，请重新登录');
        return renewed;
      }
      const user = users.find(user => user.phone === body.username && user.password === body.password);
      if (!user) throw oauthRefusal('invalid_grant', '用户名或密码错误');
      return signIn(user, session.deviceId, headers);
    },
    'anonymous',
  );

  api.post(
    '/api/account/request-token/by-sms-verification-code',
    ({ body, session, headers }) => {
      checkClient(body);
      // Comes before the code so that an unregistered number is refused as such. Codes are kept by
      // phone and purpose: 1 here, 2 for registering, 3 for a reset and 5 for a new number. A code
      // sent for one purpose does not work for another.
      const user = registered(body.phoneNumber);
      useCode(user.phone, 1, body.verificationCode);
      return signIn(user, session.deviceId, headers);
    },
    'anonymous',
  );

  // Ends this device's sessions in organisations too, and drops their refresh tokens, since a
  // session that ended with 401 could otherwise be renewed.
  api.get('/api/account/logout', ({ session }) => signOut(session));

  api.get(
    '/api/identity/organization-units/user-in-tenants',
    ({ session: { user }, query: { tenantName = '' } }) => {
      const all = user.organisations.map(({ organisation, isActive }) => ({
        tenantId: organisation.id,
        companyOUId: organisation.companyOUId,
        tenantName: organisation.name,
        tenantIsActive: organisation.isActive,
        userIsActive: isActive,
      }));
      // The name filter below touches only `items`. The result type is 0 or 1 for that many active
      // memberships and 2 for two or more, whatever the filter.
      const activeTenants = all.filter(one => one.tenantIsActive && one.userIsActive);
      return {
        items: all.filter(one => one.tenantName.includes(tenantName)),
        loginResultType: Math.min(activeTenants.length, 2),
        activeTenants,
      };
    },
    'host',
  );

  api.get(
    '/api/identity/organization-units/switch/:tenantId/tenant',
    ({ params, query, session: { userId, user, deviceId } }) => {
      checkClient(query);
      const membership = user.organisations.find(({ organisation }) => organisation.id === params.tenantId);
      const organisation = membership?.organisation;
      if (!organisation?.isActive || !membership?.isActive) throw new Refusal(403, '您不在该组织中');
      if (organisation.trouble === 'refused') throw new Refusal(403, '该组织暂时无法进入，请联系管理员');
      if (organisation.trouble === 'no token') return {};
      // A new session on the same device; the one for the account goes on. The tenant id in it is
      // what lets `leave` end just the sessions of that organisation.
      return tokensFor({ userId, user, deviceId, tenantId: organisation.id, organisation });
    },
    'host',
  );

  api.get(
    '/api/abp/multi-tenancy/tenants/by-id/:id',
    ({ params }) => {
      const found = organisations.find(({ id }) => id === params.id);
      return {
        success: !!found,
        tenantId: found?.id ?? null,
        name: found?.name ?? null,
        isActive: !!found?.isActive,
      };
    },
    'host',
  );

  api.get(
    '/api/account/current-users',
    ({ session: { user } }) => ({
      isAuthenticated: true,
      id: user.id,
      tenantId: null,
      userName: user.phone,
      name: user.name,
      surName: user.nickname,
      phoneNumber: user.phone,
      phoneNumberVerified: true,
      roles: [],
    }),
    'host',
  );

  api.get('/api/identity/users/ex-user', ({ session }) => {
    if (session.organisation?.trouble === 'no user at first') {
      // Cleared before the refusal, so that a second try gets the user.
      session.organisation.trouble = undefined;
      throw new Refusal(500, '用户信息读取失败，请重试');
    }
    return userRecord(session);
  });

  api.get('/api/account/:phone/users', ({ params }) => [identity(registered(params.phone!))], 'anonymous');

  api.post(
    '/api/account/register',
    ({ body: { userName, password, extraProperties } }) => {
      // The code comes last, so a taken number or a password of the wrong form does not use it up.
      checkFree(userName);
      checkPassword(password);
      useCode(userName, 2, extraProperties.VerificationCode);
      // Belongs to no organisation yet, so its list of organisations is empty and the result type
      // there is 0.
      const user: User = {
        id: randomUUID(),
        phone: userName,
        name: userName,
        nickname: userName,
        password,
        certificationState: 0,
        organisations: [],
        profile: {},
      };
      users.push(user);
      return identity(user);
    },
    'anonymous',
  );

  api.post(
    '/api/account/check-verification-code',
    ({ body: { phoneNumber, verificationCode } }) => {
      const user = registered(phoneNumber);
      useCode(phoneNumber, 3, verificationCode);
      const resetToken = randomUUID();
      resetTokens.set(resetToken, user);
      return { userDto: identity(user), resetToken };
    },
    'anonymous',
  );

  api.post(
    '/api/account/reset-password',
    ({ body: { userId, resetToken, password } }) => {
      const user = resetTokens.get(resetToken);
      if (user?.id !== userId) throw new Refusal(403, '验证已失效，请重新获取验证码');
      // Checked before the token is deleted, so after a refused password the same token can be
      // used again.
      checkPassword(password);
      resetTokens.delete(resetToken);
      user!.password = password;
    },
    'anonymous',
  );

  api.post(
    '/api/account/update-currenrt-user-phone-number',
    ({ body: { newPhoneNumber, verificationCode }, session: { user } }) => {
      checkFree(newPhoneNumber);
      useCode(newPhoneNumber, 5, verificationCode);
      // The sessions hold this same user object, so they stay open and are found under the new
      // number.
      user.phone = newPhoneNumber;
    },
    'host',
  );

  return { expire, leave, captchaText };
}

const oauthRefusal = (error: string, error_description?: string) =>
  new Refusal(400, error, { error, error_description });

function checkClient({ clientId, clientSecret }: Record<string, string>) {
  if (clientId !== CLIENT.id || clientSecret !== CLIENT.secret) throw new Refusal(403, '客户端无效');
}

/**
 * Needs a lowercase letter and a digit among 8 to 20 characters: abcd1234 passes, ABCD1234 does
 * not, and other characters are allowed.
 */
function checkPassword(password: string) {
  if (!/^(?=.*[a-z])(?=.*\d).{8,20}$/.test(password)) throw new Refusal(403, '密码须为8-20位数字和英文');
}
