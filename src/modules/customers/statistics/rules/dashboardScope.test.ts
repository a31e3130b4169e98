import { expect, test } from 'vitest';
import { lastVisitPeriod, periodOfOption, startingScope, timeLabels } from './dashboardScope';

test.each([
  ['昨天', '2024-03-01', '2024-02-29', '2024-02-29'],
  ['本周', '2024-03-03', '2024-02-26', '2024-03-03'],
  ['本周', '2024-03-04', '2024-03-04', '2024-03-10'],
  ['上周', '2024-03-03', '2024-02-19', '2024-02-25'],
  ['本月', '2024-02-10', '2024-02-01', '2024-02-29'],
  ['上月', '2024-01-15', '2023-12-01', '2023-12-31'],
])('%s on %s is %s to %s', (label, today, first, last) => {
  expect(periodOfOption(timeLabels.indexOf(label), today)).toEqual({
    startTime: `${first}T00:00:00`,
    endTime: `${last}T23:59:59`,
  });
});

test('the longest time without a visit has no beginning', () => {
  expect(lastVisitPeriod([60], '2024-05-20')).toEqual({
    startTime: '0001-01-01T00:00:00',
    endTime: '2024-03-21T23:59:59',
  });
});

const me = { key: 3, ids: ['me'] };
const saved = (key: number, data: unknown, time = 3) =>
  JSON.stringify({ user: { key, data }, time: { key: time } });

test.each([
  ['nothing', '', [2, 3], me, 4],
  ['nothing, where 本人 is not offered', '', [0, 1], { key: 0, ids: [] }, 4],
  ['nothing, where neither 全公司 nor 本人 is offered', '', [1, 2], me, 4],
  ['no JSON', '{', [0, 3], me, 4],
  ['departments', saved(1, ['d1', 'd2']), [1, 3], { key: 1, ids: ['d1', 'd2'] }, 3],
  [
    'members',
    saved(2, [{ id: 'u1', name: 'A' }, { id: 'u2' }]),
    [2, 3],
    { key: 2, ids: ['u1', 'u2'], label: '1个员工' },
    3,
  ],
  ['an option that is no longer offered', saved(0, null), [2, 3], me, 3],
  ['no ids and an unknown time', saved(1, [], 9), [1, 3], me, 4],
])('the dashboard starts when %s is saved', (_name, setting, offered, people, time) => {
  expect(startingScope(setting, offered, 'me')).toEqual({ people, time });
});
