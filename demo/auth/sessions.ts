import { randomUUID } from 'node:crypto';
import type { Api, Session, Terminal } from '../Api';
import { written } from '../moments';
import type { User } from '../people/people';

/** Gives out tokens, and ends them. */
export function sessions({ tokens, people }: Api) {
  const refreshTokens = new Map<string, { session: Session; bearer: string }>();

  function end(status: Session['ended'], phone: string, isMeant: (session: Session) => boolean = () => true) {
    for (const session of tokens.values())
      if (session.user.phone === phone && isMeant(session)) session.ended ??= status;
  }

  function tokensFor(session: Session) {
    const access_token = randomUUID();
    const refresh_token = randomUUID();
    const bearer = `Bearer ${access_token}`;
    tokens.set(bearer, session);
    refreshTokens.set(refresh_token, { session, bearer });
    const scope = 'offline_access openid profile role email phone VOZ';
    return { access_token, expires_in: 3600, token_type: 'Bearer', refresh_token, scope };
  }

  return {
    tokensFor,

    /** Only one phone can be signed in: sessions on other phones end. */
    signIn(user: User, deviceId: string, headers: Headers) {
      end(409, user.phone, session => session.deviceId !== deviceId && !isWeb(session));
      if (user.isRemovedSoon) setTimeout(end, 60_000, 451, user.phone, isInside).unref();
      return tokensFor({ userId: user.id, user, deviceId, terminal: phoneOf(headers) });
    },

    /** Exchanges a refresh token for new tokens. It works once. Returns nothing for an invalid token. */
    refresh(token: string) {
      const old = refreshTokens.get(token);
      refreshTokens.delete(token);
      // A session that has only expired can be renewed.
      if (!old || (old.session.ended ?? 401) !== 401) return;
      tokens.delete(old.bearer);
      return tokensFor({ ...old.session, ended: undefined });
    },

    signOut({ user, deviceId }: Session) {
      end(401, user.phone, session => session.deviceId === deviceId);
      for (const [token, { session }] of refreshTokens)
        if (session.user === user && session.deviceId === deviceId) refreshTokens.delete(token);
    },

    /** Lets all access tokens of a user expire. */
    expire: (phone: string) => end(401, phone),

    /** The user is removed from an organisation. */
    leave(phone: string, tenantId: string) {
      const user = people.users.find(user => user.phone === phone)!;
      user.organisations = user.organisations.filter(({ organisation }) => organisation.id !== tenantId);
      end(451, phone, session => session.tenantId === tenantId);
    },
  };
}

const isInside = (session: Session) => session.tenantId !== undefined;
const isWeb = (session: Session) => session.terminal?.clientId === 'VOZ_Web';

const phoneOf = (headers: Headers): Terminal => ({
  id: randomUUID(),
  clientId: 'VOZ_App',
  deviceName: headers.get('devicename') || '手机',
  deviceType: headers.get('devicetype') || 'App',
  loginTime: written(Date.now()),
});
