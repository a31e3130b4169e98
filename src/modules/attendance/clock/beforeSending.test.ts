import { afterEach, expect, test, vi } from 'vitest';
import { XEvent } from '#/core/XEvent';
import { beforeSending } from './beforeSending';

afterEach(() => vi.useRealTimers());

test.each<[string, kind: string, meanwhile: () => unknown]>([
  ['the phone was asleep for an hour', 'refused', () => vi.setSystemTime(Date.now() + 3_600_000)],
  ['an earlier clock-in was found', 'cancelled', () => XEvent.post('clock_success')],
])('after a step during which %s, nothing is sent', async (_, kind, meanwhile) => {
  vi.useFakeTimers({ toFake: ['Date'] });
  const { wait } = beforeSending(new AbortController().signal);
  const step = wait(new Promise(done => setTimeout(done, 20)));
  meanwhile();
  await expect(step).rejects.toMatchObject({ kind });
});
