import { expect, test } from 'vitest';
import { strokesOnPad, uprightPicture } from './strokes';

const stroke = (...points: [number, number][]) => [{ points: points.map(([x, y]) => ({ x, y })) }];
const upright = { width: 300, height: 400, isTurned: false };
const turned = { width: 280, height: 640, isTurned: true };

/** The letter L: down, then to the right. */
const letter = { width: 26, height: 56, strokes: stroke([3, 3], [3, 53], [23, 53]) };

test('the picture is upright and just large enough, however the pad was held', () => {
  expect(uprightPicture(stroke([100, 100], [100, 150], [120, 150]), upright)).toEqual(letter);
  expect(uprightPicture(stroke([200, 100], [150, 100], [150, 120]), turned)).toEqual(letter);
  expect(uprightPicture(stroke([7.5, 9]), upright)).toEqual({ width: 6, height: 6, strokes: stroke([3, 3]) });
});

test('turning the pad keeps the signature, and a long one shrinks to fit', () => {
  expect(uprightPicture(strokesOnPad(letter.strokes, upright, turned), turned)).toEqual(letter);
  expect(strokesOnPad(stroke([140, 20], [140, 614]), turned, upright)).toEqual(
    stroke([1.5, 200], [298.5, 200]),
  );
});
