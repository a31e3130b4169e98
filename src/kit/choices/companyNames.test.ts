import { expect, test } from 'vitest';
import { nameParts, plainName } from './companyNames';

test.each([
  [
    '<strong>恒精</strong>机械',
    [
      ['恒精', true],
      ['机械', false],
    ],
  ],
  [
    '苏州<STRONG>恒</STRONG><em>精</em>',
    [
      ['苏州', false],
      ['恒', true],
      ['精', false],
    ],
  ],
  ['海锐<img src=x>', [['海锐', false]]],
  ['', []],
])('%s', (name, parts) => {
  expect(nameParts(name).map(({ text, isBright }) => [text, isBright])).toEqual(parts);
  expect(plainName(name)).toBe(parts.map(([text]) => text).join(''));
});
