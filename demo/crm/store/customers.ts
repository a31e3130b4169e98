/*
 * Keeps the customers, their pools and tags, and a log of who added, claimed or released them. A
 * customer belongs to a pool or to a person: `giveCustomer` and `releaseCustomer` switch between
 * the two by changing the stored object, and both write to the log that the statistics read.
 * `customersInView` relies on `masterUserId` alone to tell the two apart. `seedCustomers` goes
 * through the same functions, so its rows and its log agree.
 */
import type { Session } from '../../Api';
import { areas } from '../../common/areas';
import { customerStates } from '../../common/fields';
import { daysAgo } from '../../moments';
import type { Person } from '../../people/people';
import { pick } from '../../rows';
import type { Crm } from './Crm';
import { emptyNumbers, emptyTexts, inChargeOf, madeBy, type Owned, textsOf, visibleTo } from './common';

/** The first pool shows the customers of all pools. */
export const pools = ['全部公海', '华东公海', '展会线索公海'].map((groupName, index) => ({
  id: `pool-${index + 1}`,
  groupName,
  isDefault: index === 0,
}));

/**
 * There are three colour pairs for eight tags, so the fourth tag looks like the first. Background
 * and font use the same index and therefore stay matched.
 */
export const customerTags = '重点跟进 老客户 月结 外资 上市公司 价格敏感 需要样品 专精特新'
  .split(' ')
  .map((tagName, index) => ({
    id: `customer-tag-${index + 1}`,
    tagName,
    backgroundColor: pick(['#E8F0FF', '#FFF0D6', '#D9F5EC'], index),
    fontColor: pick(['#3F6FFA', '#B86E00', '#0B8F6F'], index),
  }));

/**
 * Gives a customer with every key present and nothing filled in. The row type is derived from this
 * object, so a new field has to start here. The arrays are created per call, so no two customers
 * share one.
 */
export const newCustomer = (id: string, customerNo: string, customerName: string, made: Owned) => ({
  id,
  customerNo,
  customerName,
  ...made,
  ...emptyTexts(
    'customerStateId',
    'briefIntroduction',
    'mainProducts',
    'legalPerson',
    'establishmentTime',
    'customerWebsite',
    'remark',
  ),
  ...emptyTexts(
    'country',
    'provinceId',
    'cityId',
    'countyId',
    'detailedAddress',
    'categoryId',
    'customerCategoryName',
  ),
  ...emptyTexts(
    'businessQualificationCertificate',
    'organizationChart',
    'processRequirements',
    'businessLicense',
  ),
  ...emptyTexts('gainUserId', 'gainUserName', 'masterTime', 'returnTime', 'visitTime', 'instanceId'),
  ...emptyTexts('lastModifierId', 'lastModifierUserName', 'lastModificationTime'),
  ...emptyNumbers('longitude', 'latitude', 'creationMoney', 'creditAmount'),
  ...emptyNumbers(
    'customerLevel',
    'manageStatus',
    'customerType',
    'customerNature',
    'customerSource',
    'personnelScale',
  ),
  approvalStatus: 0,
  customerIndustrys: [] as Record<string, string | null>[],
  customerPhones: [] as { phoneNumber: string }[],
  customerTags: [] as { tagId: string; tag: string; backgroundColor?: string; textColor?: string }[],
  customerParticipants: [] as { userId: string; userName: string }[],
  /** Its pools while nobody is in charge of it. */
  groupIds: [] as string[],
  /** Orders for a blocked customer are refused. */
  isBlocked: false,
});
export type Customer = ReturnType<typeof newCustomer>;

/** The keys with which other rows name their customer. */
export const ofCustomer = ({ id, customerNo, customerName }: Customer) => ({
  customerId: id,
  customerNo,
  customerName,
});

/** The names of an area that is given by its ids. */
export function areaNames(provinceId: string | null, cityId: string | null, countyId: string | null) {
  // Each level is searched only inside the one above. An unknown province therefore leaves all
  // three names null, even if the city id exists elsewhere.
  const province = areas?.find(({ id }) => id === provinceId);
  const city = province?.childList?.find(({ id }) => id === cityId);
  const county = city?.childList?.find(({ id }) => id === countyId);
  return {
    provinceName: province?.name ?? null,
    cityName: city?.name ?? null,
    countyName: county?.name ?? null,
  };
}

/**
 * `groupIds` and `isBlocked` are taken out here, so they don't reach the reply. Everything that
 * ends in `Text` is worked out anew on each call and must not be stored.
 */
export function customerReply({ groupIds, isBlocked, ...customer }: Customer) {
  const state = customerStates.find(({ id }) => id === customer.customerStateId);
  const area = areaNames(customer.provinceId, customer.cityId, customer.countyId);
  // `customerAreaText` depends on the key order of `areaNames`: province, city, county. The
  // industry text takes the deepest level that has a name, so a seeded row with `firstName` and
  // `secondName` shows the second. Empty lists give an empty string, not null.
  return {
    ...customer,
    ...area,
    ...textsOf(customer, {
      customerLevel: 'CRM.Customer.CustomerLevelEnum',
      manageStatus: 'CRM.Clues.ManageStatusEnum',
      customerType: 'CRM.Customer.CustomerTypeEnum',
      customerNature: 'CRM.Customer.CustomerNatureEnum',
      customerSource: 'CRM.Customer.CustomerSourceEnum',
      personnelScale: 'CRM.Customer.PersonnelScaleEnum',
      approvalStatus: 'CRM.Orders.ApprovalStatus',
    }),
    isCustomer: true,
    customerStateText: state?.stateName ?? null,
    customerStateColor: state?.stateColor ?? null,
    establishmentTimeText: customer.establishmentTime?.slice(0, 10) ?? null,
    customerAreaText: Object.values(area).filter(Boolean).join('/'),
    customerIndustryText: customer.customerIndustrys
      .map(one => one.fourName ?? one.threeName ?? one.secondName ?? one.firstName)
      .join(','),
    customerPhoneText: customer.customerPhones.map(one => one.phoneNumber).join(','),
    customerTagText: customer.customerTags.map(one => one.tag).join(','),
    customerParticipantText: customer.customerParticipants.map(one => one.userName).join(','),
  };
}

/** The four views, named as in their paths: "/api/customersea/…". */
export const customerViews = ['sea', 'participant', 'master', 'manage'] as const;
/**
 * Derived from the list above, so a view added there is accepted here too. `customersInView` would
 * treat it as `participant`, its fallback.
 */
export type CustomerView = (typeof customerViews)[number];

/**
 * Apart from `sea`, the views start from customers that have someone in charge. A participant thus
 * loses sight of a customer once it is released, although the participant list itself is kept.
 * `visibleTo` decides what the session may see in `manage`.
 */
export function customersInView({ customers }: Crm, session: Session, view: CustomerView) {
  const taken = customers.filter(one => one.masterUserId);
  if (view === 'sea') return customers.filter(one => !one.masterUserId);
  if (view === 'manage') return visibleTo(session, taken);
  if (view === 'master') return taken.filter(one => one.masterUserId === session.userId);
  return taken.filter(one => one.customerParticipants.some(({ userId }) => userId === session.userId));
}

/** The statistics count these. `masterUserId` and `ouId` are those of the person who did it. */
export interface CustomerOperation extends Owned {
  /**
   * `giveCustomer` writes `receive`, `releaseCustomer` writes `release`, and `seedCustomers`
   * writes `add` itself.
   */
  kind: 'add' | 'receive' | 'release';
  customerId: string;
  customerNo: string;
  customerName: string;
  operationTime: string;
  operationUserName: string;
  operationUserOuName: string;
}

/**
 * Puts the newest entry first. The customer's number and name are copied, so an entry keeps them
 * as they were when the customer is renamed later.
 */
export function countOperation(
  crm: Crm,
  kind: CustomerOperation['kind'],
  customer: Customer,
  by: Person,
  time = daysAgo(0),
) {
  crm.operations.unshift({
    kind,
    ...madeBy(by, time),
    ...ofCustomer(customer),
    operationTime: time,
    operationUserName: by.name,
    operationUserOuName: by.department,
  });
}

/** Claiming and handing over: this person is in charge from now on. */
export function giveCustomer(crm: Crm, customer: Customer, to: Person, time = daysAgo(0)) {
  // Leaving the pools belongs to the same step: a customer with someone in charge has no
  // `groupIds`. The log entry carries the new person, not the previous one.
  Object.assign(customer, inChargeOf(to), { masterTime: time, groupIds: [] });
  countOperation(crm, 'receive', customer, to, time);
}

export function releaseCustomer(
  crm: Crm,
  customer: Customer,
  by: Person,
  groupIds: string[] = [],
  time = daysAgo(0),
) {
  // `by` is passed in because the customer names nobody once this line has run. Without `groupIds`
  // the customer still appears in the `sea` view, but belongs to no particular pool.
  Object.assign(customer, inChargeOf(null), { masterTime: null, returnTime: time, groupIds });
  countOperation(crm, 'release', customer, by, time);
}

/**
 * Twelve regular customers plus 18 brands times 16 trades make exactly 300, so each generated name
 * occurs once. A higher count would repeat names. `factsOf` also uses this number to scale its
 * spiral.
 */
const CUSTOMER_COUNT = 300;

/** The warehouse's documents name the first of these. */
const regulars = `杭州联创自动化有限公司 合肥德丰电器有限公司 南京金鼎重工有限公司 昆山精密部件有限公司
  常州瑞泰纺织机械有限公司 无锡宏达液压件厂 宁波东港船舶配件有限公司 嘉兴恒丰包装设备有限公司
  上海浦江新能源汽车动力系统工程技术研究中心有限公司 南通远航电机有限公司 绍兴越达泵业有限公司 湖州天成物流装备有限公司`.split(
  /\s+/,
);
/**
 * The brand changes with each customer and the trade only after all brands had their turn: turn 0
 * pairs the first brand with the first trade, turn 18 pairs it with the second.
 */
const brands =
  '华辰 博远 鼎盛 凯越 瑞丰 同创 信达 永泰 嘉和 科锐 中恒 伟业 金桥 众诚 安捷 宝隆 天工 力拓'.split(' ');
const trades =
  '机械 模具 电子 五金 自动化 电气 钣金 塑胶 液压 传动 仪表 包装 汽配 光电 环保设备 医疗器械'.split(' ');

export function seedCustomers(crm: Crm, sellers: readonly Person[]) {
  // `turn` counts the generated customers from 0 and is negative for the regular ones. It drives
  // name, seller, age and state, so changing the list of regular customers shifts all of these.
  for (let index = 0; index < CUSTOMER_COUNT; index++) {
    const turn = index - regulars.length;
    const isRegular = turn < 0;
    const name =
      regulars[index] ?? `苏州${pick(brands, turn)}${pick(trades, Math.floor(turn / brands.length))}有限公司`;
    // The first seller has eight of the regular customers, the second one has four.
    const seller = pick(sellers, isRegular ? Math.floor(index / 8) : turn);
    // The first seller has added, claimed and released a customer today, so these figures are never 0.
    const age = isRegular ? 200 - index * 9 : Math.floor(Math.max(0, turn - 8) / 3);
    // Regular customers are between 200 and 101 days old. The generated ones start today and reach
    // 93 days, so they are all younger: turn 10 gives age 0, turn 11 gives 1 and turn 287 gives
    // 93.
    const made = madeBy(seller, daysAgo(age));
    const customer = newCustomer(
      `customer-${index + 1}`,
      `KH${String(index + 1).padStart(3, '0')}`,
      name,
      made,
    );
    crm.customers.push(customer);
    countOperation(crm, 'add', customer, seller, made.creationTime);
    // This one is listed and logged as added, but keeps the empty fields of `newCustomer`. It is
    // neither claimed nor released below.
    if (customer.id === 'customer-13') continue;

    // The customer is already in the store, so it is changed in place. Regular ones are approved
    // with status 2.
    Object.assign(customer, factsOf(index), {
      gainUserId: seller.id,
      gainUserName: seller.name,
      masterTime: made.creationTime,
      approvalStatus: isRegular ? 2 : pick([0, 2, 0, 2, 1, 2, 3], turn),
    });
    // Holds for the odd states 1 and 3. With turn 4 the state is 1, and `customer-17` gets
    // `instance-customer-17`.
    if (customer.approvalStatus % 2) customer.instanceId = `instance-${customer.id}`;
    // The helper is the next seller in the list. If there is only one seller, the helper is the
    // same person and nobody is added.
    const helper = pick(sellers, sellers.indexOf(seller) + 1);
    if (index % 3 === 0 && helper !== seller)
      customer.customerParticipants = [{ userId: helper.id, userName: helper.name }];
    if (isRegular) continue;
    // One in four goes back to a pool. `turn - 1` is then a multiple of 4, so the index is whole:
    // turn 1 takes the second pool and turn 5 the third. The first is left out because it stands
    // for all pools.
    if (turn % 4 === 1)
      releaseCustomer(crm, customer, seller, [pick(pools.slice(1), (turn - 1) / 4).id], made.creationTime);
    else if (turn < 30) giveCustomer(crm, customer, seller, made.creationTime);
  }
  // The loop doesn't run in order of time, so the log is sorted newest first. Entries with the
  // same time keep their order, which leaves a release ahead of its addition.
  crm.operations.sort((one, other) => other.operationTime.localeCompare(one.operationTime));
  // These special cases must come after the loop, because `factsOf` would overwrite both amounts.
  // The fourth customer gets a credit limit of 1000 instead of 5,000,000.
  Object.assign(crm.customers[0]!, { creationMoney: 12.3456 });
  Object.assign(crm.customers[3]!, { creditAmount: 1000 });
  Object.assign(crm.customers[5]!, { isBlocked: true });
}

/**
 * Derives everything from the index, so each start gives the same facts. The spiral turns by 2.4
 * radians per customer, which spreads neighbours to different sides. The exponent crowds the lower
 * indexes near the centre: index 0 lies 0.003 degrees out, index 150 about 0.09 and index 299
 * about 0.27.
 */
function factsOf(index: number): Partial<Customer> {
  const isRich = index === 0;
  // A spiral around the factory in 吴中区, out to about 30 km.
  const [angle, degrees] = [index * 2.4, 0.003 + 0.27 * (index / CUSTOMER_COUNT) ** 1.6];
  const industry = pick(
    [
      ['A11', '通用设备制造业'],
      ['A12', '专用设备制造业'],
      ['A13', '汽车零部件制造业'],
    ] as const,
    index,
  );
  // Phone numbers leave ten places per customer, so index 0 uses endings 0 to 4 and index 1 starts
  // at 10 without a clash. `manageStatus` is 4 for every twentieth customer, first at index 19.
  return {
    country: '中国',
    provinceId: '320000',
    cityId: '320500',
    countyId: pick(['320506', '320505', '320507', '320508', '320509', '320583'], index),
    detailedAddress: `经济开发区创业路${index * 12 + 8}号`,
    longitude: Number((120.6332 + degrees * Math.cos(angle)).toFixed(6)),
    latitude: Number((31.2401 + degrees * Math.sin(angle)).toFixed(6)),
    customerStateId: pick(customerStates, index + 2 + Math.floor(index / 12)).id,
    customerLevel: 1 + (index % 3),
    manageStatus: index % 20 === 19 ? 4 : 1,
    customerType: 1 + (index % 3),
    customerNature: 1 + (index % 2),
    customerSource: index % 6,
    personnelScale: 1 + (index % 5),
    legalPerson: pick(['沈国平', '顾建新', '陆文娟'], index),
    establishmentTime: `${1998 + (index % 24)}-06-18T00:00:00`,
    creationMoney: 100 * (1 + (index % 30)),
    creditAmount: 5_000_000,
    mainProducts: pick(['自动化装配线、非标设备', '汽车冲压件', '工业泵阀'], index),
    briefIntroduction: isRich
      ? '为汽车和家电行业提供自动化装配线，每年采购轴承、丝杠和伺服电机约三百万元。'
      : null,
    customerIndustrys: [
      { firstLevel: 'A1', firstName: '制造业', secondLevel: industry[0], secondName: industry[1] },
    ],
    customerPhones: Array.from({ length: isRich ? 5 : 1 }, (_, place) => ({
      phoneNumber: `1390512${String(index * 10 + place).padStart(4, '0')}`,
    })),
    customerTags: Array.from({ length: isRich ? 7 : index % 3 }, (_, place) => {
      // Tags are taken in sequence from the customer's index. At most seven of the eight are used,
      // so none repeats within a customer.
      const { id, tagName, backgroundColor, fontColor } = pick(customerTags, index + place);
      return { tagId: id, tag: tagName, backgroundColor, textColor: fontColor };
    }),
  };
}
