import { afterEach, expect, test, vi } from 'vitest';
import { AccountManager } from '#/core/session/AccountManager';
import { earlyRequest } from './earlyRequest';

afterEach(() => vi.useRealTimers());

test('an early answer is used once', async () => {
  let count = 0;
  const request = earlyRequest(async () => ++count);
  request.start();
  expect([await request.load({}), await request.load({})]).toEqual([1, 2]);
});

test.each<[string, () => unknown, () => unknown]>([
  ['has failed', () => Promise.reject(new Error('lost')), () => {}],
  ['is old', () => 'early', () => vi.advanceTimersByTime(60_000)],
  ['belongs to the former user', () => 'early', () => AccountManager.loginOut()],
])('an early answer that %s is not used', async (_, first, meanwhile) => {
  vi.useFakeTimers();
  const ask = vi
    .fn()
    .mockImplementationOnce(async () => first())
    .mockResolvedValue('new');
  const request = earlyRequest(ask);
  request.start();
  meanwhile();
  expect(await request.load({})).toBe('new');
});
