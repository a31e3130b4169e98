import { expect, test } from 'vitest';
import { cellRuns } from './cellRuns';
import { dayStartWithOffset } from './dayStart';
import { costText, outputText } from './figureTexts';

test.each([
  [1234.5, '1,234.5', '1,234.50'],
  [0, '0', '0.00'],
  [-3.456, '-3.46', '-3.46'],
  ['12.30', '12.3', '12.30'],
  ['98%', '98%', '98%'],
  [null, '--', '--'],
])('%j reads %s as a quantity and %s as money', (value, quantity, money) => {
  expect([outputText(value), costText(value)]).toEqual([quantity, money]);
});

test.each([
  [undefined, '+08:00'],
  [0, '+00:00'],
  [-210, '-03:30'],
])('a day that is %s minutes ahead begins with the offset %s', (minutes, offset) => {
  expect(dayStartWithOffset('2026-12-19', minutes)).toBe(`2026-12-19T00:00:00${offset}`);
});

test.each([
  ['', []],
  ['aaa', [3, 0, 0]],
  ['aaba', [2, 0, 1, 1]],
])('the cells of %j cover %j rows', (keys, runs) => expect(cellRuns([...keys])).toEqual(runs));
