import { afterEach, expect, test, vi } from 'vitest';
import { XHttp } from '#/core/http/XHttp';
import { AccountManager } from '#/core/session/AccountManager';
import { enumeration } from './lookUp';

afterEach(() => {
  vi.restoreAllMocks();
  vi.useRealTimers();
});

test('a list is asked for once, until it may have changed', async () => {
  vi.useFakeTimers();
  const get = vi.spyOn(XHttp, 'get').mockRejectedValueOnce(new Error('offline')).mockResolvedValue([]);
  await expect(enumeration('Level')).rejects.toThrow('offline');

  await Promise.all([enumeration('Level'), enumeration('Level')]);
  await enumeration('Level');
  expect(get).toHaveBeenCalledTimes(2);

  await enumeration('Level', 'host');
  await enumeration('State');
  expect(get).toHaveBeenCalledTimes(4);

  AccountManager.set({ number: AccountManager.state.number + 1 }); // another organisation
  await enumeration('Level');
  expect(get).toHaveBeenCalledTimes(5);

  vi.advanceTimersByTime(11 * 60_000);
  await enumeration('Level');
  expect(get).toHaveBeenCalledTimes(6);
});
