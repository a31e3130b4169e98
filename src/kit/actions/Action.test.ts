import { expect, test, vi } from 'vitest';
import { CallFailed, refusal } from '#/core/http/CallFailed';
import { rereadOpenPages } from '#/kit/list/usePageLists';
import { openLayers } from '#/stack/stack';
import { perform } from './Action';
import { sendChange } from './sendChange';

vi.mock('#/kit/list/usePageLists', () => ({ rereadOpenPages: vi.fn(async () => {}) }));

const answer = (value?: unknown) => async () => value;

test.each([
  ['a request that is answered with nothing', { send: answer() }, true],
  ['a page that was left', { run: answer() }, false],
  ['a page that changed something', { run: answer('refresh') }, true],
])('%s has changed the record: %s', async (_, way, hasChanged) => {
  expect(await perform({ label: '审核', ...way })).toBe(hasChanged);
});

test('nothing is sent before the user agrees', async () => {
  const send = vi.fn(answer());
  const ask = async (says: boolean) => {
    const done = perform({ label: '删除', question: '确定删除吗？', send });
    openLayers().at(-1)!.close(says);
    return done;
  };
  expect(await ask(false)).toBe(false);
  expect(send).not.toHaveBeenCalled();
  expect(await ask(true)).toBe(true);
  expect(send).toHaveBeenCalledOnce();
});

test.each([true, false])('the server wants a second yes, and the user gives it: %s', async agrees => {
  const refuse = async () => {
    throw new CallFailed('refused', 403, { error: { code: '2', message: '已有订单，继续吗？' } });
  };
  const insist = vi.fn(answer());
  const done = perform({ label: '反审', send: refuse, insist });
  await expect.poll(() => openLayers().at(-1)?.args).toMatchObject({ question: '已有订单，继续吗？' });
  openLayers().at(-1)!.close(agrees);
  expect(await done).toBe(agrees);
  expect(insist).toHaveBeenCalledTimes(agrees ? 1 : 0);
});

test.each([
  ['before anything is sent', () => Promise.reject(refusal())],
  ['for a change within the action', () => sendChange(Promise.reject(refusal()))],
])('a refusal %s loads the open pages again, once', async (_, run) => {
  vi.mocked(rereadOpenPages).mockClear();
  await expect(perform({ label: '报工', run })).rejects.toMatchObject({ kind: 'refused' });
  expect(rereadOpenPages).toHaveBeenCalledOnce();
});
