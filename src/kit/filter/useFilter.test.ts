/*
 * Runs one definition with a choice, a period and picked things through `emptyFilter` and
 * `filterQuery`, without drawing a page.
 */
import { expect, test } from 'vitest';
import { emptyFilter, type FilterDefinition, filterQuery } from './useFilter';

test('one entry is enough: it is stored under its keys and sent when it is set', () => {
  const filter: FilterDefinition = {
    name: 'personal-agency-filter',
    fields: [
      { kind: 'one', label: '方式', keys: ['way', 'wayName'], options: async () => [] },
      { kind: 'period', label: '日期', keys: ['from', 'to'] },
      {
        kind: 'picked',
        label: '人员',
        keys: ['userIds'],
        pick: async () => [],
        nameOf: String,
        send: ({ id }) => id,
      },
    ],
  };
  expect(emptyFilter(filter)).toEqual({ way: '', wayName: '', from: '', to: '', userIds: '' });
  // The strict comparison also fails on keys that are present but undefined, so unset conditions
  // must be left out entirely.
  expect(filterQuery(filter, emptyFilter(filter))).toStrictEqual({});
  const chosen = {
    way: '0',
    wayName: '电话',
    from: '2024-03-05',
    to: '2024-03-06',
    userIds: '[{"id":"u1"}]',
  };
  // '0' is a text that is not empty, so it is sent; `wayName` serves display only and is not.
  expect(filterQuery(filter, chosen)).toEqual({
    way: '0',
    from: '2024-03-05',
    to: '2024-03-06',
    userIds: ['u1'],
  });
});
