import { afterEach, expect, test, vi } from 'vitest';
import { CallFailed, refusal, unlessDone } from '#/core/http/CallFailed';
import { showError } from '#/core/http/handleError';
import { MAYBE_SAVED, sendOnce } from '#/core/http/sendOnce';
import { notices } from '#/core/notices';
import { closeIfUnknown, sendChange } from './sendChange';

afterEach(() => notices.set({ notice: undefined }));

/** What the user reads, also if nobody catches the failure. */
async function told(work: Promise<unknown>) {
  await work.catch(showError);
  return notices.state.notice?.text;
}

const CHECK = '操作可能已生效，请核对最新状态';

test.each<[name: string, failure: CallFailed, change: string, mayBeDone: boolean, creation: string]>([
  ['the line breaks', new CallFailed('network'), `网络连接错误\n${CHECK}`, true, MAYBE_SAVED],
  ['no answer comes', new CallFailed('timeout'), `连接超时\n${CHECK}`, true, MAYBE_SAVED],
  [
    'the phone has no network',
    new CallFailed('offline'),
    '网络连接错误，请重试',
    false,
    '网络连接错误，请重试',
  ],
  [
    'a Wi-Fi answers with its sign-in page',
    new CallFailed('foreign'),
    '系统繁忙，请稍后重试',
    false,
    '系统繁忙，请稍后重试',
  ],
  ['the server refuses', refusal('单据已审核'), '单据已审核', false, '单据已审核'],
])('%s during a change', async (_, failure, change, mayBeDone, creation) => {
  const fail = () => Promise.reject(Object.assign(failure, { isAnnounced: false }));
  const close = vi.fn();
  expect(await told(closeIfUnknown(sendChange(fail()), close))).toBe(change);
  expect(close).toHaveBeenCalledTimes(mayBeDone ? 1 : 0);
  expect(await told(sendOnce(fail))).toBe(creation);

  // The server is asked only if it can have done the work.
  const isDone = vi.fn(async () => true);
  const ending = fail().catch(unlessDone(isDone));
  await (mayBeDone ? ending : expect(ending).rejects.toBe(failure));
  expect(isDone).toHaveBeenCalledTimes(mayBeDone ? 1 : 0);
});
