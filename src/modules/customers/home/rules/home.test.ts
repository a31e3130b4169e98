import { expect, test } from 'vitest';
import { customerDistanceText, markerColour } from './customerMap';
import { quickOrderIn } from './quickEntries';

test.each([
  [999.6, '1000m'],
  [1000, '1.0km'],
  [1549, '1.5km'],
])('%d metres read %s', (metres, text) => {
  expect(customerDistanceText(metres)).toBe(text);
});

test.each([
  ['#33AA55', '#33AA55'],
  ['80FF0000', '#FF000080'],
  ['red', undefined],
  [null, undefined],
])('the colour %s is drawn as %s', (given, colour) => {
  expect(markerColour(given)).toBe(colour);
});

test.each([
  [undefined, undefined],
  [{}, []],
  [{ selected: [{ title: '联系人' }] }, [{ title: '联系人', image: '' }]],
  [{ selected: '联系人' }, undefined],
  [{ selected: [null] }, undefined],
  [{ selected: [{ title: 1 }] }, undefined],
])('the stored quick entries %j are read as %j', (stored, selected) => {
  expect(quickOrderIn(stored)?.selected).toEqual(selected);
});
