import { expect, test } from 'vitest';
import { UserInfoResponseModel } from './userInfo';

test('a user without dates or an organisation can sign in, one without an account record cannot', () => {
  const sent = { userDto: { id: 'u', extraProperties: { Surname: '王' } }, birthday: null, idCard: 5 };
  const user = UserInfoResponseModel.fromJson(sent);
  expect(user).toMatchObject({ birthday: null, certificationTime: null, organizationDto: null, idCard: 5 });
  expect(user.userDto).toMatchObject({ id: 'u', creationTime: null });
  expect(user.userDto.extraProperties).toEqual({});
  expect(() => UserInfoResponseModel.fromJson({ userDto: null })).toThrow('userDto');
});
