import type { Api } from '../Api';
import { daysAgo, written } from '../moments';
import type { Organisation, Person } from '../people/people';
import { type Group, groupOf, networks, type Shift, shifts, sites } from './groups';

/** What the server makes of a clock-in. */
export const recordTypes = {
  waiting: { value: 1, text: '未打卡' },
  normal: { value: 2, text: '正常' },
  early: { value: 3, text: '早退' },
  late: { value: 4, text: '迟到' },
  veryLate: { value: 5, text: '严重迟到' },
  missed: { value: 6, text: '缺卡' },
  madeUp: { value: 7, text: '补卡' },
  outside: { value: 9, text: '外勤' },
};
export type RecordType = keyof typeof recordTypes;

/** A clock-in that took place. */
interface Punch {
  /** "2026-05-06T08:21:07" */
  time: string;
  type: RecordType;
  /** How late or early. */
  minutes: number;
  isOutside: boolean;
  /** 0 by place, 1 by Wi-Fi. */
  method: number;
  /** For Wi-Fi: the network's BSSID. */
  address: string;
  /** "120.6332;31.2401" */
  coordinates: string;
  remark: string;
  pictures: string[];
}

/** One person's day. */
export interface WorkDay {
  /** "2026-05-06" */
  date: string;
  state: 'work' | 'rest' | 'unscheduled';
  /** Only on a day of work. */
  shift?: Shift;
  /** The start and the end of work. See `typeOf` for one that is missing. */
  on?: Punch;
  off?: Punch;
  /** What was approved for the day. Leave and a trip take the whole day and need no clock-in. */
  approval?: { kind: 'leave' | 'trip' | 'outing' | 'overtime' | 'madeUp'; hours: number; instanceId: string };
}

export type Side = 'on' | 'off';

/** What happens on a person's working days, in turn. A month has more working days, so it has each of these. */
const events =
  `- late - overtime - early - outside missed - leave - absent trip - madeUp - outing veryLate -`.split(' ');

const TEAM_SIZE = 12;
const MAX_LATE_MINUTES = 30;

const minutesOf = (time: string) => Number(time.slice(0, 2)) * 60 + Number(time.slice(3, 5));
const isSunday = (date: string) => new Date(date).getUTCDay() === 0;

/** All days of "2026-05". */
function datesOfMonth(month: string): string[] {
  const [year = 0, number = 0] = month.split('-').map(Number);
  const length = new Date(Date.UTC(year, number, 0)).getUTCDate();
  return Array.from({ length }, (_, index) =>
    new Date(Date.UTC(year, number - 1, index + 1)).toISOString().slice(0, 10),
  );
}

/**
 * The schedules and clock records of everybody. Past days are made up when they are asked for, always alike.
 * Today is a working day whatever the date, and those who have an account begin it without a clock-in.
 */
export class AttendanceBook {
  /** When the rules were last changed. A clock-in must name it. */
  rulesTime = daysAgo(20, '09:00');
  private readonly changed = new Map<string, WorkDay>();
  private fixedNow?: string;

  /** The server's time: "2026-05-06T08:21:07". */
  now = () => this.fixedNow ?? written(Date.now());
  today = () => this.now().slice(0, 10);

  /** Stops the server's clock at "08:20" of today, so that a test gives the same result at any hour. */
  setTime(time: string) {
    this.fixedNow = `${this.today()}T${time}:00`;
  }

  /** As when an administrator saves the rules: clock-ins by the old ones are refused. */
  changeRules() {
    this.rulesTime = written(Date.parse(`${this.rulesTime}+08:00`) + 60_000);
  }

  /** The people whom a manager sees: those with an account first. */
  team(organisation: Organisation): Person[] {
    const rank = ({ id, department }: Person) =>
      id.startsWith('user-') ? 0 : department === '生产部' ? 1 : 2;
    return organisation.staff
      .filter(({ id }) => groupOf(organisation, id))
      .sort((a, b) => rank(a) - rank(b))
      .slice(0, TEAM_SIZE);
  }

  month = (organisation: Organisation, personId: string, month: string) =>
    datesOfMonth(month).map(date => this.day(organisation, personId, date));

  day(organisation: Organisation, personId: string, date = this.today()): WorkDay {
    return (
      this.changed.get(`${organisation.id} ${personId} ${date}`) ??
      this.madeUpDay(organisation, personId, date)
    );
  }

  save(organisation: Organisation, personId: string, day: WorkDay) {
    this.changed.set(`${organisation.id} ${personId} ${day.date}`, day);
  }

  /** What became of the start or the end of a day. Undefined when none was needed and none was made. */
  typeOf(day: WorkDay, side: Side): RecordType | undefined {
    const punch = day[side];
    if (punch) return punch.type;
    if (!day.shift || day.approval?.kind === 'leave' || day.approval?.kind === 'trip') return undefined;
    const isOver =
      day.date === this.today() ? side === 'on' && this.nextSide(day) === 'off' : day.date < this.today();
    return isOver ? 'missed' : 'waiting';
  }

  /** Nobody came on a past day of work. */
  isAbsent = (day: WorkDay) => this.typeOf(day, 'on') === 'missed' && this.typeOf(day, 'off') === 'missed';

  /** Which clock-in comes next today. After the middle of the shift it is too late for the first. */
  nextSide({ on, off, shift }: WorkDay): Side {
    const isPastMiddle =
      shift && 2 * minutesOf(this.now().slice(11)) > minutesOf(shift.start) + minutesOf(shift.end);
    return on || off || isPastMiddle ? 'off' : 'on';
  }

  private madeUpDay(organisation: Organisation, personId: string, date: string): WorkDay {
    const group = groupOf(organisation, personId);
    const today = this.today();
    if (!group || (group.choosesShift && date >= today)) return { date, state: 'unscheduled' };
    if (isSunday(date) && date !== today) return { date, state: 'rest' };
    const week = Math.floor(Number(date.slice(8)) / 7);
    const shift = shifts[group.isScheduled && date !== today ? week % shifts.length : 0]!;
    const day: WorkDay = { date, state: 'work', shift };
    if (date > today) return day;

    const instanceId = `attendance-${personId}-${date}`;
    if (date === today && personId.startsWith('user-'))
      return personId === 'user-01' ? { ...day, approval: { kind: 'overtime', hours: 2, instanceId } } : day;

    const seat = Math.max(
      0,
      organisation.staff.findIndex(({ id }) => id === personId),
    );
    const workedBefore = datesOfMonth(date.slice(0, 7)).filter(one => one < date && !isSunday(one)).length;
    const event = events[(workedBefore + seat * 3) % events.length]!;
    const { on, off, approval } = whatHappened(event, day, group, (seat * 7 + workedBefore * 5) % 17);
    const ifPast = (punch?: Punch) => (punch && punch.time <= this.now() ? punch : undefined);
    return { ...day, on: ifPast(on), off: ifPast(off), approval: approval && { ...approval, instanceId } };
  }
}

/** How a clock-in at this time of day is recorded. Without a shift every time is right. */
export function judge(shift: Shift | undefined, side: Side, time: string): Pick<Punch, 'type' | 'minutes'> {
  const at = minutesOf(time.slice(11));
  const minutes = !shift ? 0 : side === 'on' ? at - minutesOf(shift.start) : minutesOf(shift.end) - at;
  if (minutes <= 0) return { type: 'normal', minutes: 0 };
  return { type: side === 'off' ? 'early' : minutes > MAX_LATE_MINUTES ? 'veryLate' : 'late', minutes };
}

/** `spread` makes the minutes differ from day to day. */
function whatHappened(event: string, { date, shift }: WorkDay, group: Group, spread: number) {
  function punch(side: Side, minutesAfter: number, more?: Partial<Punch>): Punch {
    const planned = Date.parse(`${date}T${side === 'on' ? shift!.start : shift!.end}:00+08:00`);
    const time = written(planned + minutesAfter * 60_000 + spread * 3000);
    const { address, longitude, latitude } = sites[0]!;
    return {
      time,
      ...judge(shift, side, time),
      isOutside: false,
      method: group.by === 'wifi' ? 1 : 0,
      address: group.by === 'wifi' ? networks[0]!.macAddress : `江苏省苏州市${address}`,
      coordinates: `${longitude};${latitude}`,
      remark: '',
      pictures: [],
      ...more,
    };
  }
  type Happened = Pick<WorkDay, Side> & { approval?: Omit<NonNullable<WorkDay['approval']>, 'instanceId'> };
  const [on, off] = [punch('on', -3 - spread), punch('off', 1 + spread)];
  const away = {
    type: 'outside',
    isOutside: true,
    method: 0,
    address: '江苏省无锡市新吴区锡梅路128号无锡新锐轴承有限公司',
    coordinates: '120.4182;31.5129',
    remark: '客户现场调试设备',
  } as const;
  const days: Record<string, Happened> = {
    late: { on: punch('on', 4 + spread, { remark: '高架堵车' }), off },
    veryLate: { on: punch('on', 45 + spread), off },
    early: { on, off: punch('off', -20 - spread, { remark: '去医院复查' }) },
    outside: { on, off: { ...off, ...away } },
    missed: { on },
    absent: {},
    leave: { approval: { kind: 'leave', hours: 8 } },
    trip: { approval: { kind: 'trip', hours: 8 } },
    outing: { on, off, approval: { kind: 'outing', hours: 3 } },
    overtime: { on, off: punch('off', 65 + spread), approval: { kind: 'overtime', hours: 1 } },
    madeUp: { on: punch('on', 0, { type: 'madeUp' }), off, approval: { kind: 'madeUp', hours: 0 } },
  };
  return days[event] ?? { on, off };
}

const books = new WeakMap<Api, AttendanceBook>();

/** The one book of a demo. Tests reach it with `attendanceBook(demo.api)`. */
export function attendanceBook(api: Api): AttendanceBook {
  if (!books.has(api)) books.set(api, new AttendanceBook());
  return books.get(api)!;
}
