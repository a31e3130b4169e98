import { expect, test } from 'vitest';
import { checkedSerials, generatedSerials, newSerialsProblem, SEPARATORS, splitSerials } from './moveSerials';

const pattern = { prefix: 'SN', start: '001', step: '1', count: '3' };

test.each([
  [{}, ['SN001', 'SN002', 'SN003']],
  [{ start: '98' }, ['SN98', 'SN99', 'SN100']],
  [{ start: '1', step: '1.5', count: '4' }, ['SN1', 'SN3', 'SN4', 'SN6']],
  [
    { start: '20240000000000000000001', count: '2' },
    ['SN20240000000000000000001', 'SN20240000000000000000002'],
  ],
])('serial numbers are made from %j', (changes, serials) => {
  expect(generatedSerials({ ...pattern, ...changes })).toEqual({ serials });
});

test('a thousand serial numbers can be made at once', () => {
  expect(generatedSerials({ ...pattern, start: '0001', count: '1000' }).serials.at(-1)).toBe('SN1000');
});

test.each([
  [{ prefix: '' }, '请填写完整的自动生成参数'],
  [{ start: '1.0' }, '仅限输入数字'],
  [{ count: '2.' }, '仅限输入数字'],
  [{ count: '0' }, '生成总数须为1至1000'],
  [{ count: '1001' }, '生成总数须为1至1000'],
  [{ step: '0.5' }, '递增量须为1至99999999999999999999'],
  [{ step: '1.2.3' }, '递增量须为1至99999999999999999999'],
  [{ step: '100000000000000000000' }, '递增量须为1至99999999999999999999'],
  [{ prefix: 'S'.repeat(48) }, '前缀+起始号的总位数不能超过50位'],
  [{ count: '1000' }, '起始号的位数不能小于总数的位数！'],
  [{ prefix: 'S'.repeat(47), start: '999', count: '2' }, '生成序列号总长度已超过50个字符！'],
])('no serial numbers are made from %j', (changes, problem) => {
  expect(generatedSerials({ ...pattern, ...changes })).toEqual({ serials: [], problem });
});

test('a pasted text gives each piece once, as it stands', () => {
  expect(splitSerials('A;；B；A; B', SEPARATORS.分号)).toEqual(['A', 'B', ' B']);
});

test.each([
  [[], '请输入序列号'],
  [[''], '请输入序列号'],
  [['S'.repeat(51)], '序列号长度不能超过50位'],
  [['B', 'A'], '存在重复序列号'],
  [['S'.repeat(50)], undefined],
])('adding %j to a list with A', (serials, problem) => {
  expect(newSerialsProblem(serials, ['A'])).toBe(problem);
});

test('a serial number must be known and free', () => {
  const checked = checkedSerials(['A', 'B', 'C'], new Set('AB'), new Set('BC'));
  expect(checked.map(({ problem }) => problem)).toEqual([undefined, '分录行中重复', 'PLM不存在']);
});
