import { expect, test } from 'vitest';
import { atMost, decimal, decimalsTo } from './typing';

test.each([
  ['12.5', '12.5'],
  ['-5', '5'],
  ['1.2.3', '1.23'],
  ['1。5', '1.5'],
  ['１２．５', '12.5'],
  ['.', '.'],
  ['12千克', '12'],
  ['12㎡', '12'],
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

test.each([
  ['12.345', 2, '12.34'],
  ['12.', 2, '12.'],
  ['2.5', 0, '2.'],
  ['007', 0, '007'],
  ['123456789.123', 4, '123456789.123'],
  ['9007199254740993', 0, '900719925474099'],
  ['123456789012.1234', 4, '123456789012.123'],
])('%j typed key by key into a field of %d places gives %j', (keys, places, shown) => {
  const press = (text: string, key: string) => decimalsTo(places)(text + key, text.length + 1);
  expect([...keys].reduce(press, '')).toBe(shown);
});
