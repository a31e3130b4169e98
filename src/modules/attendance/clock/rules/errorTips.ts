import type { AttendanceClockLocation } from '#/modules/attendance/records/clockRules';
import type { Point } from '#/phone/points';
import { type ClockMatch, metresToPlace } from './matchClock';

interface Problem {
  title: string;
  /** Whether the first condition is met: Wi-Fi or the position is switched on. */
  isOn: boolean;
  /** The button. Without `opens` it only goes back and tries again. */
  action?: { text: string; opens?: 'wifi' | 'app' };
}

const conditions = {
  wifi: { header: '完成已下条件，即可WIFI打卡', condition: '开启手机WIFI', hint: '前往手机设置中开启WIFI' },
  place: {
    header: '完成已下条件，即可地点打卡',
    condition: '开启手机定位及允许访问位置',
    hint: '前往手机设置中开启并允许APP访问位置信息',
  },
};

const problems: Record<string, Problem & Partial<typeof conditions.wifi>> = {
  'wifi off': { title: 'WIFI未开启', isOn: false, action: { text: '去开启', opens: 'wifi' } },
  'wifi notMatched': { title: 'WIFI未连接', isOn: true, action: { text: '去设置', opens: 'wifi' } },
  'wifi weak': { title: 'WIF信号弱', isOn: true, action: { text: '重试' } },
  'wifi unreadable': {
    title: '浏览器无法读取 WiFi',
    header: '网页版不支持 WiFi 打卡',
    isOn: false,
    condition: '改用考勤机打卡，或联系管理员',
    hint: '浏览器读取不到手机连接的 WiFi',
  },
  'place off': { title: '定位失败', isOn: false, action: { text: '去设置', opens: 'app' } },
  'place notMatched': { title: '未在指定考勤地点', isOn: true },
};

/** Why a clock-in at work is not possible, and what helps. */
export const errorTips = ({ by, result }: Pick<ClockMatch, 'by' | 'result'>) => ({
  ...conditions[by],
  ...(problems[`${by} ${result}`] ?? { title: '异常说明', isOn: false }),
});

export const distanceText = (metres: number) =>
  metres < 1000 ? `${Math.round(metres)}米` : `${(metres / 1000).toFixed(1)}公里`;

/** "300米（距离1.2公里）" */
export function placeRangeText(place: AttendanceClockLocation, position: Point | undefined) {
  const metres = position && metresToPlace(position, place);
  return `${place.validRange ?? 0}米${metres === undefined ? '' : `（距离${distanceText(metres)}）`}`;
}
