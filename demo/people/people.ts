/** An organisation that uses the platform. */
export interface Organisation {
  /** Its tenant id. */
  id: string;
  /** Makes its data differ from that of the others. */
  number: number;
  companyOUId: string;
  name: string;
  /** False: out of service. */
  isActive: boolean;
  /** The failure that a user meets when entering it. */
  trouble?: 'refused' | 'no token' | 'no user at first';
  staff: Person[];
  registration?: Registration;
}

/** What the manager of an organisation has told the platform about it. */
export interface Registration {
  managerId: string;
  /** 0 not certified, 1 under review, 2 certified, 3 refused. */
  certification: number;
  form: Record<string, any>;
}

export interface Person {
  /** "user-…" for those who have an account here. */
  id: string;
  name: string;
  phone: string;
  department: string;
  post: string;
}

export interface User {
  id: string;
  phone: string;
  name: string;
  nickname: string;
  password: string;
  /** Real-name certification: 0 none, 1 under review, 2 passed, 3 refused, 4 only a manual request is left. */
  certificationState: 0 | 1 | 2 | 3 | 4;
  organisations: { organisation: Organisation; isActive: boolean }[];
  /** The user's personal details, under the keys of the user record. */
  profile: Record<string, string | null>;
  /** What this account is good for when trying the demo. */
  about?: string;
  /** Removed from the organisation a minute after each sign-in, and taken back afterwards. */
  isRemovedSoon?: boolean;
}

/** Everybody's password. */
export const PASSWORD = 'demo1234';

/** The people and organisations that a demo starts with. */
export function people() {
  const organisations: Record<string, Organisation> = Object.fromEntries(
    [
      ['hengjing', '苏州恒精机械有限公司'],
      ['hairui', '宁波海锐模具有限公司'],
      ['jiacheng', '东莞嘉成五金制品有限公司', { isActive: false }],
      ['mingtai', '佛山铭泰铝业有限公司'],
      ['refused', '无锡新锐轴承（拒绝进入）', { trouble: 'refused' }],
      ['no-token', '常州宏达电机（不发令牌）', { trouble: 'no token' }],
      ['no-user', '温州华兴阀门（首次进入失败）', { trouble: 'no user at first' }],
    ].map(([key, name, more], index) => [
      key,
      {
        id: `tenant-${key}`,
        number: index,
        companyOUId: `company-${key}`,
        name,
        isActive: true,
        staff: sampleStaff(index),
        ...(more as object),
      } as Organisation,
    ]),
  );

  const users = accounts.map(([phone, name, certificationState, memberships, about, more], index) => {
    const user: User = {
      id: `user-${phone.slice(-2)}`,
      phone,
      name,
      nickname: name,
      password: PASSWORD,
      certificationState,
      about,
      organisations: [],
      profile: { countryRegion: '中国大陆', provinceId: '320000', cityId: '320500', countyId: '320505' },
      ...more,
    };
    for (const key of memberships) {
      const organisation = organisations[key.replace('!', '')]!;
      join(user, organisation, index % 3 === 0 ? MANAGER : '班组长', !key.endsWith('!'));
    }
    return user;
  });
  return { users, organisations: Object.values(organisations) };
}

/** Makes the user a member of the organisation. */
export function join(user: User, organisation: Organisation, post = '操作工', isActive = true) {
  const { id, name, phone } = user;
  user.organisations.push({ organisation, isActive });
  organisation.staff.push({ id, name, phone, department: '生产部', post });
}

/** The accounts for trying things. An organisation with "!" has suspended the user. */
const accounts: [string, string, 0 | 1 | 2, string[], string, Partial<User>?][] = [
  ['13800000001', '陈建国', 2, ['hengjing', 'hairui'], 'Two organisations, manager, 300 notifications'],
  ['13800000002', '林晓燕', 2, ['hengjing'], 'One organisation'],
  ['13800000003', '王志强', 2, [], 'No organisation yet: found one or join one'],
  ['13800000004', '赵敏', 2, ['hengjing', 'hairui', 'jiacheng', 'mingtai!'], 'Four, two of them closed'],
  ['13800000005', '周海涛', 2, ['hengjing'], 'Removed a minute after signing in', { isRemovedSoon: true }],
  ['13800000006', '孙丽华', 0, ['hengjing'], 'Not certified'],
  ['13800000007', '吴磊', 0, [], 'No organisation, not certified'],
  ['13800000008', '郑雪梅', 1, ['hengjing'], 'Certification under review'],
  ['13800000009', '黄伟', 2, ['refused', 'no-token', 'no-user'], 'Entering an organisation goes wrong'],
];

/** A person with this post manages their department. */
export const MANAGER = '部门主管';

export const departments = '生产部 质量部 仓储部 销售部 采购部 人力资源部 设备部 研发部'.split(' ');
export const departmentId = (name: string) => `department-${departments.indexOf(name)}`;

const posts = ['操作工', '检验员', '仓管员', '销售工程师', '采购专员', '人事专员', '维修技师', '工艺工程师'];
const surnames = '李张刘杨徐朱马胡郭何高罗梁宋谢唐韩曹许邓冯曾彭';
const givenNames = ['明', '建华', '秀英', '志远', '丽娟', '国强', '雨桐', '德胜', '小红', '文博', '桂芳'];

/** The colleagues of one organisation, other people in each. */
export function sampleStaff(organisation: number): Person[] {
  return Array.from({ length: 23 }, (_, index) => ({
    id: `person-${organisation}-${index}`,
    name: surnames[index]! + givenNames[(index * 3 + organisation) % givenNames.length],
    phone: `137${organisation % 10}${String(1_000_000 + index * 7919)}`,
    department: departments[index % departments.length]!,
    post: posts[index % posts.length]!,
  }));
}
