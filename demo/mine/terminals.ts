import { randomUUID } from 'node:crypto';
import { type Api, type Call, Refusal, type Session, type Terminal } from '../Api';
import { daysAgo } from '../moments';
import type { User } from '../people/people';

/** The sign-ins of a user. Each is a session of the demo: signing it out ends its tokens. */
export function terminals(api: Api) {
  function addSession(user: User, terminal: Omit<Terminal, 'id'>, ended?: Session['ended']) {
    const id = randomUUID();
    const session = { userId: user.id, user, deviceId: `device-${id}`, terminal: { id, ...terminal }, ended };
    api.tokens.set(`Bearer ${randomUUID()}`, session);
  }

  // Everybody is signed in at a desktop, and had another phone before.
  for (const user of api.people.users) {
    addSession(
      user,
      {
        clientId: 'VOZ_App',
        deviceName: '旧手机',
        deviceType: 'Android 11',
        loginTime: daysAgo(36, '07:52'),
      },
      409,
    );
    addSession(user, {
      clientId: 'VOZ_Web',
      deviceName: '办公室电脑',
      deviceType: 'Web',
      loginTime: daysAgo(1, '08:41'),
    });
  }

  const sessionsOf = (user: User) => [...api.tokens.values()].filter(session => session.user === user);

  /** The newest first. Of several sign-ins on one device, only the last counts as online. */
  function recordsOf({ session: { user } }: Call) {
    const signIns = sessionsOf(user)
      .filter(({ terminal }) => terminal)
      .reverse();
    return signIns.map(({ terminal, deviceId, ended }, index) => ({
      ...terminal!,
      hostUserId: user.id,
      deviceId,
      isOnline: !ended && signIns.findIndex(other => other.deviceId === deviceId) === index,
      remark: null,
    }));
  }

  function recordOf(call: Call) {
    const record = recordsOf(call).find(({ id }) => id === call.params.id);
    if (!record) throw new Refusal(404, '登录记录不存在');
    return record;
  }

  const online = (call: Call) => recordsOf(call).filter(({ isOnline }) => isOnline);
  const offline = (call: Call) => recordsOf(call).filter(({ isOnline }) => !isOnline);

  api.get('/api/login-record/online-count', call => online(call).length, 'host');
  api.get('/api/login-record/online', call => ({ items: online(call) }), 'host');
  api.get('/api/login-record/offline', call => ({ items: offline(call) }), 'host');
  api.get('/api/login-record/detail/:id', recordOf, 'host');
  api.post(
    '/api/login-record/logout/:id',
    call => {
      const { deviceId, isOnline } = recordOf(call);
      if (!isOnline) throw new Refusal(403, '该终端已退出登录');
      for (const session of sessionsOf(call.session.user))
        if (session.deviceId === deviceId) session.ended ??= 401;
    },
    'host',
  );
}
