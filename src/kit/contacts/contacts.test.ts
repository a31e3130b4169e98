import { expect, test } from 'vitest';
import { contactProblem, numberForms } from './contacts';

const way = (contactType: number, contactNumber: string, contactTypeName = '') => ({
  contactType,
  contactTypeName,
  contactNumber,
});

test.each([
  [1, ['13800138000', ' 19912345678 ', '  '], ['12912345678', '1380013800', 'li@vuda.cn']],
  [2, ['1234567', '010-12345678', '051212345678', '0512-12345678-8001'], ['123456789', '12345678-80012']],
  [3, ['li.lei@mail.vuda.cn'], ['li@vuda', 'li lei@vuda.cn']],
  [4, ['12345678-1'], ['123456']],
  [5, ['10000', '98765432100'], ['012345', '1234']],
  [6, ['anything'], []],
])('numbers of type %i', (type, right, wrong) => {
  for (const number of right) expect(contactProblem([way(type, number)]), number).toBeUndefined();
  for (const number of wrong) expect(contactProblem([way(type, number)]), number).toBeDefined();
});

test('only the first wrong number is named', () => {
  const ways = [way(3, 'a@b.cn', '邮箱'), way(1, '138', '手机'), way(5, '0', 'QQ')];
  expect(contactProblem(ways)).toBe('联系人信息2，手机格式不正确');
});

test('what is pasted keeps only what belongs there', () => {
  expect(numberForms[1]!.clean('138-0013-8000 转1', 16)).toBe('13800138000');
  expect(numberForms[1]!.clean('+86 138 0013 8000', 17)).toBe('13800138000');
  expect(numberForms[2]!.clean('(0512) 6789', 11)).toBe('05126789');
});
