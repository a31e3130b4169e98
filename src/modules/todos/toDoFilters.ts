import { SPUtils } from '#/core/SPUtils';
import { enumOptions } from '#/kit/filter/enumOptions';
import { filterPage } from '#/kit/filter/filterPage';
import type { FilterDefinition, PageField } from '#/kit/filter/useFilter';
import { scopeIn } from '#/kit/load/pageArgs';
import { loadSourceNames } from './requests';

const shared = { titleContent: '', startTime: '', endTime: '', sortType: '', sortTypeName: '' };
type SharedKey = keyof typeof shared;

const sharedFields: readonly PageField<SharedKey>[] = [
  { kind: 'text', label: '标题', keys: ['titleContent'], hint: '请输入待办标题' },
  { kind: 'period', label: '截止日期', keys: ['startTime', 'endTime'] },
  {
    kind: 'one',
    label: '排序',
    ask: '排序',
    keys: ['sortType', 'sortTypeName'],
    options: enumOptions('Ruzazuz.VOZ.OA.UserTask.UserToDoSortType'),
  },
];

export const workToDoFilter: FilterDefinition<SharedKey | 'appName'> = {
  name: 'work_agency_filter',
  empty: { appName: '', ...shared },
  fields: [
    {
      kind: 'one',
      label: '来源',
      ask: '来源',
      // The name is also the value.
      keys: ['appName', 'appName'],
      options: async args =>
        (await loadSourceNames(scopeIn(args))).map(name => ({ value: name, label: name })),
    },
    ...sharedFields,
  ],
};

export const personalToDoFilter: FilterDefinition<SharedKey | 'statusType' | 'statusTypeName'> = {
  name: 'personal-agency-filter',
  empty: { statusTypeName: '', statusType: '', ...shared },
  fields: [
    ...sharedFields,
    {
      kind: 'one',
      label: '完成状态',
      ask: '完成状态',
      keys: ['statusType', 'statusTypeName'],
      options: enumOptions('Ruzazuz.VOZ.OA.UserTask.TaskExecutorType'),
    },
  ],
};

export const WorkAgencyFilterPage = filterPage(workToDoFilter);
export const PersonalAgencyFilterPage = filterPage(personalToDoFilter);

/** The filter pages ask for their choices with the organisation's token. A user without an organisation has none. */
export const toDoFilterArgs = () => ({ scope: SPUtils.getTenantToken() ? 'tenant' : 'host' }) as const;
