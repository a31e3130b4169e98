/*
 * Registers the routes that list, show, mark, create, change and delete to-dos, all on one book
 * that lives as long as the API does. A request reaches its to-dos through `book.of`, which first
 * takes in what notifications have announced, so a user finds only what they made or have a part
 * in. Lists are then filtered, searched, sorted, turned into rows and paged. What a form sends is
 * checked in full before the book changes, so a refused request leaves it as it was.
 */
import { randomUUID } from 'node:crypto';
import { type Api, type Call, paged, Refusal } from '../Api';
import type { MessageCentre } from '../messages/notifications';
import { daysAgo } from '../moments';
import { colleagues } from '../people/directory';
import type { User } from '../people/people';
import { schedule } from './schedule';
import { executor, newToDo, partOf, sources, statusFor, statusOf, type ToDo } from './ToDo';
import { ToDoBook } from './ToDoBook';

const MAX_TITLE_LENGTH = 50;

/** The lists by their path, and which of the user's to-dos each has. */
const lists: Record<string, (toDo: ToDo, userId: string) => unknown> = {
  'work/my-working': (toDo, userId) => toDo.work && statusFor(toDo, userId) === 0,
  'work/my-overdue': (toDo, userId) => toDo.work && statusFor(toDo, userId) === 2,
  'work/my-finished': (toDo, userId) => toDo.work && statusFor(toDo, userId) === 1,
  'work/my-attention': (toDo, userId) => toDo.work && toDo.followers.has(userId),
  'personal/my-participate': (toDo, userId) => !toDo.work && partOf(toDo, userId),
  'personal/my-start': (toDo, userId) => toDo.creatorId === userId,
  'personal/my-attention': (toDo, userId) => !toDo.work && toDo.followers.has(userId),
};

/** By the members of `UserToDoSortType`: the key, and 1 for the oldest first. */
const orders: Record<string, [key: 'createAt' | 'endAt', direction: number]> = {
  1: ['createAt', -1],
  2: ['createAt', 1],
  3: ['endAt', -1],
  4: ['endAt', 1],
};

/** Work to-dos, personal to-dos and the schedule. They belong to the account, so they need its token. */
export function toDos(api: Api, messages: MessageCentre) {
  // The calendar gets this same book. With one of its own it would miss what is created, changed
  // or deleted here.
  const book = new ToDoBook(messages);
  const get = (path: string, answer: (call: Call) => unknown) =>
    api.get(`/api/user-work/${path}`, answer, 'host');
  const post = (path: string, answer: (call: Call) => unknown) =>
    api.post(`/api/user-work/${path}`, answer, 'host');
  // The path must be a key of `lists`, as the loop and the counts below ensure; another one would
  // throw.
  const listed = (path: string, user: User) => book.of(user).filter(toDo => lists[path]!(toDo, user.id));

  schedule(api, book);
  api.get('/api/common/app-name', () => Object.values(sources));

  // Each key serves as the end of the URL and as the name of its filter, so renaming one moves the
  // route.
  for (const path of Object.keys(lists))
    post(path, ({ session: { user }, body }) =>
      paged(
        searched(listed(path, user), body, user).map(toDo => row(toDo, user)),
        body,
      ),
    );

  post('common/user-task-count', ({ session: { user } }) => ({
    work: {
      myInProgress: listed('work/my-working', user).length,
      myOverdue: listed('work/my-overdue', user).length,
    },
  }));

  get('get-info-by-id', ({ session: { user }, query }) => details(book.find(user, query.id), user));

  // A switch, although it is a GET: `delete` tells whether the user was following, and if not,
  // they are added. A second call undoes the first.
  get('todo-attention', ({ session: { user }, query }) => {
    const { followers } = book.find(user, query.id);
    if (!followers.delete(user.id)) followers.add(user.id);
    return true;
  });

  post('user-task-mark', ({ session: { user }, body }) => {
    // This is the entry inside the to-do itself, so setting `isDone` on it is enough to keep the
    // change. The other executors keep their own state.
    const part = partOf(book.find(user, body.id), user.id);
    if (!part) throw new Refusal(403, '您不是该待办的执行人');
    if (part.isDone) throw new Refusal(403, '该待办已完成');
    part.isDone = true;
    return true;
  });

  // The id stays known to the book, so a deleted to-do is not made again from the seed at the next
  // request.
  get('common/delete-by-id', ({ session: { user }, query }) =>
    book.remove(book.findToChange(user, query.id)),
  );

  post('personal/create', ({ session: { user }, body }) => {
    const toDo = newToDo({
      id: randomUUID(),
      creatorId: user.id,
      createAt: daysAgo(0),
      ...entryOf(body, user),
    });
    book.add(toDo);
    const { id, title, startedAt, endAt, degreeType } = toDo;
    // The notification carries the id that is already in the book. When the receiver's to-dos are
    // gathered, the copy made from it is dropped, and everyone works on the same object.
    for (const other of api.people.users)
      if (other !== user && partOf(toDo, other.id))
        messages.raise(other.phone, 'PersonalToDoNoticeName', { id, title, startedAt, endAt, degreeType });
    return { id };
  });

  post('personal/update', ({ session: { user }, query, body }) => {
    const toDo = book.findToChange(user, query.id);
    // `entryOf` throws before anything is assigned. It returns no id, creator, creation time,
    // followers or work, so these survive the update.
    Object.assign(toDo, entryOf(body, user, toDo));
    return { id: toDo.id };
  });
}

function searched(
  all: ToDo[],
  { source, title, startAt, endAt, sortType, taskExecutorType }: Call['body'],
  user: User,
) {
  const order = orders[sortType];
  // Also refuses a missing `sortType`, so every search must name an order.
  if (!order) throw new Refusal(400, '排序方式无效');
  const [key, direction] = order;
  // Both bounds apply to the end of a to-do and include the bound itself. Status 0 is a real
  // choice, so `taskExecutorType` is compared with undefined instead of being tested for truth.
  return all
    .filter(
      toDo =>
        (!source || toDo.work?.source === source) &&
        toDo.title.includes(title ?? '') &&
        (!startAt || toDo.endAt >= startAt.slice(0, 19)) &&
        (!endAt || toDo.endAt <= endAt.slice(0, 19)) &&
        (taskExecutorType === undefined || statusFor(toDo, user.id) === Number(taskExecutorType)),
    )
    .sort((one, other) => direction * one[key].localeCompare(other[key]));
}

/** Checks what the form has sent. Executors who stay keep their state. */
function entryOf(body: Call['body'], user: User, old?: ToDo) {
  const { title, description, isSynchronizeDate, isWarming, warmingTime, attachments } = body;
  // Keeps "2026-05-01T09:00:00" and cuts off fractions and zone, so that times compare as text. A
  // missing time becomes empty: no start is refused below, and so is no end, since it sorts before
  // any start.
  const [startedAt = '', endAt = ''] = [body.startedAt, body.endAt].map(time =>
    String(time ?? '').slice(0, 19),
  );
  if (!title || title.length > MAX_TITLE_LENGTH)
    throw new Refusal(400, `标题不能为空，且不能超过${MAX_TITLE_LENGTH}个字`);
  if (!startedAt || endAt < startedAt) throw new Refusal(400, '结束时间不能早于开始时间');
  if (!/^[0-3]$/.test(body.degreeType)) throw new Refusal(400, '重要程度无效');
  if (!body.executors?.length) throw new Refusal(400, '请选择执行人');

  // Only the user and the colleagues in their organisations may become executors; any other id is
  // refused.
  const known = [user, ...user.organisations.flatMap(({ organisation }) => colleagues(organisation))];
  const executors = (body.executors as string[]).map(id => {
    const person = known.find(one => one.id === id);
    if (!person) throw new Refusal(403, '执行人不存在');
    return (old && partOf(old, id)) ?? executor(person);
  });
  return {
    title,
    description,
    degreeType: Number(body.degreeType),
    startedAt,
    endAt,
    isSynchronizeDate,
    isWarming,
    warmingTime,
    attachments,
    executors,
  };
}

const common = (toDo: ToDo, user: User) => ({
  id: toDo.id,
  title: toDo.title,
  description: toDo.description,
  degreeType: toDo.degreeType,
  createAt: toDo.createAt,
  isCollection: toDo.followers.has(user.id),
  executors: toDo.executors.map(({ userId, userName, isDone }) => ({
    userId,
    userName,
    executorStatus: statusOf(toDo, isDone),
  })),
});

function row(toDo: ToDo, user: User) {
  // Personal to-dos have no `work` and get type 0. With an organisation the type is 1, and with
  // business data as well it is 3, so attendance gives 1 and an approval 3.
  const { organisation, businessData = null } = toDo.work ?? {};
  return {
    ...common(toDo, user),
    tenantId: organisation?.id ?? null,
    tenantName: organisation?.name ?? null,
    type: businessData ? 3 : organisation ? 1 : 0,
    businessData,
  };
}

/**
 * `isEditOrDelete` follows the same rule as `findToChange`, so the two must change together. A
 * file that has an id of its own keeps it, as its fields are spread after the blob name.
 */
const details = (toDo: ToDo, user: User) => ({
  ...common(toDo, user),
  startedAt: toDo.startedAt,
  endAt: toDo.endAt,
  isSynchronizeDate: toDo.isSynchronizeDate,
  isWarming: toDo.isWarming,
  warmingTime: toDo.warmingTime,
  warmingType: 0,
  isEditOrDelete: toDo.creatorId === user.id,
  attachments: toDo.attachments.map(file => ({ id: file.blobName, ...file })),
});
