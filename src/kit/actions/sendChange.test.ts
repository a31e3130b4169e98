import { afterEach, expect, test, vi } from 'vitest';
import { CallFailed, refusal, unlessDone } from '#/core/http/CallFailed';
import { showError } from '#/core/http/handleError';
import { MAYBE_SAVED, sendOnce } from '#/core/http/sendOnce';
import { notices } from '#/core/notices';
import { closeIfUnknown, sendChange, tellMaybeSaved } from './sendChange';

afterEach(() => notices.set({ notice: undefined }));

/** What the user reads, also if nobody catches the failure. */
async function told(work: Promise<unknown>) {
  await work.catch(showError);
  return notices.state.notice?.text;
}

const offline = '网络连接错误，请重试';
const busyServer = '系统繁忙，请稍后重试';

/** `isUnknown`: the server may have done the work. The notices are for a change, an edited record and a new one. */
test.each<[name: string, failure: CallFailed, isUnknown: boolean, ...told: [string, string, string]]>([
  [
    'the line breaks',
    new CallFailed('network'),
    true,
    '网络连接错误\n操作可能已生效，请核对最新状态',
    '网络连接错误\n内容可能已保存，可以再次提交',
    MAYBE_SAVED,
  ],
  [
    'no answer comes',
    new CallFailed('timeout'),
    true,
    '连接超时\n操作可能已生效，请核对最新状态',
    '连接超时\n内容可能已保存，可以再次提交',
    MAYBE_SAVED,
  ],
  ['the phone has no network', new CallFailed('offline'), false, offline, offline, offline],
  ['a Wi-Fi wants a sign-in', new CallFailed('foreign'), false, busyServer, busyServer, busyServer],
  ['the server refuses', refusal('单据已审核'), false, '单据已审核', '单据已审核', '单据已审核'],
])('%s', async (_, failure, isUnknown, ofChange, ofEdit, ofCreation) => {
  const fail = () => Promise.reject(Object.assign(failure, { isAnnounced: false }));
  const close = vi.fn();
  expect(await told(closeIfUnknown(sendChange(fail()), close))).toBe(ofChange);
  expect(close).toHaveBeenCalledTimes(isUnknown ? 1 : 0);
  expect(await told(fail().catch(tellMaybeSaved))).toBe(ofEdit);
  expect(await told(sendOnce(fail))).toBe(ofCreation);

  // The server is asked only if it can have done the work.
  const isDone = vi.fn(async () => true);
  const ending = fail().catch(unlessDone(isDone));
  await (isUnknown ? ending : expect(ending).rejects.toBe(failure));
  expect(isDone).toHaveBeenCalledTimes(isUnknown ? 1 : 0);
});
