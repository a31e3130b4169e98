import { type Api, Refusal } from '../Api';
import { daysAgo } from '../moments';
import { departmentId, departments, MANAGER, type Organisation, type Person } from './people';

/** Everybody in the directory of a large company. */
const COLLEAGUE_COUNT = 300;

/** The units below the first level, each after the unit that it belongs to. */
const subUnits: [parent: string, ...children: string[]][] = [
  ['生产部', '一号厂区', '二号厂区'],
  ['一号厂区', '机加车间', '装配车间'],
  ['机加车间', '数控工段', '磨削工段'],
  ['数控工段', '数控甲班', '数控乙班'],
  ['质量部', '来料检验组', '成品检验组'],
  ['仓储部', '原料库', '成品库'],
  ['研发部', 'R&D 新材料与表面处理联合实验室'],
];

const parentOf = (unit: string) => subUnits.find(([, ...children]) => children.includes(unit))?.[0];
const childrenOf = (unit: string) => subUnits.find(([parent]) => parent === unit)?.slice(1) ?? [];
const lowerUnits = subUnits.flatMap(([, ...children]) => children);
const units = [...departments, ...lowerUnits];
export const idOfUnit = (unit: string) =>
  parentOf(unit) ? `unit-${lowerUnits.indexOf(unit)}` : departmentId(unit);
const isWithin = (unit: string | undefined, upper: string): boolean =>
  unit !== undefined && (unit === upper || isWithin(parentOf(unit), upper));

const surnames = '王陈周吴孙赵钱沈蒋潘杜戴夏钟汪田任姜范方石姚谭';
const givenNames = '伟 海燕 俊杰 春梅 永康 思琪 立新 晓东 玉兰 浩然 静 宏斌 佳怡'.split(' ');

/**
 * The staff of an organisation and the workers of its lower units. A person's `id` is also their user id and the id
 * of their account.
 */
export function colleagues({ staff, number }: Organisation): Person[] {
  const workers = Array.from({ length: COLLEAGUE_COUNT - 23 }, (_, index) => ({
    id: `worker-${number}-${index}`,
    name: surnames[(index + number) % surnames.length]! + givenNames[index % givenNames.length],
    phone: `136${number % 10}${String(1_000_000 + index * 7919)}`,
    // Half of them work in one unit, which makes a long list.
    department: index % 2 ? '装配车间' : lowerUnits[(index / 2) % lowerUnits.length]!,
    post: index % 17 ? '操作工' : '班组长',
  }));
  return [...staff, ...(number < 2 ? workers : [])];
}

const employeeRow = ({ id, name, post }: Person) => ({
  id,
  name,
  userId: id,
  hostId: id,
  postName: post,
  pic: null,
});

const unitRow = (unit: string, people: readonly Person[]) => ({
  id: idOfUnit(unit),
  displayName: unit,
  employeeCount: people.filter(({ department }) => isWithin(department, unit)).length,
});

/** The company directory: its tree of departments, the search and the card of one employee. */
export function directory(api: Api) {
  api.get(
    '/api/data-permission/department-scope',
    ({ session }) =>
      units.map((unit, index) => ({
        id: idOfUnit(unit),
        parentId: parentOf(unit) ? idOfUnit(parentOf(unit)!) : session.organisation!.companyOUId,
        code: `00001.${String(index + 1).padStart(5, '0')}`,
        displayName: unit,
        extraProperties: { Dept: `D${String(index + 1).padStart(2, '0')}` },
      })),
    'tenant',
  );
  api.get(
    '/api/identity/organization-units/:id/ou-members/CRM',
    ({ session, params }) => ({
      items: colleagues(session.organisation!)
        .filter(({ department }) => idOfUnit(department) === params.id)
        .map(({ id, name, phone }) => ({ id, name, userName: phone })),
    }),
    'tenant',
  );
  api.get(
    '/api/app-employee/get-current-user-company-info',
    ({ session }) => {
      const organisation = session.organisation!;
      const people = colleagues(organisation);
      const own = people.find(({ id }) => id === session.userId)?.department ?? departments[0]!;
      return {
        id: organisation.companyOUId,
        logo: null,
        name: organisation.name,
        childOrganizationList: [
          { type: 0, id: null, displayName: '组织架构', employeeCount: people.length },
          { type: 1, ...unitRow(own, people) },
        ],
      };
    },
    'tenant',
  );

  api.get(
    '/api/app-employee/get-child-organization-and-employee/:id',
    ({ session, params }) => {
      const people = colleagues(session.organisation!);
      const unit = units.find(one => idOfUnit(one) === params.id);
      if (!unit && params.id !== session.organisation!.companyOUId) throw new Refusal(404, '部门不存在');
      return {
        organizationList: (unit ? childrenOf(unit) : departments).map(child => unitRow(child, people)),
        employeeList: people.filter(({ department }) => department === unit).map(employeeRow),
      };
    },
    'tenant',
  );

  api.post(
    '/api/app-employee/search-employee',
    ({ session, body }) => {
      const people = colleagues(session.organisation!);
      const words = String(body.keyWord ?? '').trim();
      return {
        organizationList: units
          .filter(unit => words && unit.includes(words))
          .map(unit => unitRow(unit, people)),
        employeeList: people
          .filter(({ name, phone }) => name.includes(words) || phone.includes(words))
          .map(employeeRow),
      };
    },
    'tenant',
  );

  api.get(
    '/api/app-employee/get-employee-info/:id',
    ({ session, params }) => {
      const people = colleagues(session.organisation!);
      const index = people.findIndex(({ id }) => id === params.id);
      if (index < 0) throw new Refusal(404, '员工不存在');
      const { id, name, phone, department, post } = people[index]!;
      return {
        id,
        pic: null,
        name,
        roleNames:
          post === MANAGER
            ? ['系统管理员', 'HCM管理员', 'BPM审批人', 'CRM销售主管']
            : index % 3
              ? []
              : ['ERP用户'],
        data: [
          { key: 'Phone', name: '手机', value: phone },
          { key: 'JobNumber', name: '工号', value: `G${1001 + index}` },
          { key: 'Department', name: '部门', value: department },
          { key: 'Post', name: '岗位', value: post },
          { key: 'InDate', name: '入职日期', value: daysAgo(90 + index * 7) },
        ],
      };
    },
    'tenant',
  );
}
