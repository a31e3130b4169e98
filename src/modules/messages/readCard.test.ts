/*
 * Checks how a raw notification becomes a card. The helpers build one list item whose payload is
 * JSON text, and `readCard` turns it into a company and labelled rows. The first table looks at a
 * single row for each case, the second test runs the demo notices through the same path to find
 * rows without a value, and the last table holds input that must give no card at all.
 */
import { expect, test } from 'vitest';
import { notices } from '../../../demo/messages/notices';
import { people } from '../../../demo/people/people';
import { readCard } from './readCard';

/**
 * In UTC. The cases below expect it as 08:30:00, eight hours later, which is how the card shows
 * it.
 */
const time = '2026-05-01T00:30:00Z';

/**
 * `more` is spread last, so a case can replace the module name or the payload text.
 */
const item = (notificationName: string, App: unknown, more: object = {}) => ({
  creationTime: time,
  state: 0,
  notification: {
    id: 'n1',
    moduleName: 'OA',
    notificationName,
    diplayName: '通知',
    properties: JSON.stringify({ App }),
    ...more,
  },
});

/**
 * The three times are required by the to-do record; without them there is no card.
 */
const toDo = { title: '点检', startedAt: time, endAt: time, creationTime: time, tenantName: '恒精' };

// `degreeType` counts from 0 through four names: 3 gives the last one, while 4 lies past the end
// and gives an empty text. A balance of 0 must still show as "0".
test.each<[kind: string, app: object, company: string, label: string, value: string | undefined]>([
  ['WorkerToDoNoticeName', { ...toDo, degreeType: 3 }, '恒精', '重要程度', '重要且紧急'],
  ['PersonalToDoNoticeName', { ...toDo, degreeType: 4 }, '', '重要程度', ''],
  ['PersonalToDoNoticeName', toDo, '', '开始时间', '2026-05-01 08:30:00'],
  ['Interview', { interviewTime: time, companyName: '海锐' }, '海锐', '面试地点', '--'],
  ['ForceShutdownTenant', { organizationName: '恒精', endDate: '2026/5/1' }, '恒精', '停机时间', '2026/5/1'],
  ['StopTenant', { organizationName: '恒精', notifyTime: time }, '恒精', '停机时间', '2026-05-01 08:30:00'],
  ['TenantSmsWarning', { usableSmsCount: 0 }, '', '短信余额', '0'],
  ['TimeOutWarningNotification', { tenantName: '恒精' }, '恒精', '单据编号', ''],
  ['CRMVisitRecordNotification', { businessData: { customerName: '新锐' } }, '', '所属客户', '新锐'],
])('%s %o', (kind, app, company, label, value) => {
  const card = readCard(item(kind, app), 'OA')!;
  expect(card.company).toBe(company);
  // A label that is not on the card gives undefined, which differs from the empty text of a row
  // without a value.
  expect(Object.fromEntries(card.rows)[label]).toBe(value);
});

test('the rows of every kind that the server sends have a value', () => {
  const { users, organisations } = people();
  const occasion = { number: 1, user: users[0]!, organisation: organisations[0]!, time };
  const common = { tenantName: '恒精', organizationName: '恒精', companyName: '恒精' };
  const empty = notices.flatMap(([, kind, , about]) => {
    const rows = readCard(item(kind, { ...common, ...about(occasion) }), 'OA')?.rows ?? [['no card', '']];
    return rows.flatMap(([label, value]) => (value ? [] : `${kind}: ${label}`));
  });
  expect(empty).toEqual(['AttendanceMachineOnline: 备注', 'AttendanceMachineOffline: 备注']);
});

// `toString` is inherited by plain objects, so this case fails if kinds are looked up without
// regard to inherited keys.
test.each<[string, unknown]>([
  ['another module', item('StopTenant', {}, { moduleName: 'HCM' })],
  ['an unknown kind', item('Lottery', {})],
  ['a kind that every object knows', item('toString', {})],
  ['a payload that is cut off', item('StopTenant', {}, { properties: '{"App":' })],
  ['no payload', item('StopTenant', {}, { properties: null })],
  ['a to-do without its times', item('WorkerToDoNoticeName', { title: '点检' })],
  ['no notification', { creationTime: time, state: 0 }],
  ['nothing', null],
])('there is no card for %s', (_, json) => {
  expect(readCard(json, 'OA')).toBeUndefined();
});
