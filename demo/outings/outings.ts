import { randomUUID } from 'node:crypto';
import { type Api, paged } from '../Api';
import { daysAgo } from '../moments';
import { colleagues, idOfUnit } from '../people/directory';
import { departmentId, departments, type Organisation, type Person } from '../people/people';
import { perOrganisation, pick, rowOf } from '../rows';

/** Which approval an outing belongs to. */
const approvalKinds = ['无', '外出申请', '出差申请'];
const types = [
  { id: 'outing-visit', name: '客户拜访', correlationType: 0, isImage: true, isDefault: false },
  { id: 'outing-errand', name: '外出办事', correlationType: 0, isImage: false, isDefault: true },
  { id: 'outing-approved', name: '因公外出', correlationType: 1, isImage: false, isDefault: false },
  { id: 'outing-trip', name: '出差', correlationType: 2, isImage: true, isDefault: false },
].map(type => ({ ...type, description: null }));

const places = [
  ['江苏省苏州市吴中区吴中大道1368号', 120.618912, 31.245233],
  ['江苏省无锡市新吴区锡梅路128号', 120.418245, 31.512931],
  ['浙江省宁波市北仑区大碶沿山河南路68号', 121.8219, 29.8911],
] as const;
const reasons = [
  '拜访客户，确认样件尺寸与交期。',
  '到供应商处处理来料不良，带回复检样品。',
  '前往税务大厅办理业务。',
  '现场安装调试设备。',
];

/** Registrations of going out, with the approvals that they can belong to. */
export function outings(api: Api) {
  const outingsOf = perOrganisation(seed);

  api.get(
    '/api/identity/users/master-orgid/:id',
    ({ session, params }) =>
      new Response(idOfUnit(rowOf(colleagues(session.organisation!), params.id).department)),
    'tenant',
  );
  api.get(
    '/api/identity/users/:id/department',
    ({ session, params }) => {
      const { department } = rowOf(colleagues(session.organisation!), params.id);
      return [department, pick(departments, departments.indexOf(department) + 1)].map(
        (displayName, index) => ({
          parentId: session.organisation!.companyOUId,
          code: `00001.0000${index}`,
          displayName,
          roles: [],
          isDeleted: false,
          id: idOfUnit(displayName),
          extraProperties: { Dept: `D0${index + 1}`, Description: null, Duty: null, MemberCount: '12' },
        }),
      );
    },
    'tenant',
  );

  api.post(
    '/api/gooutregistration/page-noauth',
    ({ session, body }) =>
      paged(
        outingsOf(session).filter(({ userId }) => userId === body.userId),
        body,
      ),
    'tenant',
  );
  api.post('/api/gooutregistration/page', ({ session, body }) => paged(outingsOf(session), body), 'tenant');
  api.post('/api/gooutregistrationsetting/list', () => types, 'tenant');
  api.post(
    '/api/gooutregistration/create',
    ({ session, body: { goOutRegistrationImages, longitude, latitude, ...body } }) => {
      outingsOf(session).unshift({
        ...body,
        id: randomUUID(),
        tenantId: session.tenantId,
        correlationTypeText: approvalKinds[body.correlationId?.split('-')[1] ?? 0],
        longitude: Number(longitude),
        latitude: Number(latitude),
        imageCount: goOutRegistrationImages.length,
        goOutRegistrationImages,
        creationTime: daysAgo(0),
      });
    },
    'tenant',
  );
  api.get(
    '/api/gooutregistration/:id',
    ({ session, params }) => {
      const outing = rowOf(outingsOf(session), params.id);
      const person = session.organisation!.staff.find(({ id }) => id === outing.userId);
      const [, kind, index] = outing.correlationId.split('-').map(Number);
      return approvalOf(person!, index, kind);
    },
    'tenant',
  );

  for (const [path, kind] of [
    ['/api/goout/list-noauth', 1],
    ['/api/attendanceTrip/list-noauth', 2],
  ] as const)
    api.post(
      path,
      ({ session: { organisation, userId }, body }) => {
        const person = rowOf(organisation!.staff, userId);
        return paged(
          Array.from({ length: 13 }, (_, index) => approvalOf(person, index, kind)),
          body,
        );
      },
      'tenant',
    );
}

function approvalOf({ id, name, department, post }: Person, index: number, kind: number) {
  const isTrip = kind === 2;
  const days = isTrip ? 1 + (index % 4) : 0.5;
  const reason = pick(reasons, index);
  return {
    id: `approval-${kind}-${index}`,
    userId: id,
    userName: name,
    organizationUnitId: departmentId(department),
    organizationUnitName: department,
    workNo: `HJ${id.slice(-2).padStart(4, '0')}`,
    postName: post,
    beginTime: daysAgo(index * 5 + days, '13:00'),
    endTime: daysAgo(index * 5, '17:30'),
    totalDay: days,
    tripNum: 1,
    tripDay: days,
    tripMinute: days * 480,
    totalTimeText: isTrip ? `${days}` : '4.5',
    vacationUnitType: isTrip ? 0 : 1,
    vacationUnitTypeText: isTrip ? '天' : '小时',
    reason,
    description: reason,
    approvalStatus: 2,
    approvalStatusText: '已通过',
    sourceType: 0,
    sourceTypeText: '员工申请',
    sourceText: '员工申请',
    handleResult: 1,
    handleResultText: '同意',
    goOutDetails: [],
    creationTime: daysAgo(index * 5 + days + 1),
    createTime: daysAgo(index * 5 + days + 1),
    instanceId: `instance-${kind}-${index}`,
  };
}

/** Users with an account get more than one page of outings. Every other colleague gets one outing. */
function seed({ id: tenantId, number: organisation, staff }: Organisation) {
  const rows: { id: string; [key: string]: any }[] = staff.flatMap((person, place) => {
    const hasAccount = person.id.startsWith('user-');
    return Array.from({ length: hasAccount ? 12 : 1 }, (_, index) => {
      const number = hasAccount ? index * 2 : place;
      const type = pick(types, (hasAccount ? index : place) + organisation);
      const [address, longitude, latitude] = pick(places, number + organisation);
      const id = `outing-${organisation}-${person.id}-${index}`;
      const images = type.isImage ? [1, 2].map(sort => `sample-外出照片${sort}.svg`) : [];
      return {
        id,
        tenantId,
        no: `WC${daysAgo(number).slice(0, 10).replaceAll('-', '')}${number}`,
        type: type.id,
        typeName: type.name,
        userId: person.id,
        userName: person.name,
        organizationUnitId: departmentId(person.department),
        organizationUnitName: person.department,
        postName: person.post,
        // Some outings have no address.
        ...(number % 7 === 6 ? { address: null } : { address, longitude, latitude }),
        imageCount: images.length,
        correlationType: type.correlationType,
        correlationTypeText: approvalKinds[type.correlationType],
        correlationId: type.correlationType ? `approval-${type.correlationType}-${index}` : null,
        correlationName: type.correlationType
          ? `${person.name}的${approvalKinds[type.correlationType]}`
          : null,
        goOutDate: daysAgo(number, '09:00'),
        describe: pick(reasons, number + organisation),
        creationTime: daysAgo(number, '08:52'),
        workNo: null,
        phoneNumber: person.phone,
        goOutRegistrationImages: images.map((imageUrl, sort) => ({
          tenantId,
          goOutRegistrationId: id,
          imageUrl,
          sort,
        })),
      };
    });
  });
  return rows.sort((a, b) => b.creationTime.localeCompare(a.creationTime));
}
