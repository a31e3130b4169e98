import { expect, test } from 'vitest';
import { readableShade } from './readableShade';

test('a light colour is made darker, and a dark one stays', () => {
  // The yellow goes from 1.2 to 3.5 to 1 against white.
  expect(['#ffeb3b', '#9c27b0'].map(readableShade)).toEqual(['#978b1f', '#9c27b0']);
});
