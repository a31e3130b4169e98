import { expect, test } from 'vitest';
import { type FilterFields, periodProblem, withoutBlanks } from './filters';

test('a period needs both ends or none', () => {
  const fields = { visited: { kind: 'period', label: '拜访时间', what: '拜访' } } satisfies FilterFields;
  expect(periodProblem(fields, { visited: { from: '2026-05-01' } })).toBe('请选择拜访结束时间');
  expect(periodProblem(fields, { visited: { to: '2026-05-01' } })).toBe('请选择拜访开始时间');
  expect(periodProblem(fields, { visited: { from: '2026-05-01', to: '2026-05-02' } })).toBeUndefined();
  expect(periodProblem(fields, {})).toBeUndefined();
});

test('only what says something is kept, zero included', () => {
  expect(withoutBlanks({ text: ' ', none: [], period: {}, status: 0, states: [0], name: ' 轴承 ' })).toEqual({
    status: 0,
    states: [0],
    name: '轴承',
  });
});
