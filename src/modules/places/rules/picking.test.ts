/*
 * Checks the rules for picking a place without a map or a phone: the first words of the search,
 * the range, and the address that stands in for an unknown one.
 */
import { expect, test } from 'vitest';
import { readPlace } from '#/phone/places';
import { isWithinRange, pickedPlace, startingWords } from './picking';

const location = { lat: 22.54, lng: 113.9345 };
/**
 * Moves the point north by dividing metres by the length of one degree of latitude, so 200 metres
 * add about 0.0018 degrees.
 */
const north = (metres: number) => ({ ...location, lat: location.lat + metres / 111_195 });

test.each([
  [{ address: '深圳市 南山区科技园', searchRegion: '深圳市' }, '南山区科技园'],
  [{ address: '深圳市', searchRegion: '深圳市' }, '深圳市'],
  [{ address: '科技园', keyword: ' 会展 ' }, '会展'],
  [{ address: '科技园', location }, ''],
  [{ address: '科技园', location: { lat: 0, lng: 0 } }, '科技园'],
])('the search of %j begins with "%s"', (args, words) => expect(startingWords(args)).toBe(words));

// The last case is at distance 0 and still refused, because a range needs a location to measure
// from.
test.each([
  [199, { location, fineTuningRange: 200 }, true],
  [201, { location, fineTuningRange: 200 }, false],
  [9000, { location, fineTuningRange: 0 }, true],
  [0, { fineTuningRange: 200 }, false],
])('%i m away with %j', (metres, args, expected) =>
  expect(isWithinRange(north(metres), args)).toBe(expected),
);

test('a place that the map does not know goes by its suggestion, or by its coordinates', () => {
  const unknown = readPlace(undefined);
  expect(pickedPlace(location, unknown, '科技园', '南山区科技南路').address).toBe('南山区科技南路');
  expect(pickedPlace(location, unknown).address).toBe('113.934500,22.540000');
});
