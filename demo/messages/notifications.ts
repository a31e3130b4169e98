import { type Api, paged, type Session } from '../Api';
import { daysAgo } from '../moments';
import type { User } from '../people/people';
import { pick } from '../rows';
import { notices } from './notices';

type Notification = ReturnType<typeof create>;

/** The message centre. */
export function notifications(api: Api, deliver: (user: User, title: string, payload: object) => void) {
  const everybody = new Map<User, Notification[]>();
  /** The number of the next notification. Those that exist at the start have lower numbers. */
  let next = 1000;

  function allOf(user: User) {
    const all = everybody.get(user) ?? seed(user);
    everybody.set(user, all);
    return all;
  }
  const own = ({ user }: Session) => allOf(user);
  const keep = (session: Session, isKept: (one: Notification) => boolean) =>
    void everybody.set(session.user, own(session).filter(isKept));

  api.get(
    '/api/notification/user-notification-statistics',
    ({ session }) => {
      const modules = new Set(own(session).map(one => one.notification.moduleName));
      return [...modules].map(moduleName => {
        const all = own(session).filter(one => one.notification.moduleName === moduleName);
        const unread = all.filter(({ state }) => state === 0);
        return {
          moduleName,
          unreadCount: unread.length,
          title: unread[0] ? `您有一条${unread[0].notification.diplayName}` : null,
          creationTime: all[0]!.creationTime,
        };
      });
    },
    'host',
  );

  api.get(
    '/api/notification/user-notifications',
    ({ session, query: { moduleName, notificationState, ...page } }) =>
      paged(
        own(session).filter(
          ({ state, notification }) =>
            notification.moduleName === moduleName &&
            (!notificationState || `${state}` === notificationState),
        ),
        page,
      ),
    'host',
  );

  const read = (session: Session, isMeant: (one: Notification) => boolean) => {
    for (const one of own(session)) if (isMeant(one)) one.state = 1;
  };
  api.post(
    '/api/notification/set-read',
    ({ session, body }) => read(session, one => one.notification.id === body.id),
    'host',
  );
  api.post(
    '/api/notification/set-all-read',
    ({ session, body }) => read(session, one => one.notification.moduleName === body.moduleName),
    'host',
  );
  api.put(
    '/api/notification/delete-notifications',
    ({ session, body }) => keep(session, one => !body.includes(one.notification.id)),
    'host',
  );
  api.put(
    '/api/notification/delete-all-notifications',
    ({ session, query }) => keep(session, one => one.notification.moduleName !== query.moduleName),
    'host',
  );

  const approved = new Set<string>();
  const payloads = ({ user }: Pick<Session, 'user'>, name: string) =>
    named(allOf(user), name).map(({ notification }) => JSON.parse(notification.properties).App);
  const tasks = (session: Session) =>
    payloads(session, 'WorkflowApproveNotification').filter(
      ({ tenantId, taskId }) => tenantId === session.tenantId && !approved.has(taskId),
    );
  api.post(
    '/api/task-center/todo',
    ({ session, body }) =>
      paged(
        tasks(session).map(task => ({ ...task, title: task.workflowName })),
        body,
      ),
    'tenant',
  );
  api.post(
    '/api/task-center/verify-todo-exists',
    ({ session, body: { taskId } }) =>
      !approved.has(taskId) &&
      [
        ...tasks(session),
        ...payloads(session, 'WorkerToDoNoticeName').map(
          ({ businessData }) => JSON.parse(businessData) ?? {},
        ),
      ].some(task => task.taskId === taskId),
    'tenant',
  );

  api.post('/api/task-center/approve', ({ body }) => void approved.add(body.taskId), 'tenant');

  // Looks up a scanned code. A notification's id gives the notification, and "todo-" plus the id gives the data of
  // its to-do.
  api.post(
    '/api/dimensional-code/get-parameter',
    ({ session, body }) => {
      const found = own(session).find(one => body.code.endsWith(one.notification.id));
      if (!found) return new Response('');
      const { notificationName, properties } = found.notification;
      const payload = JSON.parse(properties);
      const { businessData } = payload.App;
      return new Response(
        JSON.stringify(
          body.code.startsWith('todo-') ? { businessData } : { notificationName, properties: payload },
        ),
      );
    },
    'host',
  );

  /** Sends one more notification, of the kind with this name. `values` replace those of its payload. */
  function raise(phone: string, name = 'WorkerToDoNoticeName', values = {}) {
    const user = api.people.users.find(user => user.phone === phone)!;
    const kind = notices.findIndex(notice => notice[1] === name);
    if (kind < 0) throw new Error(`No such notice: ${name}`);
    const one = { ...create(user, kind, next++, daysAgo(0), values), state: 0 };
    allOf(user).unshift(one);
    deliver(user, `您有一条${one.notification.diplayName}`, JSON.parse(one.notification.properties));
  }

  return { raise, payloads, isApproved: (taskId: string) => approved.has(taskId) };
}

export type MessageCentre = ReturnType<typeof notifications>;

const named = (all: Notification[], name: string) =>
  all.filter(({ notification }) => notification.notificationName === name);

function create(user: User, kind: number, number: number, time: string, values = {}) {
  const [moduleName, name, diplayName, about] = pick(notices, kind);
  // Changes each time the kinds repeat.
  const turn = number + Math.floor(number / notices.length);
  const organisation = user.organisations.length ? pick(user.organisations, turn).organisation : undefined;
  const id = `notice-${number}`;
  const App = {
    tenantId: organisation?.id,
    tenantName: organisation?.name ?? '',
    organizationName: organisation?.name,
    companyId: organisation?.companyOUId,
    companyName: organisation?.name,
    userId: user.id,
    ...about({ number: turn, user, organisation, time }),
    ...values,
  };
  return {
    creationTime: time,
    lastModificationTime: null,
    // Warnings start as read. Some of the tasks start as unread.
    state: turn % 3 === 0 && /^(OA|BPM|HCM)$/.test(moduleName) ? 0 : 1,
    notification: {
      notificationName: name,
      diplayName,
      moduleName,
      properties: JSON.stringify({ WebApp: App, App, id, name, ModuleName: moduleName }),
      severity: 0,
      id,
    },
  };
}

/**
 * Makes one notification of every kind, and ten for the first account. That account's oldest approval is unreadable
 * on purpose.
 */
function seed(user: User) {
  if (!user.id.startsWith('user-')) return [];
  const rounds = user.id === 'user-01' ? 10 : 1;
  const all = Array.from({ length: notices.length * rounds }, (_, number) =>
    create(user, number, number, daysAgo(number / 4)),
  );
  if (!user.organisations.length) return named(all, 'PersonalToDoNoticeName');
  if (rounds > 1) named(all, 'WorkflowApproveCCNotification').at(-1)!.notification.properties = '{"App":';
  return all;
}
