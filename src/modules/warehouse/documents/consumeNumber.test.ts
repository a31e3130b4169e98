import { afterEach, expect, test, vi } from 'vitest';
import { CallFailed } from '#/core/http/CallFailed';
import { XHttp } from '#/core/http/XHttp';
import { consumeBeforeSaving, withTypedMark } from './consumeNumber';

afterEach(() => vi.restoreAllMocks());

test('nothing is saved if the server cannot be told the number', async () => {
  const post = vi.spyOn(XHttp, 'postJson').mockRejectedValue(new CallFailed('refused', 500, {}));
  const save = vi.fn();
  const used = { proposal: { codeResult: 'RK-1' }, number: 'A-7', isTyped: true };
  await expect(consumeBeforeSaving(withTypedMark, '请重试')(used, save)).rejects.toMatchObject({
    body: { error: { message: '请重试' } },
  });
  expect(post.mock.calls[0]![1]).toMatchObject({ codeResult: 'RK-1', isManualUpdate: true });
  expect(save).not.toHaveBeenCalled();
});
