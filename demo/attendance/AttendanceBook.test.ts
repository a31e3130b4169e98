/*
 * Checks what AttendanceBook makes up at three moments of March 2027: just after the month begins,
 * at noon on a Sunday, and just before it ends. The fixed clock shows that today is a working day
 * even on a Sunday and that no record lies ahead of now.
 */
import { afterEach, expect, test, vi } from 'vitest';
import { people } from '../people/people';
import { AttendanceBook } from './AttendanceBook';

// Setting the system time replaces the real clock, so it must be restored after each case.
afterEach(() => vi.useRealTimers());
const organisation = people().organisations[0]!;

test.each(['2027-03-01T00:05', '2027-03-07T12:00', '2027-03-31T23:55'])(
  'on %s today is open, nothing lies in the future, and last month has every exception',
  moment => {
    vi.setSystemTime(`${moment}:00+08:00`);
    const book = new AttendanceBook();
    const team = book.team(organisation);
    expect(team).toHaveLength(12);
    expect(book.day(organisation, 'user-02')).toEqual({
      date: moment.slice(0, 10),
      state: 'work',
      shift: expect.anything(),
    });
    const punches = team
      .flatMap(({ id }) => book.month(organisation, id, '2027-03'))
      .flatMap(({ on, off }) => [on, off]);
    expect(punches.filter(punch => punch && punch.time > book.now())).toEqual([]);

    // February 2027 has 24 working days, more than the 20 entries in the list of events, so each
    // kind must turn up.
    const days = book.month(organisation, 'user-01', '2027-02');
    const seen = days.flatMap(day => [book.typeOf(day, 'on'), book.typeOf(day, 'off'), day.approval?.kind]);
    const kinds = 'normal late veryLate early missed madeUp outside leave trip outing overtime'.split(' ');
    expect(seen).toEqual(expect.arrayContaining(kinds));
    expect(days.some(book.isAbsent)).toBe(true);
  },
);
