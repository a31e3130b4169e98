import { expect, test } from 'vitest';
import { bodyOf, missingIn } from '#/kit/form/fields';
import { outingFields, outingSends } from '#/modules/outings/GoOutRegistrationAddPage';
import { GoOutSettingResponseModel } from '#/modules/outings/records/GoOutSettingResponseModel';
import {
  coordinateText,
  defaultOutingType,
  type OutingValues,
  withApproval,
  withOutingType,
} from './registration';

const type = (json: object) => GoOutSettingResponseModel.fromJson({ id: 't', name: '拜访客户', ...json });
const approval = { correlationId: 'a1', correlationName: '王伟的外出审批', instanceId: 'i1' };

const complete: OutingValues = {
  userId: 'u1',
  userName: '王伟',
  organizationUnitId: 'd1',
  organizationUnitName: '装配车间',
  goOutDate: '2026-05-01T08:30:00.000',
  describe: ' 到客户现场调试 ',
  goOutRegistrationImages: [{ imageUrl: 'a.jpg' }, { imageUrl: 'b.jpg' }],
  address: '苏州市工业园区',
  longitude: coordinateText(120),
  latitude: coordinateText(31.32),
  correlationType: 0,
  needsPicture: false,
  ...withOutingType(type({ correlationType: 1, isImage: true })),
  ...approval,
};

test.each<[Partial<OutingValues>, string | undefined]>([
  [{}, undefined],
  [{ userName: '', describe: '' }, '请选择外出人'],
  [{ organizationUnitName: undefined }, '请选择所属部门'],
  [withOutingType(undefined), '请选择外出类型'],
  [{ correlationName: '' }, '请选择关联业务'],
  [withOutingType(type({ correlationType: 0 })), undefined],
  [{ describe: '  ' }, '请输入外出描述'],
  [{ goOutRegistrationImages: [] }, '请上传图片'],
  [{ address: undefined }, '请选择外出地点'],
])('%o is answered by %s', (changes, problem) => {
  expect(missingIn(outingFields, { ...complete, ...changes })).toBe(problem);
});

test('the request has the keys of the server, and none for an approval that is not there', () => {
  const sent = (values: OutingValues) =>
    JSON.parse(JSON.stringify(bodyOf(outingFields, values, outingSends)));
  const body = {
    userId: 'u1',
    userName: '王伟',
    organizationUnitId: 'd1',
    organizationUnitName: '装配车间',
    type: 't',
    typeName: '拜访客户',
    goOutDate: '2026-05-01T08:30:00.000',
    describe: '到客户现场调试',
    longitude: '120.0',
    latitude: '31.32',
    address: '苏州市工业园区',
    goOutRegistrationImages: [{ imageUrl: 'a.jpg' }, { imageUrl: 'b.jpg' }],
  };
  expect(sent(complete)).toEqual({ ...body, correlationType: 1, ...approval });
  const plain = { ...complete, ...withOutingType(type({ correlationType: 0 })) };
  expect(sent(plain)).toEqual({ ...body, correlationType: 0 });
  const unmarked = { correlationId: '', correlationName: '', instanceId: '' };
  expect(sent({ ...complete, correlationType: 0, ...withApproval(unmarked) })).toEqual(sent(plain));
});

test('the first type marked as usual is chosen', () => {
  const [plain, usual] = [type({ id: 'p' }), type({ id: 'u', isDefault: true })];
  expect([
    defaultOutingType([plain, usual])?.id,
    defaultOutingType([plain])?.id,
    defaultOutingType([]),
  ]).toEqual(['u', 'p', undefined]);
});

test.each([
  [1, 1, approval.correlationId],
  [1, 2, undefined],
  [0, 1, undefined],
  [0, 0, undefined],
])('after a change of the type from kind %s to %s, the approval is %s', (before, correlationType, id) => {
  expect({ ...approval, ...withOutingType(type({ correlationType }), before) }.correlationId).toBe(id);
});
