import { beforeEach, expect, test, vi } from 'vitest';
import { CallFailed } from '#/core/http/CallFailed';
import { XHttp } from '#/core/http/XHttp';
import { loadSaleUnits } from './productLines';
import { ProductSaleDetail } from './records/ProductSaleDetail';

const skus = ['red', 'blue', 'green'];

beforeEach(() => void vi.restoreAllMocks());

test.each([
  ['all SKUs', () => skus, 1, [0, 1, 2]],
  ['the asked SKU only', (skuId: string) => [skuId], 3, [0, 1, 2]],
  ['all SKUs, but after a lost one', () => skus, 3, [undefined, 1, 2]],
])('an answer with the prices of %s: each line gets its own', async (_, priced, requests, prices) => {
  const get = vi.spyOn(XHttp, 'get').mockImplementation(async (_, options) =>
    ProductSaleDetail.fromJson({
      productBasicInfo: { measurementUnitId: 'piece' },
      salesInfo: priced(options!.params!.skuId as string).map(skuId => ({
        skuId,
        salesUnitId: 'piece',
        salesPrice: skus.indexOf(skuId),
      })),
    }),
  );
  if (prices[0] === undefined) get.mockRejectedValueOnce(new CallFailed('network'));
  const units = await Promise.all(skus.map(skuId => loadSaleUnits('shirt', skuId)));
  expect(units.map(own => own?.[0]?.salesPrice)).toEqual(prices);
  expect(get).toHaveBeenCalledTimes(requests);
});
