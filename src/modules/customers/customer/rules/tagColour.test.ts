/*
 * Checks that the alpha moves from the front to the end, and that unusable text gives undefined.
 */
import { expect, test } from 'vitest';
import { tagColour } from './tagColour';

test.each([
  ['#4977FC', '#4977FC'],
  ['#804977FC', '#4977FC80'],
  ['0xFF4977FC', '#4977FCFF'],
  ['#f00', '#f00'],
  ['url(//elsewhere)', undefined],
  [null, undefined],
])('%s is drawn as %s', (text, colour) => {
  expect(tagColour(text)).toBe(colour);
});
