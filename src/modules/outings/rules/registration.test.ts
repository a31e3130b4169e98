import { expect, test } from 'vitest';
import { firstProblem } from '../../../kit/form/definition';
import { GoOutSettingResponseModel } from '../../../records/GoOutSettingResponseModel';
import { checks, type Registration, requestOf, startType, withType } from './registration';

const type = (json: object) => GoOutSettingResponseModel.fromJson({ id: 't', name: '拜访客户', ...json });
const approval = { correlationId: 'a1', correlationName: '王伟的外出审批', instanceId: '' };

const complete: Registration = {
  userId: 'u1',
  userName: '王伟',
  department: { id: 'd1', displayName: '装配车间' },
  type: type({ correlationType: 1, isImage: true }),
  goOutDate: '2026-05-01T08:30:00.000',
  approval,
  describe: ' 到客户现场调试 ',
  pictures: 'a.jpg,b.jpg',
  departments: [],
  types: [],
  place: { address: '苏州市工业园区', longitude: 120, latitude: 31.32 },
};

test.each<[Partial<Registration>, string | undefined]>([
  [{}, undefined],
  [{ userId: '', describe: '' }, '请选择外出人'],
  [{ department: undefined }, '请选择所属部门'],
  [{ type: undefined }, '请选择外出类型'],
  [{ approval: undefined }, '请选择关联业务'],
  [{ approval: { ...approval, correlationName: '' } }, '请选择关联业务'],
  [{ approval: undefined, type: type({ correlationType: 0 }) }, undefined],
  [{ describe: '  ' }, '请输入外出描述'],
  [{ pictures: '' }, '请上传图片'],
  [{ place: undefined }, '请选择外出地点'],
])('%o is answered by %s', (changes, problem) => {
  expect(firstProblem(checks, { ...complete, ...changes })).toBe(problem);
});

test('the request has the keys of the server, and none for a link that is not there', () => {
  const body = JSON.parse(JSON.stringify(requestOf(complete)));
  expect(Object.keys(body).join()).toBe(
    'userId,userName,organizationUnitId,organizationUnitName,type,typeName,goOutDate,correlationType,correlationId,correlationName,describe,longitude,latitude,address,goOutRegistrationImages',
  );
  expect(body).toMatchObject({
    describe: '到客户现场调试',
    longitude: '120.0',
    latitude: '31.32',
    goOutRegistrationImages: [{ imageUrl: 'a.jpg' }, { imageUrl: 'b.jpg' }],
  });
});

test('the first type marked as usual is chosen, and a type without approval drops the one chosen before', () => {
  const [plain, usual] = [type({ id: 'p' }), type({ id: 'u', isDefault: true })];
  expect([startType([plain, usual])?.id, startType([plain])?.id, startType([])]).toEqual([
    'u',
    'p',
    undefined,
  ]);
  expect(withType(plain, complete).approval).toBeUndefined();
  expect(withType(type({ correlationType: 2 }), complete).approval).toBe(approval);
});
