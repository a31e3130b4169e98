import { expect, test } from 'vitest';
import { keptInSight, wholePicture, zoomedAt } from './zoom';

test('the point between the fingers stays where it is, as far as the picture may grow', () => {
  const twice = zoomedAt(wholePicture, { x: 100, y: -50 }, 2);
  expect(twice).toEqual({ x: -100, y: 50, scale: 2 });
  expect(zoomedAt(twice, { x: 100, y: -50 }, 1)).toEqual(wholePicture);
  expect(zoomedAt(wholePicture, { x: 0, y: 0 }, 99).scale).toBe(5);
});

test('no edge of the picture comes further in than the frame', () => {
  const frame = { width: 400, height: 800 };
  const picture = { width: 400, height: 500 };
  expect(keptInSight({ x: 500, y: -900, scale: 2 }, picture, frame)).toEqual({ x: 200, y: -100, scale: 2 });
});
