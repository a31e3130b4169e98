import type { Organisation } from '../people/people';

export interface Shift {
  id: string;
  name: string;
  /** "08:30" */
  start: string;
  end: string;
  /** "12:00-13:00" */
  rest: string;
}

export const shifts = [
  { id: 'shift-day', name: '白班', start: '08:30', end: '17:30', rest: '12:00-13:00' },
  { id: 'shift-early', name: '早班', start: '06:00', end: '14:30', rest: '10:30-11:00' },
  { id: 'shift-late', name: '中班', start: '14:00', end: '22:30', rest: '18:00-18:30' },
] as const satisfies Shift[];

/** People who clock in by the same rules. */
export interface Group {
  id: string;
  name: string;
  by: 'place' | 'wifi';
  /** Shifts are planned day by day. Otherwise it is the day shift from Monday to Saturday. */
  isScheduled?: boolean;
  /** Today has no shift until the person chooses one. */
  choosesShift?: boolean;
  /** Every clock-in at work needs a photo. */
  needsPhoto?: boolean;
}

/** In the coordinates of the map. */
export const sites = [
  {
    id: 'site-1',
    title: '恒精机械一厂',
    address: '吴中区东吴南路88号',
    longitude: 120.6332,
    latitude: 31.2401,
    validRange: 300,
  },
  {
    id: 'site-2',
    title: '恒精机械二厂',
    address: '相城区春申湖中路392号',
    longitude: 120.6421,
    latitude: 31.3735,
    validRange: 200,
  },
];

export const networks = [
  {
    id: 'wifi-1',
    title: 'HaiRui-Office',
    macAddress: '1c:fa:68:00:11:22',
    isVerificationSignal: false,
    wifiSignal: 1,
  },
  {
    id: 'wifi-2',
    title: 'HaiRui-Workshop',
    macAddress: '1c:fa:68:00:11:23',
    isVerificationSignal: true,
    wifiSignal: 2,
  },
];

/** The people whose rules differ from those of their organisation. Null: in no group. */
const specialGroups: Record<string, Partial<Group> | null> = {
  'user-04': { id: 'group-photo', name: '质检拍照考勤组', needsPhoto: true },
  'user-06': null,
  'user-08': { id: 'group-choice', name: '机动排班考勤组', isScheduled: true, choosesShift: true },
};

/** The second organisation clocks in by Wi-Fi, all others by place. */
export function groupOf(organisation: Organisation, personId: string): Group | undefined {
  const special = specialGroups[personId];
  if (special === null) return undefined;
  return organisation.number === 1
    ? { id: 'group-wifi', name: '模具车间考勤组', by: 'wifi', isScheduled: true, ...special }
    : { id: 'group-place', name: '生产部考勤组', by: 'place', ...special };
}
