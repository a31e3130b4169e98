import { afterEach, expect, test, vi } from 'vitest';
import { XHttp } from '#/core/http/XHttp';
import { CodeGenerator, type GeneratedCode } from './CodeGenerator';
import { consumeAfterSaving } from './DocumentNumber';

afterEach(() => {
  vi.useRealTimers();
  vi.restoreAllMocks();
});

test('a numbering rule is told those values that it names', () => {
  const values = { CustomerNo: 'KH001', ManagerNameLetter: '', Date: '20260501' };
  const rule = (...codes: string[]) => ({ fields: [{}, ...codes.map(fieldCode => ({ fieldCode }))] });
  const given = (code: GeneratedCode) => CodeGenerator.generateNewFields(code, values);
  expect(given(rule('ManagerNameLetter', 'CustomerNo', 'Unknown'))).toEqual({
    ManagerNameLetter: '',
    CustomerNo: 'KH001',
  });
  expect(given({})).toEqual({});
  expect(given({ fields: null })).toEqual({});
});

test('the next number is asked for only when the server knows that the last one is used', async () => {
  const sent: string[] = [];
  let answer = () => {};
  vi.spyOn(XHttp, 'postJson').mockImplementation(async url => {
    sent.push(url.split('/').at(-1)!);
    if (url.endsWith('consume-code')) await new Promise<void>(resolve => (answer = resolve));
    return {};
  });
  const save = consumeAfterSaving();
  expect(await save({ proposal: {}, number: '1', isTyped: false }, async () => 'saved')).toBe('saved');
  const next = CodeGenerator.generate('MES-BG');
  await new Promise(resolve => setTimeout(resolve));
  expect(sent).toEqual(['consume-code']);
  answer();
  await next;
  expect(sent).toEqual(['consume-code', 'generate-code']);
});

test('a report that hangs does not keep the next document from its number', async () => {
  vi.useFakeTimers();
  const post = vi.spyOn(XHttp, 'postJson').mockImplementation(async url => {
    if (url.endsWith('consume-code')) await new Promise(() => {});
    return {};
  });
  void CodeGenerator.consumeCode({});
  const next = CodeGenerator.generate('MES-BG');
  await vi.advanceTimersByTimeAsync(10_000);
  await next;
  expect(post).toHaveBeenCalledTimes(2);
});
