import { expect, test } from 'vitest';
import { AreasResponseModel } from '#/records/AreasResponseModel';
import { UserInfoResponseModel } from '#/records/userInfo';
import {
  automaticRequest,
  certificationText,
  documentNumberProblem,
  plainDocumentNumber,
  realNameProblem,
  withNameDot,
} from './certification';
import { getAreasName, withAccount } from './profile';
import { afterTopicDrop, afterTopicTap } from './topics';

test.each([
  [' 11010519491231002X ', 1, undefined],
  ['11010519491231002x', 1, '请输入正确身份证号码'],
  ['E12345678', 1, '请输入正确身份证号码'],
  ['E12345678', 7, undefined],
  ['  ', 7, '请输入身份证号码'],
])('the number "%s" of document type %i: %s', (number, type, problem) => {
  expect(documentNumberProblem(number, type)).toBe(problem);
});

test('a number and a name are sent as the document has them', () => {
  expect(plainDocumentNumber(' 110105 19491231 002x')).toBe('11010519491231002X');
  expect(withNameDot('阿依古丽•买买提')).toBe('阿依古丽·买买提');
});

test.each([
  ['阿依古丽·买买提', 1, undefined],
  ['John Smith', 1, '姓名格式不正确'],
  ['John Smith', 7, undefined],
  [' ', 7, '请输入姓名'],
])('the name "%s" on document type %i: %s', (name, type, problem) => {
  expect(realNameProblem(name, type)).toBe(problem);
});

test('an automatic request takes birthday and gender from the trimmed number', () => {
  expect(automaticRequest(' 孙丽华 ', ' 11010519491231002X', null)).toMatchObject({
    name: '孙丽华',
    idCard: '11010519491231002X',
    birthday: '1949-12-31',
    gender: 2,
    phoneNumber: null,
  });
});

test('an unknown state of certification reads as not certified', () => {
  expect([null, 0, 4, 9, -1].map(certificationText)).toEqual(Array(5).fill('未认证'));
});

test.each([
  ['1', '11', '111', '江苏省苏州市虎丘区'],
  ['1', '', '', '江苏省'],
  ['2', '11', '999', '澳门苏州市'],
  ['11', '', '', ''],
])('the areas %s, %s, %s read "%s"', (provinceId, cityId, countyId, name) => {
  const city = { id: '11', name: '苏州市', childList: [{ id: '111', name: '虎丘区' }] };
  const tree = [
    { id: '1', name: '江苏省', childList: [city] },
    { id: '2', name: '澳门' },
  ].map(area => AreasResponseModel.fromJson(area));
  expect(getAreasName(tree, { provinceId, cityId, countyId })).toBe(name);
});

test("the account's record does not take the user out of their organisation", () => {
  const member = UserInfoResponseModel.fromJson({
    userDto: { id: 'member', tenantId: 'tenant', surname: '旧' },
    organizationDto: { id: 'company' },
    isInOrganizationUnit: true,
  });
  const account = UserInfoResponseModel.fromJson({
    userDto: { id: 'host', surname: '新' },
    certificationState: 2,
  });
  expect(withAccount(member, account)).toMatchObject({
    userDto: { id: 'member', tenantId: 'tenant', surname: '新' },
    organizationDto: { id: 'company' },
    isInOrganizationUnit: true,
    certificationState: 2,
  });
});

const topics = { liked: ['a', 'b', 'c'], others: ['x'] };
const written = ({ liked, others }: ReturnType<typeof afterTopicTap>) =>
  `${liked.join('')}|${others.join('')}`;

test.each([
  ['a', false, 'abc|x'],
  ['a', true, 'bc|xa'],
  ['x', false, 'abcx|'],
])('a tap on topic %s, editing %s, gives %s', (topic, isEditing, result) => {
  expect(written(afterTopicTap(topics, topic, isEditing))).toBe(result);
});

test.each([
  ['a', 'c', 'bca|x'],
  ['c', 'b', 'acb|x'],
  ['a', 'x', 'abc|x'],
  ['x', 'b', 'abc|x'],
])('topic %s dropped on %s gives %s', (topic, target, result) => {
  expect(written(afterTopicDrop(topics, topic, target))).toBe(result);
});
