/*
 * Describes how the attendance and salary sheets are loaded, laid out as rows and answered, and
 * has `sheetPage` turn each description into pages. Both kinds pass the sheet's own `scope` with
 * loading and answering, so both calls name the same organisation. The exported names must stay as
 * they are, because `pages.ts` picks them out of this module by string.
 */
import { XHttp } from '#/core/http/XHttp';
import {
  SalaryConfirmDetailsResponseModel,
  StatisticsConfirmDetailsResponseModel,
} from '#/modules/attendance/records/confirmationSheets';
import { answeredTrue } from '#/records/answeredTrue';
import { required } from '#/records/codec';
import { type SheetKind, sheetPage } from './sheetPage';

const attendance: SheetKind<StatisticsConfirmDetailsResponseModel> = {
  subject: '考勤',
  load: ({ id, scope }, signal) =>
    XHttp.postUrlencoded(
      '/api/attendance-client/confirm/get-info-by-id',
      { id },
      { scope, signal, decimalsAsText: true, as: required(StatisticsConfirmDetailsResponseModel) },
    ),
  // Nine rows are fixed, and the server's `options` go in after the trip days: two options make
  // eleven rows. Without a sheet the nine labels remain, with undefined values.
  rows: sheet => [
    ['应到出勤天数', sheet?.dutyDays],
    ['实际出勤天数', sheet?.actualDays],
    ['出差天数', sheet?.tripDays],
    ...(sheet?.options ?? []).map(({ title, value }) => [title, value] as const),
    ['加班天数', sheet?.overTime],
    ['迟到次数', sheet?.lateCount],
    ['早退次数', sheet?.earlyCount],
    ['上班缺卡次数', sheet?.onWorkCardCount],
    ['下班缺卡次数', sheet?.offWorkCardCount],
    ['旷工天数', sheet?.absenteeismDays],
  ],
  // Yes and no share one address; the choice travels as the text "true" or "false".
  answer: ({ id, scope }, isCorrect) =>
    XHttp.postUrlencoded(
      '/api/attendance-client/confirm/user-confirm',
      { id, isConfirm: String(isCorrect) },
      { scope, as: answeredTrue },
    ),
  done: '提交成功',
  posts: 'confirm_refresh',
};

/** A salary sheet lives in its open page only. It is never stored or logged. */
const salary: SheetKind<SalaryConfirmDetailsResponseModel> = {
  subject: '薪资',
  load: ({ id, scope }, signal) =>
    XHttp.get('/api/salary/confirm/get-detail-by-id', {
      params: { id },
      scope,
      signal,
      decimalsAsText: true,
      as: required(SalaryConfirmDetailsResponseModel),
    }),
  // Without a sheet there are no rows at all.
  rows: sheet => sheet?.items.map(({ name, value }) => [name, value]) ?? [],
  isPrivate: true,
  // Here the address carries the choice, so the body holds only the id.
  answer: ({ id, scope }, isCorrect) =>
    XHttp.postUrlencoded(
      isCorrect ? '/api/salary/confirm/user-confirm' : '/api/salary/confirm/user-applyreview',
      { id },
      { scope, as: answeredTrue },
    ),
};

export const StatisticsConfirmDetailsPage = sheetPage(attendance, 'certificate');
export const StatisticsNotConfirmDetailsPage = sheetPage(attendance, 'review');
export const StatisticsNotConfirmNewPage = sheetPage(attendance);
export const SalaryConfirmPage = sheetPage(salary);
