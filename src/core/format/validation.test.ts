import { expect, test } from 'vitest';
import {
  avatarText,
  getBirthday,
  getSexFromCardId,
  idCardMask,
  isValidName,
  isValidPassword,
  isValidTel,
  isValidVerifyCode,
  plainTel,
  verifyCardId,
} from './validation';

test.each([
  [
    isValidTel,
    ['13800138000'],
    ['12800138000', '+8613800138000', '138 0013 8000', '1380013800', '138001380000'],
  ],
  [isValidVerifyCode, ['012345'], ['12345', '1234567', '１２３４５６']],
  [isValidPassword, ['a1', '密码abc123'], ['AB12', 'abcdef', '123456']],
  [
    isValidName,
    ['王小明', '阿依古丽·买买提', '𬭚', '明'.repeat(25)],
    ['', '王 明', 'Wang', '·王', '明'.repeat(26)],
  ],
  [
    verifyCardId,
    ['11010519491231002X', '440524188001010014'],
    // A small x, a wrong check character, the old form, and an unknown province.
    ['11010519491231002x', '110105194912310021', '110105491231002', '100105199002010010', ''],
  ],
] as [(text: string | null) => boolean, string[], (string | null)[]][])('%o', (check, right, wrong) => {
  expect(right.filter(text => !check(text))).toEqual([]);
  expect(wrong.filter(check)).toEqual([]);
});

test('an identity card tells birthday and sex', () => {
  expect(getBirthday('11010519491231002X')).toBe('1949-12-31');
  expect(getBirthday('110105491231002')).toBe('1949-12-31');
  expect(getBirthday('11010519491231002')).toBe('');
  expect(getSexFromCardId('440524188001010014')).toBe(1);
  expect(getSexFromCardId('11010519491231002X')).toBe(2);
  expect(getSexFromCardId('11010519491231002x')).toBe(0);
});

test.each([
  [idCardMask, '440524188001010014', '440***********0014'],
  [idCardMask, '11010519491231002X', '110**********1002X'],
  [idCardMask, '13800138000', '138****8000'],
  [idCardMask, '1234567', '1234567'],
  [idCardMask, '12345678', '123*5678'],
  [idCardMask, null, ''],
  [plainTel, '138 0013 8000 ', '13800138000'],
  [plainTel, '+86 138-0013-8000', '13800138000'],
  [plainTel, '\u202d+8613800138000\u202c', '13800138000'],
  [plainTel, '（0086）１３８００１３８０００', '13800138000'],
  [plainTel, 'li-lei', 'li-lei'],
  [plainTel, '0512-6789 1234', '0512-6789 1234'],
  [avatarText, '王', '王'],
  [avatarText, '王小明', '小明'],
  [avatarText, null, ''],
] as [(text: string | null) => string, string | null, string][])('%o of %s is %s', (change, text, result) => {
  expect(change(text)).toBe(result);
});
