import { formatDate, parseDate } from '#/core/format/dates';
import type { AttendanceOutsideRule } from '#/modules/attendance/records/clockRules';
import type { ClockState } from '#/modules/attendance/records/shifts';
import type { ClockMatch } from './matchClock';

export interface ClockSituation {
  /** What keeps the app from the phone's position. */
  blocked?: 'service' | 'permission';
  /** Undefined until the rules and the surroundings are known. */
  match?: ClockMatch;
  /** The server's name for the next clock-in, such as "上班打卡". Undefined until the day is loaded. */
  next?: string;
  outsideRule?: AttendanceOutsideRule | null;
}

export interface ClockBanner {
  title: string;
  hint: string;
  icon: 'place' | 'wifi' | 'notSet';
  opens?: 'locationSettings' | 'appSettings' | 'tips';
}

export interface ClockView {
  /** `does` is missing while the button can't be used. */
  button: { text: string; does?: 'office' | 'field' | 'locate' };
  /** Below the button. */
  line?: { text: string; icon: 'matched' | 'place' | 'wifi' };
  banner?: ClockBanner;
}

const CHECK = '如需打内勤卡，请检查异常';

const blockedBanners = {
  service: {
    title: '手机定位服务关闭',
    hint: '手机定位服务被关闭，去处理',
    icon: 'place',
    opens: 'locationSettings',
  },
  permission: {
    title: 'vuda定位权限关闭',
    hint: 'vuda定位权限关闭，去处理',
    icon: 'place',
    opens: 'appSettings',
  },
} as const;

/** What the page shows. */
export function clockView({ blocked, match, next, outsideRule }: ClockSituation): ClockView {
  if (blocked) return { button: { text: '无法打卡' }, banner: blockedBanners[blocked] };
  if (!match) return { button: { text: '加载中' } };
  const { kind, by, result, name } = match;
  if (kind === 'none' || result === 'notSet')
    return {
      button: { text: '未加入考勤组' },
      banner: { title: '未设置打卡方式', hint: '如需打卡，请联系管理员检查设置', icon: 'notSet' },
    };
  if (kind === 'office') {
    const text = `已进入${by === 'wifi' ? 'WIFI' : '指定'}考勤范围: ${name}`;
    return {
      button: next === undefined ? { text: '加载中' } : { text: next || '打卡', does: 'office' },
      line: result === 'matched' ? { text, icon: 'matched' } : undefined,
    };
  }

  const button = { text: '外勤打卡', does: 'field' } as const;
  const banner = (title: string, hint = CHECK): ClockBanner => ({ title, hint, icon: by, opens: 'tips' });
  if (result === 'none') return { button };
  if (result === 'weak') return { button: { text: 'WiFi信号弱' }, banner: banner('WiFi 信号弱') };
  if (result === 'unreadable') {
    const hint = outsideRule?.enableOutsideClock
      ? '网页版不能打内勤卡，可先打外勤卡'
      : '请用考勤机打卡，或联系管理员';
    return { button, banner: banner('浏览器无法读取 WiFi', hint) };
  }
  if (by === 'wifi')
    return {
      button,
      line: { text: '未连接指定考勤WIFI', icon: by },
      banner: banner('未检测到指定 WiFi 信号'),
    };
  if (result === 'off')
    return {
      button: { text: '重新定位', does: 'locate' },
      banner: banner('定位失败', '请到开阔处重试，或检查定位设置'),
    };
  return { button, line: { text: '未进入指定考勤范围', icon: by }, banner: banner('超出管理员指定打卡范围') };
}

/** What a tap does, on the button or on "更新打卡". A refusal says why. */
export function clockGate(situation: ClockSituation): 'office' | 'field' | 'locate' | { refusal: string } {
  const { button, banner } = clockView(situation);
  if (!button.does) return { refusal: banner?.title ?? '正在加载，请稍后再试' };
  if (button.does === 'field' && !situation.outsideRule?.enableOutsideClock)
    return { refusal: '当前设置不允许外勤打卡' };
  return button.does;
}

/** The last clock-out of the day may be replaced by a later one. */
export const canUpdateCard = (
  cards: readonly ClockState[],
  card: ClockState,
  restCheckType?: number | null,
) => card === cards.at(-1) && card.isWorkCard === false && !!card.isClock && restCheckType === 0;

/** Who clocks in this shortly before midnight, and is on time, begins at midnight. */
const EARLY_MS = 30 * 60_000;

/** A night shift's cards belong to the day on which it began. */
export function dayOfCards(cards: readonly ClockState[], today: string) {
  const first = cards.find(({ isClock }) => isClock);
  const isOnTime = first?.isWorkCard && first.attendanceRecordType === 2;
  const began = parseDate(first?.clockDTime ?? '').getTime() + (isOnTime ? EARLY_MS : 0);
  return formatDate(new Date(began), 'yyyy-MM-dd') ?? today;
}
