import { afterEach, expect, test, vi } from 'vitest';
import { XHttp } from '#/core/http/XHttp';
import { DocumentNumber } from './DocumentNumber';

afterEach(() => vi.restoreAllMocks());

test('the number fits the document as it was last, whichever answer comes last', async () => {
  const late: (() => void)[] = [];
  const post = vi.spyOn(XHttp, 'postJson').mockImplementation(async (_url, body) => {
    const { date } = (body as { fields: { date?: string } }).fields;
    const answer = { codeResult: `CK-${date ?? ''}`, fields: [{ fieldCode: 'date' }] };
    if (date === '0501') await new Promise<void>(resolve => late.push(resolve));
    return answer;
  });
  const number = new DocumentNumber('WMS-XSCK');
  expect(await number.propose()).toBe('CK-');
  expect(post).toHaveBeenCalledTimes(1);

  const first = number.propose({ date: '0501', warehouse: 'A' });
  expect(await number.propose({ date: '0502' })).toBe('CK-0502');
  late[0]!();
  expect(await first).toBeUndefined();
  expect(number.isProposed('CK-0502')).toBe(true);
});
