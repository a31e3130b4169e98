/*
 * Registers the routes for clocking in on the demo's Api and keeps their results in the
 * AttendanceBook that belongs to it. Most handlers start with `asked`, which finds the person's
 * group and today's day or refuses the request. A clock-in then passes through the checks on
 * person, rules and place, is judged against the shift, and is saved into the day, where later
 * requests read it. The book's `rulesTime` ties the steps together: the rules are handed out with
 * it, and a clock-in that names another time is refused. Uploaded photos are known by name alone,
 * in a set shared by the upload and the clock-in.
 */
import { randomUUID } from 'node:crypto';
import { type Api, type Call, errorBody, Refusal } from '../Api';
import { daysAgo } from '../moments';
import { MANAGER } from '../people/people';
import { attendanceBook, judge, recordTypes, type Side, type WorkDay } from './AttendanceBook';
import { type Group, groupOf, networks, type Shift, shifts, sites } from './groups';

const NO_GROUP = 'Ruzazuz.VOZ.HR.AttendanceGroup.UserClock:NotGroup';
const OLD_RULES = 'Ruzazuz.VOZ.HR.AttendanceOriginal.UserClockPush.ClockConfigTimePeriod';

/**
 * The code goes into the error body beside the message. It stays null except for the two refusals
 * that pass one of the constants above.
 */
const refusal = (message: string, code: string | null = null) =>
  new Refusal(403, message, { error: { ...errorBody(message).error, code } });

const scheduleStates = { unscheduled: 0, work: 1, rest: 2 };
const sideNames = { on: '上班打卡', off: '下班打卡' };
const hoursOf = ({ start, end }: Shift) => `${start}-${end}`;
const approvalForms = {
  Leave: '请假',
  Overtime: '加班',
  ReplacementCard: '补卡',
  GoOut: '外出',
  Trip: '出差',
};

/** Clocking in: the rules, the day, the clock-in itself, and the schedule. */
export function clockIn(api: Api) {
  const book = attendanceBook(api);
  // Names given out by the upload route. A clock-in can refer to these and no others.
  const pictures = new Set<string>();

  /** The person whom a request is about, with his group and his day. */
  function asked({ session, query, body }: Call) {
    const organisation = session.organisation!;
    const personId: string = query.userId ?? body.userId;
    const group = groupOf(organisation, personId);
    if (!group) throw refusal('未加入考勤组', NO_GROUP);
    const day = book.day(organisation, personId);
    // Lays the changes over the day as it was read at the start of the request and stores the
    // whole. From then on the book returns this stored day instead of making one up.
    const save = (changes: Partial<WorkDay>) => book.save(organisation, personId, { ...day, ...changes });
    return { organisation, personId, group, day, save };
  }
  const get = (path: string, handler: (call: Call) => unknown) => api.get(path, handler, 'tenant');
  const post = (path: string, handler: (call: Call) => unknown) => api.post(path, handler, 'tenant');

  get('/api/role/groups/get-isadmin', ({ session: { organisation, userId } }) =>
    organisation!.staff.some(({ id, post }) => id === userId && post === MANAGER),
  );

  get('/api/attendance/user/clock-config', call => {
    const { group, day } = asked(call);
    return rulesOf(group, day, book.rulesTime);
  });

  get('/api/attendance/user/get-user-current-day-clock', call => {
    const { day } = asked(call);
    const card = (side: Side) => {
      // `typeOf` gives undefined on a day without a shift, on leave or on a trip. The card needs
      // some type, so it then reads as waiting.
      const type = recordTypes[book.typeOf(day, side) ?? 'waiting'];
      return {
        shiftName: day.shift?.[side === 'on' ? 'start' : 'end'] ?? null,
        isWorkCard: side === 'on',
        isClock: !!day[side],
        clockDTime: day[side]?.time ?? null,
        clockTime: day[side]?.time.slice(11, 16) ?? null,
        attendanceRecordType: type.value,
        attendanceRecordTypeText: type.text,
      };
    };
    const next = book.nextSide(day);
    return {
      isRest: day.state === 'rest',
      clockState: [card('on'), card('off')],
      currentClock: { isWorkCard: next === 'on', displayName: sideNames[next] },
    };
  });

  get('/api/user/app/current-overtime', ({ session, query }) => {
    const { approval, shift } = book.day(session.organisation!, query.userId ?? '');
    if (approval?.kind !== 'overtime') return [];
    return [
      { instanceId: approval.instanceId, overTimeInfo: `今日加班：${shift?.end} 起 ${approval.hours} 小时` },
    ];
  });

  get('/api/attendance/user/user-Shift-info', () =>
    shifts.map(shift => ({ shiftId: shift.id, shiftName: shift.name, shiftTime: hoursOf(shift) })),
  );

  // Meant for a day that is still unscheduled, as today is in a group that chooses its shift. An
  // unknown shift gets the answer false, but a day that already has a shift is refused, so a
  // choice cannot be changed.
  post('/api/attendance/set-usercurrentday-schedul', call => {
    const { day, save } = asked(call);
    const shift = shifts.find(({ id }) => id === call.body.shiftId);
    if (!shift) return false;
    if (day.shift) throw refusal('今日已排班，不能修改');
    save({ state: 'work', shift });
    return true;
  });

  // Tells how a clock-in would be judged now and saves nothing. For a shift that starts at 08:00,
  // 08:20 gives late with 20 minutes and 08:40 gives veryLate with 40, as the limit is 30. Work
  // outside is not considered here, so the push can still record `outside` where this says normal.
  post('/api/attendance/user/pre-userclock-push', call => {
    const { day, group } = asked(call);
    if (call.body.GroupId !== group.id) throw refusal('考勤组不存在');
    const { type, minutes } = judge(day.shift, book.nextSide(day), book.now());
    const { value: recordType, text: recordTypeText } = recordTypes[type];
    return { successful: true, clockTime: book.now(), recordType, recordTypeText, abnormalMinutes: minutes };
  });

  post('/api/attendance/user/clock-pic', ({ body: { file } }) => {
    // The content of the file is not kept; the new name is enough to prove later that a photo was
    // sent.
    if (!(file instanceof File)) throw new Refusal(400, '请选择文件');
    const name = `${randomUUID()}.png`;
    pictures.add(name);
    return { content: null, name };
  });

  post('/api/attendance/user/userclock-push', call => {
    const { personId, group, day, save } = asked(call);
    const { body } = call;
    // `asked` accepts any user id, which the reading routes need. Writing is limited to the
    // signed-in user here.
    if (personId !== call.session.userId) throw refusal('不能替他人打卡');
    // Compares text, so whatever follows the seconds is cut off first. After `changeRules` the
    // book's time is a minute later and a client with the earlier rules gets this refusal with its
    // own code.
    if (body.clockConfigTime?.slice(0, 19) !== book.rulesTime)
      throw refusal('考勤规则已变更，请重新打卡', OLD_RULES);
    // Names that were not uploaded here are dropped without an error. They then don't count as a
    // photo in `problemOf`.
    const sent = [body.attendanceRecordPicOne, body.attendanceRecordPicTwo].filter(name =>
      pictures.has(name),
    );
    const problem = problemOf(body, group, sent.length > 0);
    if (problem) throw refusal(problem);

    // The side must be taken from the day before this clock-in is stored. Once the day has a
    // punch, `nextSide` gives `off`, so a third clock-in replaces the second as the end of work.
    const [side, time, isOutside] = [book.nextSide(day), book.now(), body.clockType === 1];
    const { type: byTime, minutes } = judge(day.shift, side, time);
    // `outside` replaces only a normal result. Somebody who clocks in outside and late stays late,
    // and `isOutside` still records the place.
    const type = isOutside && byTime === 'normal' ? 'outside' : byTime;
    save({
      [side]: {
        time,
        type,
        minutes,
        isOutside,
        method: body.clockMethods,
        address: body.attendanceRecordAddress,
        coordinates: body.coordinates,
        remark: [body.attendanceRecordMark, body.invalidReason].filter(Boolean).join('；'),
        pictures: sent,
      },
    });
    return {
      successful: true,
      clockTime: time,
      recordType: recordTypes[type].value,
      abnormalMinutes: minutes,
      displayName: sideNames[side],
    };
  });

  // `body.date` names a month: `book.month` reads the year and month from it and gives one entry
  // for each day. Days without a shift have null for name, time and rest.
  post('/api/user/app/user-work-schedule', call => {
    const { organisation, personId, group } = asked(call);
    return {
      userId: personId,
      userName: organisation.staff.find(({ id }) => id === personId)?.name ?? null,
      groupName: group.name,
      schedulingInfo: book.month(organisation, personId, call.body.date).map(({ date, state, shift }) => ({
        scheduleDate: `${date}T00:00:00`,
        scheduleState: scheduleStates[state],
        scheduleName: shift?.name ?? null,
        scheduleTime: shift ? [hoursOf(shift)] : null,
        scheduleRestTime: shift ? [shift.rest] : null,
      })),
    };
  });

  // Any other group name gives an empty list. The keys of `approvalForms` become ids and flags, so
  // `Leave` turns into `form-HR.Leave` and `HR.Leave`.
  post('/api/workflowdefinitions/get-fixed-definition-by-groupName', ({ body: { groupName }, session }) =>
    Object.entries(groupName === '假勤管理' ? approvalForms : {}).map(([key, name]) => ({
      tenantId: session.tenantId,
      id: `form-HR.${key}`,
      name,
      groupName,
      fixedFlag: `HR.${key}`,
      isEnabled: true,
      creationTime: daysAgo(200),
      startPermission: [],
    })),
  );
}

/** Why the server does not take a clock-in. */
function problemOf(body: Call['body'], group: Group, hasPhoto: boolean): string | undefined {
  // Longitude comes first. Missing coordinates give NaN for it, which fails both the check for
  // work outside and every comparison of distance below.
  const [lng = 0, lat = 0] = String(body.coordinates).split(';').map(Number);
  if (body.clockType === 1) {
    if (!lng || !lat || !body.attendanceRecordAddress) return '未获取到打卡位置';
    return group.by === 'place' && !(hasPhoto && body.attendanceRecordMark)
      ? '外勤打卡需要照片和备注'
      : undefined;
  }
  // Clock-ins from outside have returned above, so this photo rule concerns the others alone.
  // `exceptFlag` lets one through without a photo.
  if (group.needsPhoto && !hasPhoto && !body.exceptFlag) return '请拍照后打卡';
  if (group.by === 'wifi') {
    // Only the address sent is put in lower case, so the entries in `networks` must be written
    // that way to match.
    const isKnown = networks.some(
      ({ macAddress }) => macAddress === body.attendanceRecordAddress?.toLowerCase(),
    );
    return body.clockMethods === 1 && isKnown ? undefined : '未连接考勤WiFi';
  }
  // Distance on a flat map, good enough for short ranges. A degree of longitude shrinks with the
  // latitude: at 31.24 degrees north, 0.001 degrees is about 111 metres northwards but 95
  // eastwards.
  const metresTo = ({ longitude, latitude }: (typeof sites)[number]) =>
    111_195 * Math.hypot((longitude - lng) * Math.cos((lat * Math.PI) / 180), latitude - lat);
  // The extra metre keeps a clock-in at the very edge of the range from failing by rounding.
  return body.clockMethods === 0 && sites.some(site => metresTo(site) <= site.validRange + 1)
    ? undefined
    : '不在考勤范围内';
}

/**
 * A group goes by place or by Wi-Fi, so one of the two lists is empty. The demands for a remark
 * and a photo outside must agree with `problemOf`, which enforces them for groups by place.
 */
function rulesOf(group: Group, day: WorkDay, lastModifyTime: string) {
  const isByPlace = group.by === 'place';
  return {
    groupInfo: {
      id: group.id,
      displayName: group.name,
      lastModifyTime,
      attendanceClockMethod: {
        enableLocation: isByPlace,
        enableWifi: !isByPlace,
        wifiMode: 2,
        enableBluetooth: false,
        enablePositionOfMachine: false,
        attendanceClockLocations: isByPlace ? sites : [],
        attendanceClockWifis: isByPlace ? [] : networks,
      },
      attendanceOutsideRule: {
        enableOutsideClock: true,
        enableOutsideRemark: isByPlace,
        enableOutsidePhotograph: isByPlace,
        enableUserHideAddr: !isByPlace,
        enableLocationFineTuning: isByPlace,
        fineTuningRange: 200,
      },
      attendanceCameraCheckRuleOutputDto: {
        attendanceGroupsId: group.id,
        enableCameraCheck: !!group.needsPhoto,
      },
    },
    attendanceGroupConfigFlagOutputDto: {
      attendanceGroupType: group.isScheduled ? 1 : 0,
      dayType: day.state === 'rest' ? 2 : 1,
      scheduleState: group.isScheduled ? scheduleStates[day.state] : null,
      isNotShitCheckPunch: !!group.choosesShift,
      isNotShitAnyPunch: !!group.choosesShift,
      shiftDescribe: group.isScheduled
        ? shifts.map(shift => `${shift.name} ${hoursOf(shift)}`).join('\n')
        : `周一至周六 白班 ${hoursOf(shifts[0])}\n周日 休息`,
      restCheckType: 0,
    },
    wifiSignalList: [
      { wifiSignal: 1, wifiSignalName: '弱', wifiSignalVaule: -85 },
      { wifiSignal: 2, wifiSignalName: '中', wifiSignalVaule: -70 },
      { wifiSignal: 3, wifiSignalName: '强', wifiSignalVaule: -55 },
    ],
  };
}
