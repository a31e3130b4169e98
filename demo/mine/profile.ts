import { type Api, Refusal } from '../Api';
import { daysAgo } from '../moments';

const PROFILE_KEYS = [
  'personalProfile',
  'countryRegion',
  'provinceId',
  'cityId',
  'countyId',
  'streetAddress',
];
const MAX_NICKNAME_CHARACTERS = 64;

const duties = (department: string) => `<h2>${department}的职责</h2>
<p>按计划组织生产，<strong>保证交期、质量和安全</strong>。</p>
<ol><li>编制并下达周计划、日计划</li><li>跟踪工单进度，处理异常</li><li>做好现场 5S 和设备点检</li></ol>
<table><tr><th>指标</th><th>目标</th></tr><tr><td>准时交付率</td><td>98%</td></tr><tr><td>一次合格率</td><td>99%</td></tr></table>
<p>详见<a href="https://docs.vuda.example/rules">《生产管理制度》</a>。</p>`;

/** The user's personal details, their business card, and their feedback. */
export function profile(api: Api) {
  api.put(
    '/api/identity/users/update-personalinfo',
    ({ body, session: { user } }) => {
      if (body.surname?.length > MAX_NICKNAME_CHARACTERS)
        throw new Refusal(400, `昵称不能超过${MAX_NICKNAME_CHARACTERS}个字`);
      // What the request leaves out is cleared.
      user.nickname = body.surname ?? '';
      for (const key of PROFILE_KEYS) user.profile[key] = body[key] || null;
      return true;
    },
    'host',
  );

  api.get(
    '/api/employee-addressbook/addressbook-info/',
    ({ session: { user, organisation } }) => {
      const index = organisation!.staff.findIndex(({ id }) => id === user.id);
      const person = organisation!.staff[index];
      if (!person) throw new Refusal(404, '员工不存在');
      return [
        ['JobNumber', '工号', `G${1001 + index}`],
        ['Name', '姓名', user.name],
        ['Phone', '手机', user.phone],
        ['OrganizationUnitId', '部门', person.department, duties(person.department)],
        ['PostId', '岗位', person.post],
        ['EntryTime', '入职日期', daysAgo(90 + index * 7)],
      ].map(([fieldName, fieldShowName, fieldValue, fieldDesc = null]) => ({
        fieldName,
        fieldShowName,
        fieldValue,
        fieldDesc,
      }));
    },
    'tenant',
  );

  api.post(
    '/api/feedback',
    ({ body }) => {
      if (!body.description) throw new Refusal(400, '请输入问题描述');
    },
    'host',
  );
}
