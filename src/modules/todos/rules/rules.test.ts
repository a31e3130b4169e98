import { expect, test } from 'vitest';
import { localIso } from '#/core/format/dates';
import { filterQuery } from '#/kit/filter/useFilter';
import { PersonalAgencyDetailsResponseModel } from '#/modules/todos/records/toDoDetails';
import { personalToDoFilter, workToDoFilter } from '#/modules/todos/toDoFilters';
import { attendanceTarget } from './attendanceTarget';
import { dayCellRows } from './dayCell';
import { firstToDoEntry, toDoBody } from './toDoEntry';
import { ownToDoState } from './toDoStates';

// A date after today moves back a year: 12月 read on 2026-01-03 is 2025-12-01. 2-29 read in January
// 2025 lands in 2024, the last leap year. 3月份月考勤异常汇总 gives today, because the month pattern must
// match the whole title.
test.each([
  ['3月考勤异常', '2026-05-20', '2026-03-01', true],
  ['5月考勤异常', '2026-05-01', '2026-05-01', true],
  ['12月考勤异常', '2026-01-03', '2025-12-01', true],
  ['13月考勤异常', '2026-05-20', '2026-05-20', true],
  ['上月考勤异常', '2026-05-20', '2026-05-20', true],
  ['3月份月考勤异常汇总', '2026-05-20', '2026-05-20', true],
  ['考勤提醒：12-5日考勤异常', '2026-12-05', '2026-12-05', false],
  ['12-31日考勤异常', '2026-01-01', '2025-12-31', false],
  ['2-29日考勤异常', '2025-01-10', '2024-02-29', false],
  ['2-30日考勤异常', '2026-05-20', '2026-05-20', false],
  ['5-0日考勤异常', '2026-05-20', '2026-05-20', false],
  ['请补卡', '2026-05-20', '2026-05-20', false],
])('"%s", read on %s, is about %s', (title, today, selectDate, initialMonthStatistics) => {
  // The month flag needs only the words 月考勤异常, so it stays true where the date falls back to
  // today.
  expect(attendanceTarget(title, today)).toEqual({ selectDate, initialMonthStatistics });
});

// The last entry with a known state wins: in [2, 5] the unknown 5 is passed over and 2 counts.
test.each([
  [[], undefined, undefined],
  [[0], '进行中', true],
  [[2], '已逾期', true],
  [[0, 1], '已完成', false],
  [[2, 5], '已逾期', true],
  [[5], undefined, undefined],
])('own entries with the states %j read %s', (states, text, canComplete) => {
  const own = states.map(executorStatus => ({ userId: 'me', userName: null, executorStatus }));
  // The other person's entry stands last, so a search that ignored `userId` would read 进行中 in
  // every row.
  const state = ownToDoState([...own, { userId: 'other', userName: null, executorStatus: 0 }], 'me');
  expect([state?.text, state?.canComplete]).toEqual([text, canComplete]);
});

test('a query covers whole days, and names a state only if one is chosen', () => {
  const nothing = { title: '', startAt: null, endAt: null, sortType: '1' };
  expect(filterQuery(workToDoFilter, { sortType: '' })).toStrictEqual({ source: '', ...nothing });
  // Strict equality fails even on a `taskExecutorType` key that holds undefined, so the key must
  // be absent.
  expect(filterQuery(personalToDoFilter, { statusType: '' })).toStrictEqual(nothing);
  expect(
    filterQuery(personalToDoFilter, {
      statusType: '0',
      sortType: '0',
      startTime: '2024-03-05',
      endTime: '2024-03-05',
    }),
  ).toEqual({
    title: '',
    startAt: '2024-03-05T00:00:00.000',
    endAt: '2024-03-05T23:59:59.000',
    sortType: '0',
    taskExecutorType: '0',
  });
});

test.each([
  [5, 5, 0],
  [6, 4, 2],
])('a day with %i entries shows %i and counts %i', (count, shown, hidden) => {
  expect(dayCellRows(Array(count).fill('会'))).toEqual({ shown: Array(shown).fill('会'), hidden });
});

const user = { userId: 'me', userName: '陈建国' };

test('a new schedule entry begins on its day, belongs to the user, and is always in the calendar', () => {
  const args = { ...user, isSchedule: true, dateTime: '2026-05-01' };
  expect(toDoBody({ ...firstToDoEntry(args), title: ' 早会 ', degreeType: 0 }, args)).toMatchObject({
    title: '早会',
    degreeType: '0',
    startedAt: '2026-05-01T00:00:00.000',
    isSynchronizeDate: true,
    warmingTime: 0,
    executors: ['me'],
  });
});

test('an edit sends back what the user has not touched, and an unknown importance must be chosen again', () => {
  const kept = { title: '点检', isSynchronizeDate: true, isWarming: false, warmingTime: 9, warmingType: 0 };
  const file = { fileName: '图纸.pdf', blobName: 'a.pdf' };
  const agencyData = PersonalAgencyDetailsResponseModel.fromJson({
    ...kept,
    id: '1',
    degreeType: 7,
    startedAt: '2026-05-01T00:30:00.25Z',
    endAt: '2026-05-02T18:00:00',
    createAt: '2026-05-01T08:00:00',
    isCollection: false,
    isEditOrDelete: true,
    executors: [{ userId: 'nameless', executorStatus: 1 }],
    attachments: [{ id: 'f', ...file }],
  });
  const args = { ...user, agencyData };
  const entry = firstToDoEntry(args);
  expect(entry.degreeType).toBeNull();
  // The start has a Z, so it is expected in local time and without its fraction. The end names no
  // zone and keeps its hours.
  expect(toDoBody({ ...entry, degreeType: 2 }, args)).toEqual({
    ...kept,
    description: '',
    degreeType: '2',
    startedAt: localIso(new Date('2026-05-01T00:30:00Z')),
    endAt: '2026-05-02T18:00:00.000',
    executors: ['nameless'],
    attachments: [file],
  });
});
