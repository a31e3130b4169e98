/*
 * Runs `firstBatchNumber` against a stubbed `XHttp.postJson`, so the real `CodeGenerator` and
 * `showError` take part. The stub logs the requests in order, and the tests compare that log with
 * the batch numbers, the stored rule and the notice shown.
 */
import { afterEach, expect, test, vi } from 'vitest';
import { CallFailed } from '#/core/http/CallFailed';
import { XHttp } from '#/core/http/XHttp';
import { notices } from '#/core/notices';
import { firstBatchNumber } from './batchNumbers';

afterEach(() => vi.restoreAllMocks());

const steel = { productCode: 'P2', skuCode: null, productFeature: { isBatchManagementEnabled: true } };
/**
 * The stub's rule names `ProductCode` and `WarehouseCode` only, so `WarehousingDate` is offered
 * but must not be sent.
 */
const offered = { WarehouseCode: 'CK1', WarehousingDate: '20260501' };

/** A server whose rule is built from the product and the warehouse. */
function server({ refusesUse = false } = {}) {
  const asked: string[] = [];
  vi.spyOn(XHttp, 'postJson').mockImplementation(async (url, json) => {
    const values = Object.values((json as { fields: object }).fields);
    asked.push(url.endsWith('consume-code') ? 'use' : `ask ${values}`);
    if (refusesUse && asked.at(-1) === 'use')
      throw new CallFailed('refused', 403, { error: { message: '编码已被使用' } });
    const fields = [{ fieldCode: 'ProductCode' }, { fieldCode: 'WarehouseCode' }];
    // Without fields the result is '' and incomplete, so no 'use' follows. With P2 and CK1 it is
    // 'P2-CK1' and complete.
    return { codeResult: values.join('-'), isCodeComplete: values.length === 2, fields, traceId: 't' };
  });
  return asked;
}

test('the rule is asked for once in a document, and never for a product without batches', async () => {
  const asked = server();
  const first = await firstBatchNumber(steel, offered, []);
  // The empty line is passed over and the rule is taken from `first`, so no second bare 'ask ' is
  // logged.
  const second = await firstBatchNumber({ ...steel, productCode: 'P3' }, offered, [{}, first!]);
  const plain = { ...steel, productFeature: { isBatchManagementEnabled: false } };
  expect(await firstBatchNumber(plain, offered, [first!])).toBeUndefined();
  expect([first?.batchNo, second?.batchNo]).toEqual(['P2-CK1', 'P3-CK1']);
  expect(first?.batchBusinessCodeInfo).not.toHaveProperty('traceId');
  expect(asked).toEqual(['ask ', 'ask P2,CK1', 'use', 'ask P3,CK1', 'use']);
});

test('a line keeps its number if the server refuses to note it, and the user reads why', async () => {
  server({ refusesUse: true });
  expect(await firstBatchNumber(steel, offered, [])).toMatchObject({ batchNo: 'P2-CK1' });
  expect(notices.state.notice?.text).toBe('编码已被使用');
});
