/*
 * Answers the attendance statistics over HTTP: the units of a team, one person's day or month, and
 * a team's day or month. The endpoints are registered for tenant sessions and share one attendance
 * book. A request for figures first passes `personAsked` or `membersAsked`, which refuse people
 * the session may not see. Then the book gives the work days, and the figures turn them into
 * numbers and texts. `personFigures` and `teamFigures` fix which figures an answer holds and in
 * what order.
 */
import { type Api, type Call, Refusal, type Session } from '../Api';
import { departmentId, MANAGER, type Person } from '../people/people';
import { rowOf } from '../rows';
import { attendanceBook, recordTypes, type Side, type WorkDay } from './AttendanceBook';
import { decimal, type Figure, figures, totalOf, withDecimals } from './figures';
import { groupOf, networks } from './groups';

const WHOLE_TEAM = 'unit-manufacturing';
const approvalNames = { leave: '请假', trip: '出差', outing: '外出', overtime: '加班', madeUp: '补卡' };
const exceptions = [figures.lateCount, figures.earlyCount, figures.lostCardCount, figures.absenteeismCount];

/**
 * Keeps the order in which `figures` declares its keys. The detail answers send the position in
 * the list as a type number, so leaving out or moving a figure renumbers those after it: `outWork`
 * is 9 for a person, 8 for a team's day and 7 for a team's month.
 */
const without = (...keys: (keyof typeof figures)[]): [string, Figure][] =>
  Object.entries(figures).filter(([key]) => !(keys as string[]).includes(key));
const personFigures = without('userNotScheduleCount');
const teamFigures = {
  day: without('workDays', 'restDays'),
  month: without('workDays', 'restDays', 'userNotScheduleCount'),
};

/** The statistics of a person and of a manager's team, worked out from the clock records. */
export function statistics(api: Api) {
  const book = attendanceBook(api);
  const post = (name: string, handler: (call: Call) => unknown) =>
    api.post(`/api/user/app/${name}`, handler, 'tenant');

  // Anyone without the manager's post gets an empty team, which the callers turn into a 403 or an
  // empty list.
  const teamOf = ({ organisation, userId }: Session) =>
    rowOf(organisation!.staff, userId).post === MANAGER ? book.team(organisation!) : [];

  /** One day, or the days of its month. Days that have not come yet count for nothing. */
  function daysOf({ organisation }: Session, personId: string, date: unknown, period: 'day' | 'month') {
    // Only the start has to match, so a timestamp such as 2024-05-17T08:00:00 also passes and is
    // cut to 2024-05-17.
    if (!/^\d{4}-\d\d-\d\d/.test(String(date))) throw new Refusal(400, '日期格式不正确');
    const day = String(date).slice(0, 10);
    return book
      .month(organisation!, personId, day.slice(0, 7))
      .filter(one => one.date <= book.today() && (period === 'month' || one.date === day));
  }

  // The check comes before the row is looked up, so an id outside the team is answered with 403.
  function personAsked({ session, body: { userId } }: Call) {
    if (userId !== session.userId && !teamOf(session).some(({ id }) => id === userId))
      throw new Refusal(403, '无权查看该员工的考勤');
    return rowOf(session.organisation!.staff, userId);
  }
  const totalText = (figure: Figure, days: WorkDay[]) => `${totalOf(figure, days, book)}${figure.unit}`;

  api.get(
    '/api/hr/organization-units/user-master-organization-list',
    ({ session }) => {
      const team = teamOf(session);
      const unit = (id: string, name: string, parentId: string, members: Person[]) => ({
        organizationUnitId: id,
        organizationUnitName: name,
        parentId,
        memberCount: members.length,
        code: parentId === WHOLE_TEAM ? `00001.00001.0000${id.at(-1)}` : '00001.00001',
      });
      // The set leaves one unit per department, in the order in which the team first names it. An
      // id that ends in 2 gets the code 00001.00001.00002.
      const childrens = [...new Set(team.map(({ department }) => department))].map(name =>
        unit(
          departmentId(name),
          name,
          WHOLE_TEAM,
          team.filter(({ department }) => department === name),
        ),
      );
      return team.length
        ? [{ ...unit(WHOLE_TEAM, '制造中心', session.organisation!.companyOUId, team), childrens }]
        : [];
    },
    'tenant',
  );

  // An empty array stands for no record, so that `flat` in the day's answer drops that side.
  function clockRecord(day: WorkDay, side: Side) {
    const type = book.typeOf(day, side);
    if (!type || type === 'waiting') return [];
    const punch = day[side];
    const network = networks.find(({ macAddress }) => macAddress === punch?.address.toLowerCase());
    const { value, text } = recordTypes[type];
    // A type without a punch still gives a record, with null for what the punch would tell. The
    // comment leaves out zero minutes and an empty remark.
    return {
      sheetTime: day.shift ? `${day.date}T${day.shift[side === 'on' ? 'start' : 'end']}:00+08:00` : null,
      clockTime: punch ? `${punch.time}+08:00` : null,
      isWorker: side === 'on',
      isClock: !!punch,
      recordType: value,
      recordTypeText: text,
      exceptionComment: [punch?.minutes && `${text}${punch.minutes}分钟`, punch?.remark]
        .filter(Boolean)
        .join('，'),
      clockAddress: punch?.address ?? null,
      addressLatitude: punch?.coordinates ?? null,
      clockMethods: punch?.method ?? null,
      clockSqName: network?.title ?? null,
      clockSqMac: network?.macAddress ?? null,
    };
  }

  post('day', call => {
    const day = book.day(call.session.organisation!, personAsked(call).id, call.body.clockDate);
    const { date, state, shift, on, off, approval } = day;
    // With punches at 08:30 and 17:30 the working time is 9 hours less the 1-hour break, so the
    // text tells 2 punches and 8 hours. With a single punch it tells 0 hours.
    return {
      title: date,
      sheetName: shift ? `${shift.name} ${shift.start}-${shift.end}` : state === 'rest' ? '休息' : '未排班',
      clockInfo: book.isAbsent(day)
        ? '旷工'
        : `打卡${[on, off].filter(Boolean).length}次，工时${totalText(figures.averageWorkTime, [day])}`,
      isWorkflow: !!approval,
      isReset: state === 'rest',
      recordList: [clockRecord(day, 'on'), clockRecord(day, 'off')].flat(),
      workflowDtos: approval && [
        {
          id: approval.instanceId,
          instanceId: approval.instanceId,
          workflowName: `${approvalNames[approval.kind]}申请`,
          workflowStatus: 2,
          workflowStatusText: '已通过',
        },
      ],
    };
  });

  post('month', call => {
    const { session, body } = call;
    const { id, name, department } = personAsked(call);
    // Takes the month straight from the book, without the cut at today that `daysOf` makes.
    return {
      userId: id,
      userName: name,
      orgId: departmentId(department),
      orgName: department,
      groupId: groupOf(session.organisation!, id)?.id ?? null,
      dateTimeMonth: body.clockDate.slice(0, 7),
      userClockRecords: book.month(session.organisation!, id, body.clockDate.slice(0, 7)).map(day => ({
        date: `${day.date}T00:00:00`,
        isReset: day.state === 'rest',
        isAbnormal: exceptions.some(({ amount }) => amount(day, book)),
        isChange: !!day.approval,
        isClock: !!(day.on || day.off),
      })),
    };
  });

  // The field is called month but needs a full date, such as 2024-05-01, since `daysOf` checks for
  // one.
  const monthAsked = (call: Call) => daysOf(call.session, personAsked(call).id, call.body.month, 'month');

  post('month-average', call => {
    const days = monthAsked(call);
    // The later `averageWorkTime` replaces the plain number from the spread. The mark makes an
    // average of 8 go out as 8.0.
    return withDecimals({
      userId: call.body.userId,
      monthString: call.body.month.slice(0, 7),
      ...Object.fromEntries(personFigures.map(([key, figure]) => [key, totalOf(figure, days, book)])),
      averageWorkTime: decimal(totalOf(figures.averageWorkTime, days, book)),
    });
  });

  post('month-average-info', call => {
    const days = monthAsked(call);
    return personFigures.map(([, figure], index) => ({
      attendanceAverageType: index,
      attendanceAverageTypeString: figure.name,
      total: totalText(figure, days),
      items: days
        .filter(day => figure.amount(day, book))
        .map(day => ({
          date: `${day.date}T00:00:00`,
          dateString: day.date,
          count: figure.amount(day, book),
          countString: totalText(figure, [day]),
        })),
    }));
  });

  for (const period of ['day', 'month'] as const) {
    // An unknown department and a session without a team both end with no members, and so with
    // 403. The date is checked only after that.
    function membersAsked({ session, body: { departId, date } }: Call) {
      const members = teamOf(session).filter(({ department }) =>
        [WHOLE_TEAM, departmentId(department)].includes(departId),
      );
      if (!members.length) throw new Refusal(403, '无权查看该部门的考勤');
      return members.map(person => ({ person, days: daysOf(session, person.id, date, period) }));
    }

    // A team's figures count people, not times or hours.
    post(`team-${period}-average`, call => {
      const members = membersAsked(call);
      // Someone who was late on three days of the month counts once.
      const count = (isCounted: (day: WorkDay) => unknown) =>
        members.filter(({ days }) => days.some(isCounted)).length;
      // The working time is the exception: it pools the days of all members. With two days of 8
      // hours for one person and one of 5 for another it is 21 / 3 = 7.0, not 6.5, the mean of
      // their averages.
      return withDecimals({
        ...(period === 'month'
          ? { month: call.body.date.slice(0, 7) }
          : {
              date: `${call.body.date.slice(0, 10)}T00:00:00`,
              clockUserCount: count(({ on, off }) => on || off),
              userScheduleCount: count(({ shift }) => shift),
            }),
        ...Object.fromEntries(
          teamFigures[period].map(([key, { amount }]) => [key, count(day => amount(day, book))]),
        ),
        averageWorkTime: decimal(
          totalOf(
            figures.averageWorkTime,
            members.flatMap(({ days }) => days),
            book,
          ),
        ),
      });
    });

    post(`team-${period}-average-info`, call => {
      const members = membersAsked(call);
      // Unlike the counts above, each text tells the person's own total in the unit of the figure.
      // People whose total is 0 are left out.
      return teamFigures[period].map(([, figure], index) => ({
        attendanceAverageType: index,
        typeString: figure.name,
        users: members
          .filter(({ days }) => totalOf(figure, days, book))
          .map(({ person, days }) => ({
            userId: person.id,
            departName: person.department,
            userDisplayName: person.name,
            totalString: totalText(figure, days),
          })),
      }));
    });
  }
}
