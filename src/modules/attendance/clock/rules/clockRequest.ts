import { localIso, parseDate } from '#/core/format/dates';
import { formatReal } from '#/core/format/formats';
import type { UserClockPushRequestModel } from '#/modules/attendance/records/clockPush';
import type { AttendanceGroupInfo, AttendanceOutsideRule } from '#/modules/attendance/records/clockRules';
import { coordinates, type Point } from '#/phone/points';
import { canonicalDateTime } from '#/records/codec';
import type { ClockMatch } from './matchClock';

/** A point with what the map knows about it. Both texts are empty when the map could not be asked. */
export interface ClockPlace extends Point {
  address: string;
  /** Province, city and district in one. */
  cpd: string;
}

/** What every clock-in says. */
export interface ClockBasics {
  userId: string;
  group: AttendanceGroupInfo;
  now: Date;
  deviceId: string;
  /** The server's name of the photo that the rules ask for. */
  photo?: string;
  /** What the user added when told that the clock-in is late or early. */
  excuse?: { remark: string; photo?: string };
}

/** Late, early and the like. The user is told before such a clock-in is sent. */
const IRREGULAR_RECORD_TYPES = [3, 4, 5, 8];

/** What comes after the server has said how it would record the clock-in. */
export function afterPreCheck(recordType: number | null, needsPhoto: boolean): 'remark' | 'photo' | 'submit' {
  if (recordType !== null && IRREGULAR_RECORD_TYPES.includes(recordType)) return 'remark';
  return needsPhoto ? 'photo' : 'submit';
}

/** What a field clock-in still lacks, in words for the user. */
export function outsideMissing(
  rule: AttendanceOutsideRule | null | undefined,
  photo: string | undefined,
  remark: string,
) {
  if (rule?.enableOutsidePhotograph && !photo) return '外勤打卡需要拍照';
  if (rule?.enableOutsideRemark && !remark.trim()) return '请填写外勤备注';
  return undefined;
}

/** A place whose address nobody knows goes by its coordinates. */
export const addressOfPlace = (place: ClockPlace) => place.address || coordinates(place);

/** A clock-in at work. One by Wi-Fi may go without a place. */
export function officeRequest(
  basics: ClockBasics,
  match: ClockMatch,
  place: ClockPlace | undefined,
): UserClockPushRequestModel {
  const isByWifi = match.by === 'wifi';
  return {
    ...commonPart(basics),
    clockType: 0,
    clockMethods: isByWifi ? 1 : 0,
    attendanceRecordAddress: isByWifi ? (match.bssid ?? '') : place ? addressOfPlace(place) : '',
    attendanceRecordMark: '',
    attendanceRecordRegion: place?.cpd ?? '',
    coordinates: coordinatesOf(place ?? { lng: 0, lat: 0 }),
  };
}

interface FieldPart {
  /** Where the phone is. */
  found: ClockPlace;
  /** Where the user moved it on the map. */
  adjusted?: ClockPlace;
  remark: string;
}

/** A clock-in away from work. The region is always the one in which the phone is. */
export function fieldRequest(
  basics: ClockBasics,
  { found, adjusted, remark }: FieldPart,
): UserClockPushRequestModel {
  const place = adjusted ?? found;
  const hidesAddress = basics.group.attendanceOutsideRule?.enableUserHideAddr;
  return {
    ...commonPart(basics),
    clockType: 1,
    clockMethods: 0,
    attendanceRecordAddress: hidesAddress ? place.cpd || found.cpd || roughly(place) : addressOfPlace(place),
    attendanceRecordMark: remark.trim(),
    attendanceRecordRegion: found.cpd,
    coordinates: coordinatesOf(place),
  };
}

const commonPart = ({ userId, group, now, deviceId, photo, excuse }: ClockBasics) => ({
  exceptFlag: !!excuse,
  userId,
  groupId: group.id,
  clockTime: localIso(now),
  equipmentType: 0,
  clockConfigTime: rulesVersion(group) ?? null,
  invalidReason: excuse?.remark.trim() ?? '',
  attendanceRecordPicOne: photo ?? '',
  attendanceRecordPicTwo: excuse?.photo ?? '',
  equipment: deviceId,
});

/** To about a kilometre: for a hidden address whose district the map did not tell. */
const roughly = ({ lng, lat }: Point) => `${lng.toFixed(2)}, ${lat.toFixed(2)}`;

const coordinatesOf = ({ lng, lat }: Point) => `${formatReal(lng)};${formatReal(lat)}`;

/** When the rules were last changed, with its microseconds: the server compares it exactly. */
export function rulesVersion({ lastModifyTime }: AttendanceGroupInfo): string | undefined {
  if (!lastModifyTime || Number.isNaN(parseDate(lastModifyTime).getTime())) return undefined;
  return canonicalDateTime(lastModifyTime) ?? undefined;
}
