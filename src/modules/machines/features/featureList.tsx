import { toast } from '#/core/notices';
import { FilterButton } from '#/kit/filter/FilterButton';
import { filterPage } from '#/kit/filter/filterPage';
import { type FilterDefinition, filterQuery, type PageField, useFilter } from '#/kit/filter/useFilter';
import type { ListDefinition } from '#/kit/list/definition';
import { withoutBlanks } from '#/kit/list/filters';
import { ListTab } from '#/kit/list/ListPage';
import { pagedRows } from '#/kit/list/serverRows';
import { FeatureDetailsPage, type OfTenant } from '#/modules/machines/pages';
import { EmployeeFeatureItem } from '#/modules/machines/records/features';
import { recordedFeaturesText } from '#/modules/machines/rules/machine';
import { type ContactsTitleList, SelectPeoplePage } from '#/modules/people';
import { type Page, push } from '#/stack';
import { Screen } from '#/ui/page/Screen';
import { NameBadge } from '#/ui/people/NameBadge';
import { PeopleBadges } from '#/ui/people/PeopleBadges';

const options = async () => [
  { label: '全部', value: '' },
  { label: '未录入', value: 'false' },
  { label: '已录入', value: 'true' },
];

const peopleIn = (json: string): ContactsTitleList[] => JSON.parse(json || '[]');

function PeopleRow({ text, onChange }: { text: string; onChange(text: string): void }) {
  const chosen = peopleIn(text);
  /** The server finds people by their account. */
  function take(people: readonly ContactsTitleList[]) {
    const names = people.filter(({ userId }) => !userId).map(({ displayName }) => displayName);
    if (names.length) toast(`${names.join('、')}还没有账号，不能用于查询`);
    onChange(JSON.stringify(people.filter(({ userId }) => userId)));
  }
  return (
    <div className="mx-15 border-line border-b pb-6">
      <PeopleBadges
        hint="请选择"
        people={chosen}
        onChange={take}
        add={{ label: '添加人员', pick: () => push(SelectPeoplePage, { chosen }) }}
      />
    </div>
  );
}

/** A flag that is null sets no condition. */
const flagField = (label: string, key: string): PageField => ({
  kind: 'one',
  label,
  keys: [key, `${key}Str`],
  options,
  sent: text => ({ [key]: text ? text === 'true' : null }),
});

const featureFilter: FilterDefinition = {
  name: 'feature-filter',
  fields: [
    {
      kind: 'own',
      label: '部门/人员',
      keys: ['selectPeopleListJson'],
      Row: PeopleRow,
      sent: json => ({ userIds: peopleIn(json).map(({ userId }) => userId) }),
    },
    flagField('人脸特征', 'hasFace'),
    flagField('指纹特征', 'hasFingerprint'),
    flagField('NFC特征', 'hasNFC'),
  ],
  stored(filter) {
    const { userIds: _, ...flags } = filterQuery(featureFilter, filter);
    return { ...filter, ...flags, selectPeopleListJson: filter.selectPeopleListJson || '[]' };
  },
};

/** 查询 */
const FeatureFilterPage = filterPage(featureFilter);

const employees: ListDefinition<EmployeeFeatureItem, OfTenant & { conditions: object }> = {
  title: '特征管理',
  keyOf: ({ userId }) => userId,
  refreshOn: ['set_employee_face'],
  load: pagedRows('/api/employee-feature/page', EmployeeFeatureItem, ({ conditions }) => conditions),
  Card: ({ row }) => (
    <div className="flex items-center gap-12">
      <NameBadge name={row.userName} size={40} />
      <div className="min-w-0 flex-1">
        <p className="truncate text-15">
          {row.userName}
          <span className="ml-4 text-12 text-faint">{recordedFeaturesText(row)}</span>
        </p>
        <p className="truncate text-12 text-faint">{row.organizationUnitName}</p>
      </div>
    </div>
  ),
  open: ({ userId }, { tenantId }) => push(FeatureDetailsPage, { userId: userId ?? undefined, tenantId }),
};

export const FeatureListPage: Page<OfTenant> = ({ tenantId }) => {
  const conditions = filterQuery(featureFilter, useFilter(featureFilter).filter);
  const isOn = Object.keys(withoutBlanks(conditions)).length > 0;
  return (
    <Screen
      title="特征管理"
      action={<FilterButton isOn={isOn} onClick={() => void push(FeatureFilterPage, {})} />}
    >
      <ListTab definition={employees} args={{ tenantId, conditions }} />
    </Screen>
  );
};
