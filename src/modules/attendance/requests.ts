/*
 * Holds the attendance requests, each tied to the record that its answer is read with. Two small
 * factories build most of the readers: `userReader` for GET requests about one user,
 * `statisticsReader` for POST requests whose body names a person or department and a date. Callers
 * pass the organisation as `scope` with each request. Loading functions take an abort signal, so a
 * page can drop an answer it no longer needs.
 */
import { localIso } from '#/core/format/dates';
import { type TokenScope, XHttp } from '#/core/http/XHttp';
import type { SendOptions } from '#/kit/files/Uploads';
import { type Kind, listOf, required } from '#/records/codec';
import {
  ClockpicResponseModel,
  PreUserClockPushResponseModel,
  type UserClockPushRequestModel,
  UserClockPushResponseModel,
} from './records/clockPush';
import { ClockConfigResponseModel } from './records/clockRules';
import { UserClockStatisticsDayResponseModel } from './records/dayStatistics';
import { MonthAverageInfoResponseModel, MonthAverageResponseModel } from './records/monthAverages';
import { UserClockStatisticsMonthResponseModel } from './records/monthStatistics';
import {
  CurrentOvertimeResponseModel,
  ShiftRecordResponseModel,
  UserShiftInfoResponseModel,
} from './records/shifts';
import {
  TeamDayAverageResponseModel,
  TeamMonthAverageInfoResponseModel,
  TeamMonthAverageResponseModel,
} from './records/teamAverages';
import { UserWorkScheduleResponseModel } from './records/workSchedule';

/** Whose attendance a request is about, and in which organisation. */
export interface Clocker {
  userId: string;
  scope?: TokenScope;
}

/**
 * Fixes the address and the expected record once, and returns the function that callers use. The
 * result type follows from `as`, so a new reader needs no type of its own.
 */
const userReader =
  <Value, Missing>(url: string, as: Kind<Value, Missing>) =>
  ({ userId, scope }: Clocker, signal?: AbortSignal) =>
    XHttp.get(url, { params: { userId }, scope, signal, as });

export const loadClockConfig = userReader(
  '/api/attendance/user/clock-config',
  required(ClockConfigResponseModel),
);
export const loadShiftRecord = userReader(
  '/api/attendance/user/get-user-current-day-clock',
  required(ShiftRecordResponseModel),
);
export const loadOvertime = userReader(
  '/api/user/app/current-overtime',
  required(listOf(CurrentOvertimeResponseModel)),
);
export const loadShiftChoices = userReader(
  '/api/attendance/user/user-Shift-info',
  required(listOf(UserShiftInfoResponseModel)),
);

/**
 * Only the boolean true counts as yes. Null, 1 or the text "true" would all give false.
 */
export const loadIsAttendanceAdmin = async (scope: TokenScope | undefined, signal: AbortSignal) =>
  (await XHttp.get('/api/role/groups/get-isadmin', { params: { moduleName: 'HCM' }, scope, signal })) ===
  true;

/** `month` is "2026-05". */
export const loadWorkSchedule = ({ userId, scope }: Clocker, month: string, signal: AbortSignal) =>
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

/**
 * Only `scope` is taken from the clocker. The user is whoever `request.userId` names, so the
 * caller must fill that in.
 */
export const pushClock = ({ scope }: Clocker, request: UserClockPushRequestModel) =>
  XHttp.postJson('/api/attendance/user/userclock-push', request, {
    scope,
    as: required(UserClockPushResponseModel),
  });

/**
 * `scope` and `as` come after the spread, so `options` cannot replace them.
 */
export const uploadClockPhoto = ({ scope }: Clocker, file: File, options: SendOptions) =>
  XHttp.upload(
    '/api/attendance/user/clock-pic',
    { file },
    { ...options, scope, as: required(ClockpicResponseModel) },
  );

/** A day is sent as "2026-05-06", a month as any moment within it. */
type PersonDay = { userId: string; clockDate: string };
type PersonMonth = { userId: string; month: string };
type TeamDate = { departId: string; date: string };

/**
 * The empty first call is there for TypeScript, which cannot infer some type arguments while
 * others are written out: `Body` is named first, then `Value` and `Missing` follow from `as`.
 * `required` is applied here, so callers pass the bare record or list.
 */
const statisticsReader =
  <Body>() =>
  <Value, Missing>(url: string, as: Kind<Value, Missing>) =>
  (body: Body, scope: TokenScope | undefined, signal: AbortSignal): Promise<Value> =>
    XHttp.postJson(url, body, { scope, signal, as: required(as), decimalsAsText: true });

const ofDay = statisticsReader<PersonDay>();
export const loadDayRecord = ofDay('/api/user/app/day', UserClockStatisticsDayResponseModel);
/**
 * Built from `ofDay`, so the month is sent as `clockDate`, not as `month`.
 */
export const loadMonthRecord = ofDay('/api/user/app/month', UserClockStatisticsMonthResponseModel);

const ofMonth = statisticsReader<PersonMonth>();
export const loadMonthAverage = ofMonth('/api/user/app/month-average', MonthAverageResponseModel);
export const loadMonthAverageInfo = ofMonth(
  '/api/user/app/month-average-info',
  listOf(MonthAverageInfoResponseModel),
);

/**
 * The day and month readers take the same body; only the address decides which period `date`
 * stands for.
 */
const ofTeam = statisticsReader<TeamDate>();
/**
 * One list type serves both requests for people, by day and by month.
 */
const people = listOf(TeamMonthAverageInfoResponseModel);
export const loadTeamDay = ofTeam('/api/user/app/team-day-average', TeamDayAverageResponseModel);
export const loadTeamMonth = ofTeam('/api/user/app/team-month-average', TeamMonthAverageResponseModel);
export const loadTeamDayPeople = ofTeam('/api/user/app/team-day-average-info', people);
export const loadTeamMonthPeople = ofTeam('/api/user/app/team-month-average-info', people);
