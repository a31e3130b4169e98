import { expect, test } from 'vitest';
import {
  AttendanceGroupConfigFlagOutputDto,
  AttendanceGroupInfo,
  AttendanceOutsideRule,
} from '#/modules/attendance/records/clockRules';
import { SchedulingInfo } from '#/modules/attendance/records/workSchedule';
import { afterPreCheck, fieldRequest, officeRequest, outsideMissing, rulesVersion } from './clockRequest';
import { dayStatus } from './dayStatus';
import { distanceText } from './errorTips';
import { daySummary, isScheduleMonth, scheduleOfDay } from './schedule';

test.each([
  [{ attendanceGroupType: 0, dayType: 1 }, ''],
  [{ attendanceGroupType: 0, dayType: 2 }, '今日休息'],
  [{ attendanceGroupType: 0, dayType: 2, specialDayClockType: 0 }, ''],
  [{ attendanceGroupType: 0, dayType: 1, specialDayClockType: 1 }, '今日休息'],
  [{ attendanceGroupType: 1, scheduleState: 0, isNotShitCheckPunch: true }, '今日未排班'],
  [{ attendanceGroupType: 1, scheduleState: 0 }, '今日休息'],
  [{ attendanceGroupType: 1, scheduleState: 1, dayType: 2 }, ''],
  [{ attendanceGroupType: 1, scheduleState: 2 }, '今日休息'],
  [{ attendanceGroupType: 2, dayType: 2 }, '今日休息'],
  [{ dayType: 2 }, ''],
])('the day of %j', (flags, expected) => {
  expect(dayStatus(AttendanceGroupConfigFlagOutputDto.fromJson(flags))).toBe(expected);
});

test.each([
  [4, true, 'remark'],
  [8, false, 'remark'],
  [2, true, 'photo'],
  [null, false, 'submit'],
])('record type %s, photo rule %s', (type, needsPhoto, expected) => {
  expect(afterPreCheck(type, needsPhoto)).toBe(expected);
});

test('a field clock-in asks for the photo first, and takes no blanks as a remark', () => {
  const rule = AttendanceOutsideRule.fromJson({ enableOutsidePhotograph: true, enableOutsideRemark: true });
  expect(outsideMissing(rule, undefined, '')).toBe('外勤打卡需要拍照');
  expect(outsideMissing(rule, 'a.png', '  ')).toBe('请填写外勤备注');
  expect(outsideMissing(null, undefined, '')).toBeUndefined();
});

const basics = (enableUserHideAddr = false) => ({
  userId: 'u',
  group: AttendanceGroupInfo.fromJson({ id: 'g', attendanceOutsideRule: { enableUserHideAddr } }),
  now: new Date(2026, 4, 6, 8, 20),
  deviceId: 'd',
});
const found = { lng: 113, lat: 22.5, address: '科技南路18号', cpd: '南山区' };
const moved = { lng: 113.001, lat: 22.501, address: '福华三路1号', cpd: '福田区' };

test.each([
  [false, undefined, '113.0;22.5', '科技南路18号'],
  [true, undefined, '113.0;22.5', '南山区'],
  [false, moved, '113.001;22.501', '福华三路1号'],
  [true, moved, '113.001;22.501', '福田区'],
])('field clock-in, address hidden %s, moved to %j', (hides, adjusted, coordinates, address) => {
  expect(fieldRequest(basics(hides), { found, adjusted, remark: ' 送货 ' })).toMatchObject({
    clockType: 1,
    coordinates,
    attendanceRecordAddress: address,
    attendanceRecordRegion: '南山区',
    attendanceRecordMark: '送货',
  });
});

test('a place without an address is sent by its coordinates', () => {
  const match = { kind: 'office', by: 'place', result: 'matched' } as const;
  expect(officeRequest(basics(), match, { ...found, address: '' }).attendanceRecordAddress).toBe(
    '113.000000, 22.500000',
  );
});

test('a hidden address without a district is neither empty nor exact', () => {
  const request = fieldRequest(basics(true), { found: { ...moved, address: '', cpd: '' }, remark: '' });
  expect(request.attendanceRecordAddress).toBe('113.00, 22.50');
});

test.each([
  ['2026-05-06 08:00:00.1234567', '2026-05-06T08:00:00.123456'],
  ['2026-05-06T08:00:00+08:00', '2026-05-06T00:00:00.000Z'],
  ['soon', undefined],
])('the rules of %s', (lastModifyTime, expected) => {
  expect(rulesVersion(AttendanceGroupInfo.fromJson({ lastModifyTime }))).toBe(expected);
});

test('distances turn to kilometres at 1000 m', () => {
  expect([999.4, 999.6, 1000, 1234].map(distanceText)).toEqual(['999米', '1000米', '1.0公里', '1.2公里']);
});

test('a schedule with gaps is read by date', () => {
  const entries = [
    {
      scheduleDate: '2026-05-03T00:00:00',
      scheduleState: 1,
      scheduleName: '白班',
      scheduleTime: ['8-12', '13-17'],
      scheduleRestTime: ['12-13'],
    },
    { scheduleState: 2 },
  ].map(entry => SchedulingInfo.fromJson(entry));
  expect(['01', '02', '03'].map(day => daySummary(scheduleOfDay(entries, `2026-05-${day}`)))).toEqual([
    ['未排班'],
    ['休息'],
    ['白班', '8-12, 13-17', '休息时间 12-13'],
  ]);
});

test('the schedule reaches six months back and two ahead', () => {
  const months = ['2024-10', '2024-11', '2025-07', '2025-08'];
  expect(months.map(month => isScheduleMonth(month, '2025-05-31'))).toEqual([false, true, true, false]);
});
