import { expect, test } from 'vitest';
import { codeIn } from '#/modules/auth/smsCode';
import { accountChecks, type Entries, problemOf } from './checks';

const good = { account: '13800138000', password: 'Ab12', code: '123456', sentAt: 1, isAgreed: true };
const empty: Entries = { account: '', password: '', code: '', isAgreed: false };

test.each<[keyof typeof accountChecks, Entries, string | undefined]>([
  ['byPassword', empty, '请输入手机号码或账号'],
  ['byPassword', { ...good, password: '' }, '请输入密码'],
  ['byPassword', { ...empty, account: 'chen', password: 'x' }, '请阅读并同意服务协议与隐私协议'],
  ['bySms', { ...good, sentAt: undefined }, '请发送验证码'],
  ['bySms', { ...good, code: '' }, undefined],
  ['register', empty, '请输入密码'],
  ['register', { ...good, password: 'abcd' }, '密码必须包含小写字母和数字'],
  ['register', { ...good, password: '1234' }, '密码必须包含小写字母和数字'],
  ['register', { ...good, account: '12800138000' }, '请输入正确的手机号码'],
  ['register', { ...good, code: '12345' }, '验证码长度为6位'],
  ['register', { ...good, password: 'a1'.repeat(10) }, undefined],
  ['resetPassword', { ...good, password: 'a1'.repeat(11) }, '密码最多20位'],
  ['register', good, undefined],
  ['resetPassword', empty, '请输入手机号码'],
  ['resetPassword', { ...good, code: '' }, '请输入验证码'],
  ['changePhone', { ...good, password: '', isAgreed: false }, '请阅读并同意服务协议与隐私协议'],
  ['changePhone', { ...good, password: '' }, undefined],
])('the first problem is shown: %s %o', (purpose, entries, problem) => {
  expect(problemOf(accountChecks[purpose], entries)).toBe(problem);
});

test.each([
  ['1234', '1234'],
  ['123 456', '123456'],
  ['【vuda2】验证码：123456，5分钟内有效', '123456'],
  ['１２３４５６', '123456'],
])('the code in "%s" is %s', (text, code) => {
  expect(codeIn(text, text.length)).toBe(code);
});
