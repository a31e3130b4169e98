/*
 * Defines the requests for attendance figures of a person or a team. Each reader is built in
 * steps: first the type of the body, then the address and the record to read. The result is a
 * function that posts a body with a scope and an abort signal.
 */
import { type TokenScope, XHttp } from '#/core/XHttp';
import {
  MonthAverageInfoResponseModel,
  MonthAverageResponseModel,
} from '#/modules/attendance/records/MonthAverageResponseModel';
import {
  TeamDayAverageResponseModel,
  TeamMonthAverageInfoResponseModel,
  TeamMonthAverageResponseModel,
} from '#/modules/attendance/records/TeamDayAverageResponseModel';
import { UserClockStatisticsDayResponseModel } from '#/modules/attendance/records/UserClockStatisticsDayResponseModel';
import { UserClockStatisticsMonthResponseModel } from '#/modules/attendance/records/UserClockStatisticsMonthResponseModel';
import { type Kind, listOf, required } from '#/records/codec';

/** A day is sent as "2026-05-06", a month as any moment within it. */
type PersonDay = { userId: string; clockDate: string };
type PersonMonth = { userId: string; month: string };
type TeamDate = { departId: string; date: string };

/**
 * The first, empty call exists for the types. Body has to be named by hand, while Value and
 * Missing are inferred from the record, and TypeScript cannot mix the two in one call.
 */
const reader =
  <Body>() =>
  <Value, Missing>(url: string, as: Kind<Value, Missing>) =>
  (body: Body, scope: TokenScope | undefined, signal: AbortSignal): Promise<Value> =>
    XHttp.postJson(url, body, { scope, signal, as: required(as), decimalsAsText: true });

const ofDay = reader<PersonDay>();
export const readDayRecord = ofDay('/api/user/app/day', UserClockStatisticsDayResponseModel);
/**
 * The month is asked for by a day within it, so the body is the same as for a single day.
 */
export const readMonthRecord = ofDay('/api/user/app/month', UserClockStatisticsMonthResponseModel);

const ofMonth = reader<PersonMonth>();
export const readMonthAverage = ofMonth('/api/user/app/month-average', MonthAverageResponseModel);
export const readMonthAverageInfo = ofMonth(
  '/api/user/app/month-average-info',
  listOf(MonthAverageInfoResponseModel),
);

const ofTeam = reader<TeamDate>();
/**
 * The day and the month list people in the same form, so both requests share this reader.
 */
const people = listOf(TeamMonthAverageInfoResponseModel);
export const readTeamDay = ofTeam('/api/user/app/team-day-average', TeamDayAverageResponseModel);
export const readTeamMonth = ofTeam('/api/user/app/team-month-average', TeamMonthAverageResponseModel);
export const readTeamDayPeople = ofTeam('/api/user/app/team-day-average-info', people);
export const readTeamMonthPeople = ofTeam('/api/user/app/team-month-average-info', people);
