import { expect, test } from 'vitest';
import { limitedZoom, pointAt, pulled, scaleOf, spotOf } from './mapSight';

const office = { lat: 22.5431, lng: 114.0579 };
const sight = { center: office, zoom: 15 };

test('a tapped spot and the place there belong together', () => {
  const spot = { x: 120, y: -80 };
  const place = pointAt(spot, sight);
  expect(place.lat).toBeGreaterThan(office.lat);
  expect(place.lng).toBeGreaterThan(office.lng);
  expect(spotOf(place, sight).x).toBeCloseTo(120, 6);
  expect(spotOf(place, sight).y).toBeCloseTo(-80, 6);
});

test('what lies between two fingers stays there while they pull the map apart', () => {
  const from = { x: -50, y: 30 };
  const to = { x: 20, y: 60 };
  const place = pointAt(from, sight);
  const spot = spotOf(place, pulled(sight, from, to, 16.5));
  expect(spot.x).toBeCloseTo(to.x, 3);
  expect(spot.y).toBeCloseTo(to.y, 3);
  expect(pulled(sight, from, to, 99).zoom).toBe(limitedZoom(99));
});

test('the scale names a round distance in its true length', () => {
  expect(scaleOf(sight).text).toBe('200米');
  expect(scaleOf({ ...sight, zoom: 11 }).text).toBe('5公里');
  expect(scaleOf(sight).width).toBeCloseTo(45.3, 0);
});
