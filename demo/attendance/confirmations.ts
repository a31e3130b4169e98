/*
 * Serves the monthly sheets on which a user confirms attendance and salary or asks for a review.
 * Each list of sheets is seeded on first use and then kept in memory, so a look or an answer
 * changes the same objects that later requests read. Both subjects share `look` and `answer`, and
 * their routes add only what differs. An open sheet can be answered once, after which it is
 * confirmed or in review. The attendance figures are worked out from the AttendanceBook at each
 * request, while the salary is fixed.
 */
import { type Api, paged, Refusal, type Session } from '../Api';
import { monthsAgo } from '../moments';
import { rowOf } from '../rows';
import { attendanceBook, type Side } from './AttendanceBook';
import { decimal, type Figure, figures, totalOf, withDecimals } from './figures';

const [OPEN, CONFIRMED, IN_REVIEW] = [0, 1, 2];
const stateTexts = ['待确认', '已确认', '复核中'];
const MONTHS_WITH_SHEETS = 14;

type Subject = '考勤' | '薪资';

/** The last two months are open and the fourth is in review. All others are confirmed. */
const seed = () =>
  Array.from({ length: MONTHS_WITH_SHEETS }, (_, index) => {
    // Index 0 is the latest month that has a sheet. A sheet is sent on the first of the following
    // month, so the one for 2026-05 has `sentAt` 2026-06-01.
    const [month, next] = [monthsAgo(index + 1), monthsAgo(index)];
    const state = index < 2 ? OPEN : index === 3 ? IN_REVIEW : CONFIRMED;
    // Holds for indexes 4, 7, 10 and 13; index 1 also fits the remainder but is still open. These
    // sheets were confirmed on the eighth without ever being looked at.
    const isAutomatic = state === CONFIRMED && index % 3 === 1;
    return {
      id: `confirmation-${month}`,
      month,
      state,
      isAutomatic,
      sentAt: `${next}-01T00:00:00`,
      lookedAt: state === OPEN || isAutomatic ? null : `${next}-02T12:06:41`,
      confirmedAt: state !== CONFIRMED ? null : isAutomatic ? `${next}-08T00:00:00` : `${next}-02T12:08:15`,
    };
  });
type Sheet = ReturnType<typeof seed>[number];

const titleOf = ({ month }: Sheet, subject: Subject) => `${month.replace('-', '年')}月${subject}`;

/** The monthly sheets of attendance and salary. Each user has their own in each organisation. */
export function confirmations(api: Api) {
  const book = attendanceBook(api);
  const everybody = new Map<string, Sheet[]>();

  function sheetsOf({ tenantId, userId }: Session, subject: Subject) {
    // The subject is part of the key, so confirming the attendance of a month leaves its salary
    // sheet open.
    const key = `${tenantId} ${userId} ${subject}`;
    if (!everybody.has(key)) everybody.set(key, seed());
    return everybody.get(key)!;
  }

  /** Notes that the user has seen the sheet. `head` is what both kinds of sheet say. */
  function look(session: Session, subject: Subject, id: string | undefined) {
    const sheet = rowOf(sheetsOf(session, subject), id);
    const person = rowOf(session.organisation!.staff, session.userId);
    // Keeps the time of the first look. Sheets that are no longer open are left alone, so one
    // confirmed automatically still shows that nobody looked.
    if (sheet.state === OPEN) sheet.lookedAt ??= book.now();
    const head = {
      id,
      title: titleOf(sheet, subject),
      userId: person.id,
      userName: person.name,
      workNo: `HJ${person.id.slice(-2).padStart(4, '0')}`,
      departName: person.department,
      phoneNo: person.phone,
      isWorming: true,
      warmingText: `如对${subject}有疑问，请申请复核，${session.organisation!.name}人力资源部会与您联系。`,
      isAutoConfirm: true,
      autoConfirmText: sheet.state === IN_REVIEW ? '已申请复核，请等待处理' : '逾期未确认的，系统将自动确认',
      isConfirm: sheet.state,
      isConfirmText: stateTexts[sheet.state],
      lookTime: sheet.lookedAt,
      confirmTime: sheet.confirmedAt,
      confirmType: sheet.confirmedAt && (sheet.isAutomatic ? '自动确认' : '手动确认'),
    };
    return { head, month: sheet.month };
  }

  function answer(session: Session, subject: Subject, id: string, isCorrect: boolean) {
    const sheet = rowOf(sheetsOf(session, subject), id);
    // Guards against a second answer, which would otherwise overwrite the state and the time of
    // confirmation.
    if (sheet.state !== OPEN)
      throw new Refusal(403, `该月${subject}${stateTexts[sheet.state]}，请勿重复提交`);
    sheet.state = isCorrect ? CONFIRMED : IN_REVIEW;
    // A sheet sent to review keeps null here, so its `confirmType` is null as well.
    if (isCorrect) sheet.confirmedAt = book.now();
    return true;
  }

  api.post(
    '/api/attendance-client/confirm/get-all-by-userId',
    ({ session, body }) => {
      if (body.userId !== session.userId) throw new Refusal(403, '只能查看本人的考勤确认');
      const rows = sheetsOf(session, '考勤').map(sheet => ({
        id: sheet.id,
        userId: session.userId,
        userName: session.user.name,
        title: titleOf(sheet, '考勤'),
        dateMonth: `${sheet.month}-01T00:00:00`,
        dateMonthString: sheet.month,
        autoConfirm: sheet.isAutomatic,
        isConfirm: sheet.state,
        isConfirmText: stateTexts[sheet.state],
        confirmDateTime: sheet.confirmedAt,
        createDateTime: sheet.sentAt,
      }));
      return paged(rows, body);
    },
    'tenant',
  );

  api.post(
    '/api/attendance-client/confirm/get-info-by-id',
    ({ session, body }) => {
      // Opening the details is what counts as looking; the list above leaves `lookedAt` as it is.
      const { head, month } = look(session, '考勤', body.id);
      const days = book.month(session.organisation!, session.userId, month);
      const total = (figure: Figure) => totalOf(figure, days, book);
      // Counts days on which just this side is missing. A day with neither clock-in is an absence
      // and would otherwise add to both counts.
      const missed = (side: Side) =>
        days.filter(day => book.typeOf(day, side) === 'missed' && !book.isAbsent(day)).length;
      // `dutyDays` takes in every day with a shift, also those of leave or a trip. Overtime is
      // divided by 8 to turn hours into days, so 2 hours become 0.25.
      return withDecimals({
        ...head,
        dutyDays: decimal(days.filter(({ shift }) => shift).length),
        actualDays: decimal(total(figures.workDays)),
        tripDays: decimal(total(figures.outTrip)),
        overTime: decimal(total(figures.overTime) / 8, 3),
        absenteeismDays: decimal(total(figures.absenteeismCount)),
        lateCount: total(figures.lateCount),
        earlyCount: total(figures.earlyCount),
        onWorkCardCount: missed('on'),
        offWorkCardCount: missed('off'),
        options: [
          { title: '事假（小时）', value: total(figures.leaveTime) },
          { title: '外出（小时）', value: total(figures.outWork) },
        ],
      });
    },
    'tenant',
  );
  // The flag arrives as text: 'true' confirms, and any other value asks for a review.
  api.post(
    '/api/attendance-client/confirm/user-confirm',
    ({ session, body }) => answer(session, '考勤', body.id, body.isConfirm === 'true'),
    'tenant',
  );

  // The two sums are those that the notification names.
  const pay = {
    基本工资: decimal(6500),
    岗位津贴: 1200,
    绩效奖金: decimal(1500),
    加班工资: 660.5,
    应发合计: 9860.5,
    社会保险: -1035.3,
    住房公积金: decimal(-620),
    个人所得税: -81.8,
    实发合计: '8123.40',
  };
  // Shows the same pay for each month. The sums are written out, not calculated: 9860.5 less
  // 1035.3, 620 and 81.8 is 8123.40, so a changed item needs new sums.
  api.get(
    '/api/salary/confirm/get-detail-by-id',
    ({ session, query }) =>
      withDecimals({
        ...look(session, '薪资', query.id).head,
        items: Object.entries(pay).map(([name, value], index) => ({ index, name, value })),
      }),
    'tenant',
  );
  api.post(
    '/api/salary/confirm/user-confirm',
    ({ session, body }) => answer(session, '薪资', body.id, true),
    'tenant',
  );
  api.post(
    '/api/salary/confirm/user-applyreview',
    ({ session, body }) => answer(session, '薪资', body.id, false),
    'tenant',
  );
}
