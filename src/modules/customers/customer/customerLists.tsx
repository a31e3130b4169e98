// 我管理的客户, 我负责的客户, 我参与的客户 and 客户公海池

import { XHttp } from '#/core/http/XHttp';
import { CustomStatusHandler } from '#/kit/choices/CustomStatusHandler';
import { IndustryHandler } from '#/kit/choices/IndustryHandler';
import type { TickedIndustry } from '#/kit/choices/industries';
import { lookUp } from '#/kit/choices/lookUp';
import { CallButton } from '#/kit/contacts/CallButton';
import { enumOptions, optionsOf } from '#/kit/filter/enumOptions';
import { CreateButton } from '#/kit/list/CreateButton';
import type { ListDefinition } from '#/kit/list/definition';
import type { FilterFields } from '#/kit/list/filters';
import { listPage, listTab } from '#/kit/list/ListPage';
import { pagedRows } from '#/kit/list/serverRows';
import { Loaded } from '#/kit/load/Loaded';
import { useLoad } from '#/kit/load/useLoad';
import { customerMapButton } from '#/modules/customers/home/mapButton';
import { CustomerAddPage, type CustomerBusinessType, CustomerDetailPage } from '#/modules/customers/pages';
import { pageOf, required } from '#/records/codec';
import { push } from '#/stack';
import { Tags } from '#/ui/labels/Tags';
import { Empty } from '#/ui/page/Empty';
import { Screen } from '#/ui/page/Screen';
import { TabPages } from '#/ui/page/TabPages';
import { Line, LinePairs } from '#/ui/rows/Line';
import { CustomerDetailResponseModel as Customer, CustomerPool, OfferedTag } from './records/customers';
import { phonesOfCustomer } from './rules/customerPhones';
import { customerViews, MANAGE, MASTER, PARTICIPANT, POOL } from './views';

/**
 * The call button is drawn only when there is a phone text; otherwise the text takes the full
 * width. `min-w-0` lets the text column shrink, so a long line is cut instead of pushing the
 * button aside.
 */
function CustomerCard({ row }: { row: Customer }) {
  return (
    <div className="flex items-center gap-12">
      <div className="min-w-0 flex-1">
        <h3 className="text-15 font-medium">{row.customerName || '--'}</h3>
        <LinePairs>
          <Line label="负责人" oneLine>
            {row.masterUserName || '--'}
          </Line>
          <Line label="电话" oneLine>
            {row.customerPhoneText || '--'}
          </Line>
          <Line label="标签">
            <Tags tags={row.customerTags.map(({ tag }) => tag ?? '')} most={5} />
          </Line>
        </LinePairs>
      </div>
      {row.customerPhoneText && <CallButton phones={phonesOfCustomer(row)} />}
    </div>
  );
}

/**
 * Drops the page around the tags, as the options are made from the plain list.
 */
const loadFilterTags = async () =>
  (await lookUp('/api/rule-setting/tag-list', { as: required(pageOf(OfferedTag)) })).items;

/**
 * Takes the last part of the enum's name, such as `PersonnelScaleEnum`, and puts the shared part
 * in front. The compiler does not catch a misspelt name, since it is a plain string.
 */
const codesOf = (list: string) => enumOptions(`Ruzazuz.VOZ.CRM.Customer.${list}`, { shouldRemove: true });

/**
 * Shared by the pool lists and the others, so a change here shows in both.
 */
const kindFilters: FilterFields = {
  customerLevels: { kind: 'many', label: '客户级别', options: codesOf('CustomerLevelEnum') },
  customerStateIds: {
    kind: 'many',
    label: '客户状态',
    options: optionsOf(CustomStatusHandler.getCustomStatus, 'id', 'stateName'),
  },
  customerIndustrys: {
    kind: 'picked',
    label: '客户行业',
    pick: IndustryHandler.showIndustryLevelPicker,
    nameOf: ({ name }: TickedIndustry) => name,
    // The name serves for display only. The level is sent along with the code.
    send: ({ level, code }: TickedIndustry) => ({ level, code }),
  },
};

/**
 * Kept apart from `kindFilters` so that both sets can spread it last, after the fields of their
 * own; object keys keep the order in which they are added.
 */
const creationFilter: FilterFields = {
  creationTime: {
    kind: 'period',
    label: '创建时间',
    what: '创建',
    ends: ['creationTimeBegin', 'creationTimeEnd'],
  },
};

/**
 * In the `MASTER` list the filter for 负责人 is left out: the condition gives `false`, and spreading
 * that adds no keys.
 */
const ownerFilters = (businessType: CustomerBusinessType): FilterFields => ({
  customerTagIds: { kind: 'many', label: '客户标签', options: optionsOf(loadFilterTags, 'id', 'tagName') },
  ...kindFilters,
  ...(businessType !== MASTER && {
    customerMasterName: { kind: 'text', label: '负责人', hint: '请输入负责人' },
  }),
  customerParticipantName: { kind: 'text', label: '参与人', hint: '请输入参与人' },
  ...creationFilter,
});

/**
 * `customerMasterName` is the same key as in `ownerFilters`, but here it is labelled as the former
 * person in charge.
 */
const poolFilters: FilterFields = {
  personnelScales: { kind: 'many', label: '人员规模', options: codesOf('PersonnelScaleEnum') },
  ...kindFilters,
  customerMasterName: { kind: 'text', label: '前负责人姓名', hint: '请输入前负责人姓名' },
  returnTime: {
    kind: 'period',
    label: '退回公海时间',
    what: '退回公海',
    ends: ['returnTimeBegin', 'returnTimeEnd'],
  },
  ...creationFilter,
};

const newCustomerIn = (businessType: CustomerBusinessType) => ({
  label: '新建',
  // Passes no pool id, so a customer created from the tab of one pool is not tied to that pool
  // from here.
  open: () => push(CustomerAddPage, { businessType }),
});

/**
 * One definition serves all four views. `customerList(MANAGE)` takes its title from the view, uses
 * the owner filters, adds nothing to the request and gives the map button the query type.
 * `customerList(POOL, pool)` takes the name of the pool, uses the pool filters and gives the pool
 * id to both the request and the map button.
 */
function customerList(businessType: CustomerBusinessType, pool?: CustomerPool): ListDefinition<Customer> {
  const { title, base, queryType } = customerViews[businessType];
  const inPool = pool && { groupId: pool.id ?? '' };
  return {
    title: pool ? (pool.groupName ?? '') : title,
    search: { hint: '请输入客户名称', name: 'customerName' },
    filters: pool ? poolFilters : ownerFilters(businessType),
    load: pagedRows(`${base}/list`, Customer, inPool),
    Card: CustomerCard,
    // `groupId` and `isDefault` travel along because 从公海移除 reads both from the arguments. Outside
    // a pool they are undefined.
    open: ({ id }) =>
      push(CustomerDetailPage, { id, businessType, groupId: pool?.id, isDefault: pool?.isDefault }),
    create: newCustomerIn(businessType),
    corner: customerMapButton(inPool ?? { queryType }),
  };
}

/**
 * These three are built once, when the module loads. The pool lists cannot be, as each needs a
 * pool that is fetched first.
 */
export const CustomerManagePage = listPage(customerList(MANAGE));
export const CustomerMasterPage = listPage(customerList(MASTER));
export const CustomerParticipantPage = listPage(customerList(PARTICIPANT));

/**
 * Stands outside the component, so `useLoad` gets the same function on each render.
 */
const loadPools = (signal: AbortSignal) =>
  XHttp.get('/api/poolgroup/current-have', { as: required(pageOf(CustomerPool)), signal });

/**
 * Each pool becomes a tab with a list of its own. The create button belongs to the screen and not
 * to the loaded part, so it does not depend on the pools: it is passed even when there are none
 * and the text about missing permission shows.
 */
export function CustomerSeaPage() {
  const pools = useLoad(loadPools);
  return (
    <Screen
      title={customerViews[POOL].title}
      action={<CreateButton create={newCustomerIn(POOL)} args={{}} />}
    >
      <Loaded of={pools}>
        {({ items }) =>
          items.length ? (
            <TabPages tabs={items.map(pool => listTab(customerList(POOL, pool), {}))} />
          ) : (
            <Empty text="暂无权限查看任何分组数据" />
          )
        }
      </Loaded>
    </Screen>
  );
}
