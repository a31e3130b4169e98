import { expect, test } from 'vitest';
import { atMost, decimal } from './typing';

test.each([
  ['12.5', '12.5'],
  ['-5', '5'],
  ['1.2.3', '1.23'],
  ['1。5', '1.5'],
  ['.', '.'],
  ['12千克', '12'],
])('%j typed into a number field becomes %j', (text, cleaned) => {
  expect(decimal(text, text.length)).toBe(cleaned);
});

test.each([
  ['with room left, nothing is cut', 'abc', 3, 5, 'abc'],
  ['what is typed last is refused', 'abcdX', 5, 4, 'abcd'],
  ['what stood behind the caret stays', 'abXcd', 3, 4, 'abcd'],
  ['a long paste is cut at its end', 'a12345b', 6, 4, 'a12b'],
  ['a rare character is one, and is never halved', '𠮷𠮷𠮷', 6, 2, '𠮷𠮷'],
  ['a stored text that is too long already is cut from its end', 'abcdef', 0, 4, 'abcd'],
])('%s', (_, text, caret, limit, kept) => {
  expect(atMost(limit)(text, caret)).toBe(kept);
});
