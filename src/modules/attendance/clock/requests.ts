import { localIso } from '#/core/dates';
import { type TokenScope, XHttp } from '#/core/XHttp';
import type { SendOptions } from '#/kit/files/Uploads';
import { ClockConfigResponseModel } from '#/modules/attendance/records/ClockConfigResponseModel';
import {
  CurrentOvertimeResponseModel,
  ShiftRecordResponseModel,
  UserShiftInfoResponseModel,
} from '#/modules/attendance/records/ShiftRecordResponseModel';
import {
  ClockpicResponseModel,
  PreUserClockPushResponseModel,
  type UserClockPushRequestModel,
  UserClockPushResponseModel,
} from '#/modules/attendance/records/UserClockPushResponseModel';
import { UserWorkScheduleResponseModel } from '#/modules/attendance/records/UserWorkScheduleResponseModel';
import { type Kind, listOf, required } from '#/records/codec';

/** Whose attendance a request is about, and in which organisation. */
export interface Clocker {
  userId: string;
  scope?: TokenScope;
}

const reader =
  <Value, Missing>(url: string, as: Kind<Value, Missing>) =>
  ({ userId, scope }: Clocker, signal?: AbortSignal) =>
    XHttp.get(url, { params: { userId }, scope, signal, as });

export const readClockConfig = reader(
  '/api/attendance/user/clock-config',
  required(ClockConfigResponseModel),
);
export const readShiftRecord = reader(
  '/api/attendance/user/get-user-current-day-clock',
  required(ShiftRecordResponseModel),
);
export const readOvertime = reader(
  '/api/user/app/current-overtime',
  required(listOf(CurrentOvertimeResponseModel)),
);
export const readShiftChoices = reader(
  '/api/attendance/user/user-Shift-info',
  required(listOf(UserShiftInfoResponseModel)),
);

export const readIsAttendanceAdmin = async (scope: TokenScope | undefined, signal: AbortSignal) =>
  (await XHttp.get('/api/role/groups/get-isadmin', { params: { moduleName: 'HCM' }, scope, signal })) ===
  true;

/** `month` is "2026-05". */
export const readWorkSchedule = ({ userId, scope }: Clocker, month: string, signal: AbortSignal) =>
  XHttp.postUrlencoded(
    '/api/user/app/user-work-schedule',
    { userId, date: month },
    { scope, signal, as: required(UserWorkScheduleResponseModel) },
  );

/** Answers whether the server took it. */
export const saveTodaysShift = async ({ userId, scope }: Clocker, shiftId: string | null) =>
  (await XHttp.postJson('/api/attendance/set-usercurrentday-schedul', { userId, shiftId }, { scope })) ===
  true;

/** Asks how a clock-in would be recorded now. Nothing is stored. */
export const preCheckClock = ({ userId, scope }: Clocker, GroupId: string | null, signal: AbortSignal) =>
  XHttp.postJson(
    '/api/attendance/user/pre-userclock-push',
    { userId, GroupId, clockTime: localIso(new Date()) },
    { scope, signal, as: required(PreUserClockPushResponseModel) },
  );

export const pushClock = ({ scope }: Clocker, request: UserClockPushRequestModel) =>
  XHttp.postJson('/api/attendance/user/userclock-push', request, {
    scope,
    as: required(UserClockPushResponseModel),
  });

export const uploadClockPhoto = ({ scope }: Clocker, file: File, options: SendOptions) =>
  XHttp.upload(
    '/api/attendance/user/clock-pic',
    { file },
    { ...options, scope, as: required(ClockpicResponseModel) },
  );
