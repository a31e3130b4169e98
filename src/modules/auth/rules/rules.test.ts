import { expect, test } from 'vitest';
import { captchaLife, dataAddressOf } from './captcha';
import { type Gate, longPress, tapped } from './tapGate';

test.each([
  ['tap tap tap', ''],
  ['long tap tap tap', '4'],
  ['tap tap long tap tap tap', '6'],
  ['long tap long tap tap tap', '6'],
  ['long tap tap tap tap tap tap', '4'],
])('the hidden gesture: %s', (gestures, opensAt) => {
  let gate: Gate = {};
  const openings = gestures.split(' ').flatMap((gesture, index) => {
    if (gesture === 'long') gate = longPress();
    else {
      const { isOpen, ...next } = tapped(gate);
      gate = next;
      if (isOpen) return [index + 1];
    }
    return [];
  });
  expect(openings.join()).toBe(opensAt);
});

test('a captcha lives as long as the server says, within two minutes', () => {
  expect([60, 1, 120, 0, -5, 300, null].map(captchaLife)).toEqual([60, 1, 120, 120, 120, 120, 120]);
  expect(dataAddressOf('data:image/png;base64,AAAA')).toBe(dataAddressOf('AAAA'));
});
