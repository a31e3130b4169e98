import type { MessageCentre } from '../messages/notifications';
import { daysAgo } from '../moments';
import type { User } from '../people/people';
import { pick } from '../rows';
import { executor, newToDo, sources, type ToDo } from './ToDo';

/** The to-dos that the user's notifications speak of, with the same ids, titles and organisations. */
export function announcedToDos(user: User, { payloads }: MessageCentre): ToDo[] {
  // Gives undefined for an organisation the user doesn't belong to; work to-dos from there are
  // left out.
  const organisationOf = (id: string) =>
    user.organisations.find(one => one.organisation.id === id)?.organisation;
  // A function, so that each to-do has a list of its own. `isDone` is set on the entries in place,
  // and a shared entry would finish several to-dos at once.
  const executors = () => [executor(user)];

  const work = payloads({ user }, 'WorkerToDoNoticeName').flatMap(
    ({ id, title, startedAt, endAt, degreeType, tenantId, businessData }) => {
      const organisation = organisationOf(tenantId);
      if (!organisation) return [];
      return newToDo({
        ...{ id, title, startedAt, endAt, degreeType },
        description: businessData ? '生产部申请采购一批刀具，请审批。' : '当天有缺卡或迟到记录，请及时处理。',
        executors: executors(),
        work: { organisation, businessData, source: businessData ? sources.approvals : sources.attendance },
      });
    },
  );

  const approvals = payloads({ user }, 'WorkflowApproveNotification').flatMap(
    ({ instanceId, taskId, activityId, tenantId, ...task }) => {
      const organisation = organisationOf(tenantId);
      if (!organisation) return [];
      const businessData = JSON.stringify({
        instanceId,
        taskId,
        activityId,
        userId: user.id,
        tantenId: tenantId,
      });
      return newToDo({
        id: `todo-${user.id}-${taskId}`,
        title: `${task.applicantName}的${task.workflowName}`,
        description: `${task.applicantName}提交了${task.workflowName}，等待您审批。`,
        degreeType: 1,
        startedAt: task.starTime,
        endAt: daysLater(task.starTime, APPROVAL_DAYS),
        executors: executors(),
        work: { organisation, businessData, source: sources.approvals },
      });
    },
  );

  // These have no `work`, which makes them personal. The first colleague counts as the creator, so
  // the user can mark them as done but not change or delete them; without colleagues they are the
  // user's own.
  const personal = payloads({ user }, 'PersonalToDoNoticeName').map(
    ({ id, title, startedAt, endAt, degreeType }) =>
      newToDo({
        id,
        title,
        startedAt,
        endAt,
        degreeType,
        executors: executors(),
        creatorId: (colleaguesOf(user)[0] ?? user).id,
      }),
  );
  return [...work, ...approvals, ...personal];
}

/** An approval is overdue after this many days. */
const APPROVAL_DAYS = 30;

/**
 * Reads the time as UTC and writes it as UTC, so the clock time stays: "2026-05-01T09:00:00" and
 * 30 days give "2026-05-31T09:00:00". The time must not carry a zone already, or the date is
 * invalid and `toISOString` throws.
 */
const daysLater = (time: string, days: number) =>
  new Date(Date.parse(`${time}Z`) + days * 86_400_000).toISOString().slice(0, 19);

const colleaguesOf = (user: User) =>
  user.organisations[0]?.organisation.staff.filter(({ id }) => id.startsWith('person-')) ?? [];

/** What a user of the demo has besides: attendance to-dos, to-dos with colleagues, and a schedule. */
export const firstToDos = (user: User): ToDo[] =>
  user.id.startsWith('user-') ? [...attendanceToDos(user), ...sharedToDos(user), ...schedule(user)] : [];

/** In each organisation: a month that is still open, a day that is overdue, and a day that is settled. */
function attendanceToDos(user: User) {
  // Going through numbers drops the leading zeros: "05-01" becomes "5-1".
  const dayTitle = (days: number) =>
    `${daysAgo(days).slice(5, 10).split('-').map(Number).join('-')}日考勤异常`;
  // Wraps around the year: May gives 15 % 12 + 1 = 4, and January gives 11 % 12 + 1 = 12.
  const lastMonth = ((Number(daysAgo(0).slice(5, 7)) + 10) % 12) + 1;
  // `age` and `due` both count days back from today, so a `due` of -5 lies five days ahead.
  const kinds = [
    { title: `${lastMonth}月考勤异常`, age: 1, due: -5, isDone: false },
    { title: dayTitle(6), age: 5, due: 2, isDone: false },
    { title: dayTitle(11), age: 10, due: 7, isDone: true },
  ];
  const open = user.organisations.filter(({ organisation, isActive }) => isActive && organisation.isActive);
  return open.flatMap(({ organisation }) =>
    kinds.map(({ title, age, due, isDone }, index) =>
      newToDo({
        id: `attendance-${user.id}-${organisation.number}-${index}`,
        title,
        description: '请核对考勤记录，如有漏打卡请提交补卡申请。',
        degreeType: 2 - index,
        startedAt: daysAgo(age, '09:00'),
        endAt: daysAgo(due, '18:00'),
        executors: [executor(user, isDone)],
        followers: new Set(index === 0 ? [user.id] : []),
        work: { organisation, source: sources.attendance, businessData: null },
      }),
    ),
  );
}

/**
 * The position in this list also decides the dates, degree, executors and creator in
 * `sharedToDos`, and is part of the id. Moving an entry changes all of these.
 */
const tasks = [
  ['三号线换型前的首件确认', '换型后前三件全尺寸检验，合格后再批量生产。'],
  ['准备客户审核资料', '昆山精密部件下周来厂审核。\n需要：控制计划、检验记录、量具校准证书。'],
  [
    '数控车间二号加工中心主轴异响排查及备件申购进度跟踪',
    '夜班反映主轴在高转速时有异响。请设备部先测振动值，再决定是否停机更换轴承；如需更换，备件交期约两周，请同步通知计划员调整排产。',
  ],
  ['新员工安全培训', null],
  ['盘点刀具柜', '数量与系统不符的，写明原因。'],
  ['修订装配作业指导书', '按最新图纸更新扭矩要求。'],
  ['消防器材月度检查', null],
] as const;

function sharedToDos(user: User) {
  const colleagues = colleaguesOf(user);
  return tasks.map(([title, description], index) => {
    // The window moves on by one colleague per task, so a short staff runs out: with three
    // colleagues, nobody is left from index 3 on.
    const others = colleagues.slice(index, index + pick([2, 4, 11, 1], index));
    // Those at index 1 and 4 come from a colleague. With nobody left the user is the creator,
    // which is why `others[0]!` below is read only when there is one.
    const isOwn = index % 3 !== 1 || others.length === 0;
    // The user only hands out the last one.
    const takesPart = index < tasks.length - 1 || others.length === 0;
    return newToDo({
      id: `task-${user.id}-${index}`,
      title,
      description,
      degreeType: (index + 1) % 4,
      startedAt: daysAgo(index + 1, '08:30'),
      endAt: daysAgo(pick([-1, -4, 1, 2], index), '17:30'),
      isSynchronizeDate: index < 2,
      isWarming: index % 2 === 0,
      warmingTime: index,
      attachments:
        index < 3
          ? ['检验标准.pdf', '现场照片.svg'].map(name => ({ fileName: name, blobName: `sample-${name}` }))
          : [],
      executors: [
        ...(takesPart ? [executor(user, index === 3 || index === 5)] : []),
        ...others.map((one, at) => executor(one, at % 2 === 0)),
      ],
      followers: new Set(index % 4 === 1 ? [user.id] : []),
      creatorId: isOwn ? user.id : others[0]!.id,
    });
  });
}

const meetings = [
  '生产早会',
  '质量周会',
  '供应商来访',
  '设备保养',
  '成本分析会',
  '5S 巡查',
  '面试模具工程师',
];
/** Days from today. Tomorrow has more entries than its cell can show. */
const scheduledDays = [-33, -16, -9, -2, 0, 0, 1, 1, 1, 1, 1, 1, 3, 8, 8, 15, 36];

const schedule = (user: User) =>
  scheduledDays.map((day, index) => {
    // Runs from 10 to 17, so it has two digits and times still sort as text. The six entries of
    // tomorrow, at index 6 to 11, get different hours: 16, 17, 10, 11, 12, 13.
    const hour = 10 + (index % 8);
    return newToDo({
      id: `schedule-${user.id}-${index}`,
      title: pick(meetings, index),
      description: index % 2 ? '行政楼 302 会议室' : null,
      degreeType: index % 4,
      createAt: daysAgo(80 + index, '16:00'),
      startedAt: daysAgo(-day, `${hour}:00`),
      endAt: daysAgo(-day, `${hour}:45`),
      isSynchronizeDate: true,
      isWarming: index % 2 === 0,
      executors: [executor(user, day < 0)],
      creatorId: user.id,
    });
  });
