import { expect, test } from 'vitest';
import { AttendanceOutsideRule } from '#/modules/attendance/records/clockRules';
import { ClockState } from '#/modules/attendance/records/shifts';
import { type ClockSituation, canUpdateCard, clockGate, clockView, dayOfCards } from './clockView';
import type { ClockMatch } from './matchClock';

function found(words: string, more?: ClockSituation): ClockSituation {
  const [kind, by, result] = words.split(' ');
  const outsideRule = AttendanceOutsideRule.fromJson({ enableOutsideClock: true });
  return { match: { kind, by, result, name: '一厂' } as ClockMatch, next: '上班打卡', outsideRule, ...more };
}

// The button, the line, the banner, and what a tap does. A refusal stands in brackets.
test.each<[ClockSituation, string]>([
  [{}, '加载中 | - | - | (正在加载，请稍后再试)'],
  [
    found('office place matched', { blocked: 'service' }),
    '无法打卡 | - | 手机定位服务关闭 | (手机定位服务关闭)',
  ],
  [{ blocked: 'permission' }, '无法打卡 | - | vuda定位权限关闭 | (vuda定位权限关闭)'],
  [found('none wifi notSet'), '未加入考勤组 | - | 未设置打卡方式 | (未设置打卡方式)'],
  [found('field place notSet'), '未加入考勤组 | - | 未设置打卡方式 | (未设置打卡方式)'],
  [found('office place matched'), '上班打卡 | 已进入指定考勤范围: 一厂 | - | office'],
  [found('office wifi matched'), '上班打卡 | 已进入WIFI考勤范围: 一厂 | - | office'],
  [found('office wifi none', { next: undefined }), '加载中 | - | - | (正在加载，请稍后再试)'],
  [found('field wifi none'), '外勤打卡 | - | - | field'],
  [found('field wifi weak'), 'WiFi信号弱 | - | WiFi 信号弱 | (WiFi 信号弱)'],
  [found('field wifi off'), '外勤打卡 | 未连接指定考勤WIFI | 未检测到指定 WiFi 信号 | field'],
  [found('field wifi unreadable'), '外勤打卡 | - | 浏览器无法读取 WiFi | field'],
  [found('field place notMatched'), '外勤打卡 | 未进入指定考勤范围 | 超出管理员指定打卡范围 | field'],
  [found('field place off'), '重新定位 | - | 定位失败 | locate'],
  [found('field wifi none', { outsideRule: null }), '外勤打卡 | - | - | (当前设置不允许外勤打卡)'],
])('%#: %j', (situation, expected) => {
  const { button, line, banner } = clockView(situation);
  const gate = clockGate(situation);
  const tap = typeof gate === 'string' ? gate : `(${gate.refusal})`;
  expect([button.text, line?.text ?? '-', banner?.title ?? '-', tap].join(' | ')).toBe(expected);
});

test('only the last clock-out can be updated, and only where the rules allow it', () => {
  const card = (isWorkCard: boolean, isClock: boolean) => ClockState.fromJson({ isWorkCard, isClock });
  const links = (type: number | null, ...cards: ClockState[]) =>
    cards.map(one => canUpdateCard(cards, one, type));
  expect(links(0, card(false, true), card(false, true))).toEqual([false, true]);
  expect(
    [links(null, card(false, true)), links(0, card(true, true)), links(0, card(false, false))].flat(),
  ).not.toContain(true);
});

test.each<[string, ...Partial<ClockState>[]]>([
  ['2026-05-07'],
  ['2026-05-07', { isWorkCard: true, clockDTime: '2026-05-07T08:20:00' }],
  // Night shifts, from 22:00 and from 0:00.
  [
    '2026-05-06',
    { isWorkCard: true, clockDTime: '2026-05-06T21:55:00' },
    { clockDTime: '2026-05-07T06:05:00' },
  ],
  ['2026-05-07', { isWorkCard: true, clockDTime: '2026-05-06T23:50:00' }],
  // Late for a shift from 22:00; a forgotten clock-in.
  ['2026-05-06', { isWorkCard: true, clockDTime: '2026-05-06T23:50:00', attendanceRecordType: 4 }],
  ['2026-05-06', { isWorkCard: false, clockDTime: '2026-05-06T23:50:00' }],
])('the cards belong to %s: %o', (day, ...cards) => {
  const states = cards.map(card => ClockState.fromJson({ isClock: true, attendanceRecordType: 2, ...card }));
  expect(dayOfCards(states, '2026-05-07')).toBe(day);
});
