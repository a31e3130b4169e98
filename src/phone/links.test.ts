import { expect, test } from 'vitest';
import { canOpen, dialled } from './links';

test.each([
  ['https://vuda.example/a', true],
  ['tel:13800138000', true],
  ['MAILTO:a@vuda.example', true],
  ['javascript:alert(1)', false],
  [' javascript:alert(1)', false],
  ['data:text/html,x', false],
  ['file:///etc/hosts', false],
  ['//vuda.example', false],
  ['amapuri://route/plan/?', false], // only the native shell knows
])('%s may be opened in a browser: %s', async (link, expected) => {
  expect(await canOpen(link)).toBe(expected);
});

test('a number is dialled without what people write between its digits', () => {
  expect(dialled('+86 (0755) 2345-6789')).toBe('+86075523456789');
  expect(dialled('0512-65001234,8001')).toBe('051265001234,8001');
  expect(dialled('**21*13900000000#')).toBe('2113900000000');
});
