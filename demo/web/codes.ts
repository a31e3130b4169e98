/*
 * Builds a page of QR codes for trying the app's scanner as a given user in a given organisation.
 * `codes` puts together two lists, codes that should work and codes that should be refused, and
 * `cards` turns each entry into a picture with its description and its text. The entries take
 * their ids from the same demo data that the other modules export, such as notices, machines and
 * people.
 */
import { randomUUID } from 'node:crypto';
import { html, raw } from 'hono/html';
import { idCardOf } from '../auth/userRecord';
import { unused } from '../machines/catalogue';
import { hardFaceOf } from '../machines/MachinePark';
import { notices } from '../messages/notices';
import type { User } from '../people/people';
import { qrPicture } from '../scan/qr';

/**
 * An object is encoded as JSON, while a string goes into the picture unchanged. That allows for
 * bare device numbers and for content that is no JSON at all.
 */
type Code = [about: string, content: object | string];

/** Every kind of code that the app can scan, for one user in one organisation. `api` is the back end's address. */
export function codes(user: User, tenantId: string, api: string) {
  // A notification's id is its position in `notices`, so reordering that list changes the codes. A
  // name that isn't in it gives index -1 and thus `notice--1`, without an error.
  const notice = (name: string) => `notice-${notices.findIndex(notice => notice[1] === name)}`;
  // Entries that spread this and then repeat a key override it: a colleague's code replaces
  // `userId` but keeps `loginUserId` as the user who scans.
  const own = { tenantId, userId: user.id, loginUserId: user.id };
  // The organisation's number is part of its colleagues' ids, so number 2 gives `person-2-1`. It
  // falls back to 0 if the user does not belong to `tenantId`.
  const number =
    user.organisations.find(({ organisation }) => organisation.id === tenantId)?.organisation.number ?? 0;

  // These have to fit the given user and organisation. The desktop sign-in gets a new UUID at each
  // call, so reloading the page gives another code.
  const good: Code[] = [
    ['Sign in on a desktop, once', { code: 100, message: `${api}api/account/desktop-login/${randomUUID()}` }],
    ...[
      'Interview',
      'AttendanceConfirmNotification',
      'SalaryConfirmNotification',
      'WorkflowApproveNotification',
      'WorkflowApproveCCNotification',
      'WorkflowApproveCommentNotification',
      'WorkflowApproveWarmingNotification',
      'PersonalToDoNoticeName',
      'WorkerToDoNoticeName',
    ].map((name): Code => [`Notification: ${name}`, { code: 101, message: notice(name), tenantId }]),
    ['To-do with an approval', { code: 102, message: `todo-${notice('WorkerToDoNoticeName')}`, tenantId }],
    ['To-do without one', { code: 102, message: `todo-${notice('PersonalToDoNoticeName')}`, tenantId }],
    ['Invitation to 佛山铭泰铝业有限公司', { code: 201, message: 'tenant-mingtai' }],
    ['Onboarding', { code: 202, qrCodeId: 'induction', tenantId, companyLogo: 'sample-logo.svg' }],
    ['Attendance machines', { code: 203, ...own }],
    ['One attendance machine', { code: 204, ...own, attendanceMachineId: 'machine-1' }],
    ['Face features of a colleague', { code: 205, ...own, userId: `person-${number}-1` }],
    ['A colleague whose first three photos are refused', { code: 205, ...own, userId: hardFaceOf(number) }],
    ['Face features of all', { code: 206, ...own }],
    ...unused.map(
      ({ name, deviceNo }): Code => [`A new machine, to scan under 新增考勤机: ${name}`, deviceNo],
    ),
    [
      'Onboarding form',
      {
        code: 207,
        qrCodeId: 'induction',
        tenantId,
        idCardNo: idCardOf(user),
        inductionManageId: 'induction-1',
      },
    ],
  ];
  // Most entries differ from a good one in a single point, such as a missing `tenantId`, another
  // user's id or a foreign address. Some values contain `../`, `&`, `?` or `#`, which would alter
  // a request if they were put into its address unescaped.
  const bad: Code[] = [
    ['No JSON', 'https://www.vuda.example/'],
    ['A code that nobody knows', { code: 999, message: 'x' }],
    ['Sign-in at a foreign address', { code: 100, message: 'https://collector.example/confirm' }],
    ['Sign-in at a script', { code: 100, message: 'javascript:alert(document.cookie)' }],
    ['Notification of a kind without a page', { code: 101, message: notice('StopTenant'), tenantId }],
    ['Notification that is gone', { code: 101, message: 'notice-gone', tenantId }],
    ['Notification without organisation', { code: 101, message: notice('Interview') }],
    [
      'To-do whose organisation is another request',
      {
        code: 102,
        message: `todo-${notice('PersonalToDoNoticeName')}`,
        tenantId: '../../../account/logout?',
      },
    ],
    ['Invitation to an unknown organisation', { code: 201, message: '../account/logout' }],
    ['Onboarding that ran out', { code: 202, qrCodeId: 'old&tenantId=other#', tenantId }],
    ['Onboarding without organisation', { code: 202, qrCodeId: 'induction' }],
    ['Machines of another user', { code: 203, ...own, userId: 'user-99' }],
    ['Machines of another organisation', { code: 203, ...own, tenantId: 'tenant-other' }],
    [
      'Onboarding form of somebody else',
      { code: 207, qrCodeId: 'induction', tenantId, idCardNo: '110101199003070000' },
    ],
  ];
  return html`
<h1>Codes for ${user.name} in ${tenantId}</h1>
<p><a href="/">All accounts</a></p>
<h2>Good ones</h2>${cards(good)}
<h2>To be refused</h2>${cards(bad)}`;
}

/**
 * `codes` may use this constant although it is defined further down, as long as nobody calls
 * `codes` before the module has finished loading.
 */
const cards = (codes: Code[]) =>
  codes.map(([about, content]) => {
    // The same text is drawn and printed, so the page shows exactly what a scan yields. `raw`
    // keeps the picture's markup from being escaped, while description and text go through the
    // escaping of `html`.
    const text = typeof content === 'string' ? content : JSON.stringify(content);
    return html`<section style="display:flex; flex-wrap:wrap; gap:0 16px; align-items:center">
      <div style="flex:0 0 220px">${raw(qrPicture(text))}</div>
      <div style="flex:1 1 220px; overflow-wrap:anywhere"><b>${about}</b><br><small>${text}</small></div>
    </section>`;
  });
