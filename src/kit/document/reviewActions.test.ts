import { expect, test } from 'vitest';
import type { DocumentRoutes } from './definition';
import { reviewActions } from './reviewActions';

const readOnly: DocumentRoutes = { list: '/list', load: 'GET /{id}' };
const all: DocumentRoutes = {
  ...readOnly,
  update: 'PUT /{id}',
  review: 'PUT /review',
  unreview: 'PUT /unreview',
  remove: 'DELETE /{id}',
};

test.each([
  [0, all, true, '审核 编辑 删除'],
  [null, all, true, '审核 编辑 删除'],
  [0, { ...all, update: undefined }, true, '审核 删除'],
  [1, all, true, ''],
  [2, all, true, '反审'],
  [2, all, false, ''],
  [3, all, true, ''],
  [0, readOnly, true, ''],
  [2, readOnly, true, ''],
])('the actions in state %s, case %#', (toExamineStatus, routes, canUnreview, labels) => {
  const actions = reviewActions({ id: '1', toExamineStatus }, { routes, canUnreview, Form: () => null });
  expect(actions.map(({ label }) => label).join(' ')).toBe(labels);
});
