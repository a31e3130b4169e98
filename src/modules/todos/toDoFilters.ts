/*
 * Describes the filters of the work and the personal to-dos as data. Each field names the keys
 * under which its choice is kept, and its `sent` turns that choice into a part of the query. The
 * filter pages are built from the same definitions that the lists use for their queries, so a
 * change to a field reaches both.
 */
import { SPUtils } from '#/core/session/SPUtils';
import { enumOptions } from '#/kit/filter/enumOptions';
import { filterPage } from '#/kit/filter/filterPage';
import type { FilterDefinition, PageField } from '#/kit/filter/useFilter';
import { scopeIn } from '#/kit/load/pageArgs';
import { loadSourceNames } from './requests';

const DEFAULT_SORT = '1';

const sharedFields: readonly PageField[] = [
  { kind: 'text', label: '标题', keys: ['titleContent'], hint: '请输入待办标题', sent: title => ({ title }) },
  {
    kind: 'period',
    label: '截止日期',
    keys: ['startTime', 'endTime'],
    // Either end can be missing and is then sent as null, which leaves the period open on that
    // side.
    sent: (from, to) => ({
      startAt: from ? `${from}T00:00:00.000` : null,
      endAt: to ? `${to}T23:59:59.000` : null,
    }),
  },
  {
    kind: 'one',
    label: '排序',
    ask: '排序',
    keys: ['sortType', 'sortTypeName'],
    sent: value => ({ sortType: value || DEFAULT_SORT }),
    options: enumOptions('Ruzazuz.VOZ.OA.UserTask.UserToDoSortType'),
  },
];

export const workToDoFilter: FilterDefinition = {
  name: 'work_agency_filter',
  fields: [
    {
      kind: 'one',
      label: '来源',
      ask: '来源',
      // The name is also the value.
      keys: ['appName', 'appName'],
      sent: source => ({ source }),
      options: async args =>
        (await loadSourceNames(scopeIn(args))).map(name => ({ value: name, label: name })),
    },
    ...sharedFields,
  ],
};

export const personalToDoFilter: FilterDefinition = {
  name: 'personal-agency-filter',
  fields: [
    ...sharedFields,
    {
      kind: 'one',
      label: '完成状态',
      ask: '完成状态',
      keys: ['statusType', 'statusTypeName'],
      // No choice adds no key at all, rather than an empty one. State '0' is a non-empty text, so
      // it is sent.
      sent: value => (value ? { taskExecutorType: value } : {}),
      options: enumOptions('Ruzazuz.VOZ.OA.UserTask.TaskExecutorType'),
    },
  ],
};

export const WorkAgencyFilterPage = filterPage(workToDoFilter);
export const PersonalAgencyFilterPage = filterPage(personalToDoFilter);

/** The filter pages ask for their choices with the organisation's token. A user without an organisation has none. */
export const toDoFilterArgs = () => ({ scope: SPUtils.getTenantToken() ? 'tenant' : 'host' }) as const;
