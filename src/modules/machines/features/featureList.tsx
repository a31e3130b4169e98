import { toast } from '#/core/notices';
import { FilterButton } from '#/kit/filter/FilterButton';
import { filterPage } from '#/kit/filter/filterPage';
import { type FilterDefinition, useFilter } from '#/kit/filter/useFilter';
import type { ListDefinition } from '#/kit/list/definition';
import { ListTab } from '#/kit/list/ListPage';
import { pagedRows } from '#/kit/list/serverRows';
import { FeatureDetailsPage, type OfTenant } from '#/modules/machines/pages';
import { EmployeeFeatureItem } from '#/modules/machines/records/EmployeeFeaturePageResponseModel';
import { recordedFeaturesText } from '#/modules/machines/rules/machine';
import { type ContactsTitleList, SelectPeoplePage } from '#/modules/people';
import { type Page, push } from '#/stack';
import { Screen } from '#/ui/basics';
import { NameBadge } from '#/ui/NameBadge';
import { PeopleBadges } from '#/ui/PeopleBadges';

const empty = {
  hasNFC: '',
  hasNFCStr: '',
  hasFace: '',
  hasFaceStr: '',
  hasFingerprint: '',
  hasFingerprintStr: '',
  selectPeopleListJson: '',
};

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

const featureFilter: FilterDefinition<keyof typeof empty> = {
  name: 'feature-filter',
  empty,
  fields: [
    { kind: 'own', label: '部门/人员', keys: ['selectPeopleListJson'], Row: PeopleRow },
    { kind: 'one', label: '人脸特征', keys: ['hasFace', 'hasFaceStr'], options },
    { kind: 'one', label: '指纹特征', keys: ['hasFingerprint', 'hasFingerprintStr'], options },
    { kind: 'one', label: 'NFC特征', keys: ['hasNFC', 'hasNFCStr'], options },
  ],
  stored: filter => ({
    ...filter,
    ...flagsOf(filter),
    selectPeopleListJson: filter.selectPeopleListJson || '[]',
  }),
};

export const FeatureFilterPage = filterPage(featureFilter);

/** A flag that is null sets no condition. */
function flagsOf({ hasFace, hasFingerprint, hasNFC }: typeof empty) {
  const flag = (text: string) => (text ? text === 'true' : null);
  return { hasFace: flag(hasFace), hasFingerprint: flag(hasFingerprint), hasNFC: flag(hasNFC) };
}

/** What the server is asked for. */
const conditionsOf = (filter: typeof empty) => ({
  userIds: peopleIn(filter.selectPeopleListJson).map(({ userId }) => userId),
  ...flagsOf(filter),
});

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
  const conditions = conditionsOf(useFilter(featureFilter).filter);
  const { userIds, ...flags } = conditions;
  const isOn = userIds.length > 0 || Object.values(flags).some(flag => flag !== null);
  return (
    <Screen
      title="特征管理"
      action={<FilterButton isOn={isOn} onClick={() => void push(FeatureFilterPage, {})} />}
    >
      <ListTab definition={employees} args={{ tenantId, conditions }} />
    </Screen>
  );
};
