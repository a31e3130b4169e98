import { errorBody, Refusal, type Session } from '../../Api';
import { textOf } from '../../common/enums';
import { daysAgo } from '../../moments';
import { idOfUnit } from '../../people/directory';
import { MANAGER, type Person } from '../../people/people';

/** The caller as a member of the staff. */
export function personOf({ organisation, userId }: Session): Person {
  const person = organisation?.staff.find(({ id }) => id === userId);
  if (!person) throw new Refusal(403, '您不在该组织中');
  return person;
}

/** Who is in charge of a row. The server names the department under two pairs of keys. */
export function inChargeOf(person: Person | null) {
  const [id, name] = person ? [idOfUnit(person.department), person.department] : [null, null];
  return {
    masterUserId: person?.id ?? null,
    masterUserName: person?.name ?? null,
    ouId: id,
    ouName: name,
    departmentId: id,
    departmentName: name,
  };
}

/** The keys that every row has. At first, its author is in charge of it. */
export const madeBy = (person: Person, creationTime = daysAgo(0)) => ({
  creatorId: person.id,
  createUserName: person.name,
  creationTime,
  ...inChargeOf(person),
});
export type Owned = ReturnType<typeof madeBy>;

/** What an edit never changes: who made the row, and who is in charge of it. */
export function ownerOf(row: Owned) {
  const keys = [
    'creatorId',
    'createUserName',
    'creationTime',
    ...Object.keys(inChargeOf(null)),
  ] as (keyof Owned)[];
  return Object.fromEntries(keys.map(key => [key, row[key]])) as Owned;
}

/** A manager sees the whole company. All others see only their own rows. */
export const seesAll = (session: Session) => personOf(session).post === MANAGER;

export const visibleTo = <Row extends Owned>(session: Session, rows: readonly Row[]) =>
  seesAll(session) ? [...rows] : rows.filter(row => row.masterUserId === session.userId);

interface Scope {
  allCompany?: boolean | null;
  departmentIds?: string[] | null;
  userIds?: string[] | null;
}

/** The rows of the people that a request of the statistics asks for. */
export const inScope = <Row extends Owned>(session: Session, rows: readonly Row[], scope: Scope) =>
  visibleTo(session, rows).filter(
    ({ ouId, masterUserId }) =>
      scope.allCompany ||
      scope.departmentIds?.includes(ouId ?? '') ||
      scope.userIds?.includes(masterUserId ?? ''),
  );

/** Whether a time lies in a period. Each end may be missing, a date or a time. Both ends count. */
export function isInPeriod(time: string | null, start?: string | null, end?: string | null) {
  if (!time) return !start && !end;
  const [from, to] = [start, end].map(one => one?.replace(' ', 'T').slice(0, 19));
  return (!from || time >= from) && (!to || time.slice(0, to.length) <= to);
}

/** The text of each code: `textsOf(order, { orderStatus: 'CRM.Orders.OrderStatus' })` gives `orderStatusText`. */
export const textsOf = <Key extends string>(
  row: Record<NoInfer<Key>, number | null>,
  lists: Record<Key, string>,
) =>
  Object.fromEntries(
    (Object.keys(lists) as Key[]).map(key => [`${key}Text`, textOf(lists[key], row[key] ?? Number.NaN)]),
  ) as Record<`${Key}Text`, string | null>;

/** A refusal whose code tells the client what to do next. */
export const refusalWithCode = (code: string, message: string) =>
  new Refusal(403, message, { error: { ...errorBody(message).error, code } });

/** Refuses with code "2" if one of the other rows has this number. */
export function checkNumberIsFree<Row>(others: readonly Row[], key: keyof Row, number: string) {
  if (others.some(row => row[key] === number)) throw refusalWithCode('2', `编号${number}已存在`);
}

export const toCents = (amount: number) => Math.round(Number((amount * 100).toFixed(4))) / 100;
export const sumOf = <Row>(rows: readonly Row[], amountOf: (row: Row) => number) =>
  toCents(rows.reduce((sum, row) => sum + amountOf(row), 0));

/** A key that is empty in a new row. */
export const none = <Value = string>() => null as Value | null;

/** Texts that are empty in a new row. */
export const emptyTexts = <Key extends string>(...keys: Key[]) =>
  Object.fromEntries(keys.map(key => [key, null])) as Record<Key, string | null>;

export const emptyNumbers = <Key extends string>(...keys: Key[]) =>
  emptyTexts(...keys) as unknown as Record<Key, number | null>;
