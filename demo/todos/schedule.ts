/*
 * Gives the calendar two POST routes, one for the grid around a month and one for a single day.
 * Both read the user's to-dos from the shared book at each request. The same filter decides what
 * falls on a day, so the two answers agree.
 */
import { type Api, Refusal } from '../Api';
import { textOf } from '../common/enums';
import { daysAgo } from '../moments';
import { statusFor, type ToDo } from './ToDo';
import type { ToDoBook } from './ToDoBook';

/** A month is answered with the days around it that a calendar of six weeks can show. */
const DAYS_BEFORE_MONTH = 6;
/**
 * Six days before the 1st and 42 from it on, so a grid of 42 cells that starts on the 1st still
 * finds its last cell.
 */
const ANSWERED_DAYS = 48;

/** The calendar: every entry that is synchronised with it, on each day from its start to its end. */
export function schedule(api: Api, book: ToDoBook) {
  api.post(
    '/api/user-date-schedule/month',
    ({ session: { user }, body }) => {
      const all = book.of(user);
      const [year = 0, month = 0] = dayIn(body.date).split('-').map(Number);
      return Array.from({ length: ANSWERED_DAYS }, (_, index) => {
        // Day numbers below 1 roll back into the month before: index 0 of March 2026 is day -5, so
        // 23 February. UTC keeps `toISOString` on the same day in every time zone.
        const date = new Date(Date.UTC(year, month - 1, 1 + index - DAYS_BEFORE_MONTH));
        const day = date.toISOString().slice(0, 10);
        return {
          date: `${day}T00:00:00`,
          dateString: day,
          dayOfWeek: date.getUTCDay(),
          isToDay: daysAgo(0).startsWith(day),
          taskTitle: onDay(all, day).map(({ title, degreeType }) => ({ title, degreeType })),
        };
      });
    },
    'host',
  );

  api.post(
    '/api/user-date-schedule/day',
    ({ session: { user }, body }) => {
      const day = dayIn(body.date);
      return { date: day, optionsInfo: onDay(book.of(user), day).map(toDo => option(toDo, user.id)) };
    },
    'host',
  );
}

function dayIn(date: unknown) {
  const day = /^\d{4}-\d\d-\d\d/.exec(String(date))?.[0];
  if (!day) throw new Refusal(400, '日期格式不正确');
  return day;
}

/**
 * A start needs its time cut off, as "2026-05-01T09:00" sorts after "2026-05-01". An end may keep
 * it, so the last day still counts.
 */
const onDay = (all: readonly ToDo[], day: string) =>
  all
    .filter(
      ({ isSynchronizeDate, startedAt, endAt }) =>
        isSynchronizeDate && startedAt.slice(0, 10) <= day && day <= endAt,
    )
    .sort((one, other) => one.startedAt.localeCompare(other.startedAt));

function option(toDo: ToDo, userId: string) {
  const { id, title, startedAt, endAt, degreeType, executors, creatorId } = toDo;
  const executorStatus = statusFor(toDo, userId);
  return {
    id,
    title,
    startAt: startedAt,
    endAt,
    timeSpan: `${startedAt.slice(11, 16)}-${endAt.slice(11, 16)}`,
    source: executors.every(one => one.userId === creatorId) ? '日程' : '个人待办',
    degreeType,
    degreeTypeText: textOf('OA.UserTask.DegreeType', degreeType),
    executorStatus,
    executorStatusText: textOf('OA.UserTask.TaskExecutorType', executorStatus),
  };
}
