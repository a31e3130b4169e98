/*
 * Serves the choices offered for a customer: roles with their people, tags, categories and pools.
 * Role groups and the category tree are constants built at import, while the people of a role are
 * worked out from the session's organisation on each request. The routes read this data and change
 * none of it.
 */
import { type Api, paged, Refusal, type Session } from '../Api';
import { MANAGER, type Person } from '../people/people';
import { customerTags, pools } from './store/customers';

/**
 * `has` decides membership when a role's users are asked for, so no list of members is kept.
 * `role('seller', …)` gets the id `role-seller`, which the users route expects as `:id`.
 */
const role = (id: string, name: string, has: (person: Person) => boolean) => ({
  id: `role-${id}`,
  name,
  has,
});

/** The client hides the default group. */
const roleGroups = [
  { groupName: '默认分组', isDefault: true, roles: [role('all', '全体员工', () => true)] },
  {
    groupName: '销售',
    isDefault: false,
    roles: [
      role('seller', '销售员', ({ id, department }) => id.startsWith('user-') || department === '销售部'),
      role('manager', '销售经理', ({ post }) => post === MANAGER),
    ],
  },
  {
    groupName: '售后与技术支持',
    isDefault: false,
    roles: [
      role('service', '售后工程师', ({ department }) => department !== '销售部'),
      role('trainee', '实习生', () => false),
    ],
  },
  { groupName: '渠道', isDefault: false, roles: [] },
];

interface Category {
  id: string;
  categoryCode: string;
  categoryName: string;
  childerCustomerCategoryList: Category[];
}

/**
 * The tree comes from the nested calls, not from the codes. By convention a code extends its
 * parent's: 010101 stands under 0101, and that under 01.
 */
const category = (categoryCode: string, categoryName: string, ...children: Category[]): Category => ({
  id: `customer-category-${categoryCode}`,
  categoryCode,
  categoryName,
  childerCustomerCategoryList: children,
});

const categories = [
  category(
    '01',
    '装备制造',
    category('0101', '自动化设备', category('010101', '工业机器人')),
    category('0102', '机床与工具'),
  ),
  category('02', '汽车', category('0201', '整车厂'), category('0202', '汽车零部件')),
  category('03', '贸易与代理'),
];

/**
 * Puts a category before its descendants, depth first: 01, 0101, 010101, 0102, then 02.
 */
const withChildren = (one: Category): Category[] => [
  one,
  ...one.childerCustomerCategoryList.flatMap(withChildren),
];
/**
 * The flat list shares its objects with the tree, so each entry still carries its own children.
 */
export const customerCategories = categories.flatMap(withChildren);

/**
 * A session without an organisation is refused in the same way as an unknown id.
 */
export function memberOf({ organisation }: Session, id: string) {
  const person = organisation?.staff.find(one => one.id === id);
  if (!person) throw new Refusal(403, '该员工不在本组织中');
  return person;
}

/** What is chosen for a customer: people by their role, tags, categories and pools. */
export function customerChoices(api: Api) {
  const get: Api['get'] = (path, handler) => api.get(path, handler, 'tenant');

  get('/api/crm/role/groups/public-all', () => ({
    items: roleGroups.map((group, index) => ({
      ...group,
      id: `role-group-${index + 1}`,
      roles: group.roles.map(({ id, name }) => ({ id, name, isPublic: true })),
    })),
  }));
  get('/api/crm/role/groups/users/:id', ({ session, params, query }) => {
    // Roles are searched across all groups, so a role id must be unique beyond its own group.
    const found = roleGroups.flatMap(({ roles }) => roles).find(({ id }) => id === params.id);
    if (!found) throw new Refusal(403, '角色不存在');
    const users = session.organisation!.staff.filter(found.has);
    return paged(
      users.map(({ id, name, phone, department }) => ({ id, name, userName: phone, ouName: department })),
      query,
    );
  });

  get('/api/crm/crmTag', ({ query }) =>
    query.formCode === 'Ruzazuz.VOZ.CRM.FormCode.CustomerManage' ? customerTags : [],
  );
  get('/api/rule-setting/tag-list', () => ({ items: customerTags }));
  get('/api/crm/customer-category', () => categories);
  get('/api/poolgroup/current-have', () => ({ items: pools }));
}
