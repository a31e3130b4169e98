import { beforeEach, expect, test, vi } from 'vitest';
import { XHttp } from '#/core/http/XHttp';
import { loadSaleUnits } from './productLines';
import { ProductSaleDetail } from './records/ProductSaleDetail';

const skus = ['red', 'blue', 'green'];

beforeEach(() => void vi.restoreAllMocks());

test.each([
  ['all SKUs', () => skus, 1],
  ['the asked SKU only', (skuId: string) => [skuId], 3],
])('with an answer that has the prices of %s, each line gets its own price', async (_, priced, requests) => {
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
  const units = await Promise.all(skus.map(skuId => loadSaleUnits('shirt', skuId)));
  expect(units.map(own => own?.[0]?.salesPrice)).toEqual([0, 1, 2]);
  expect(get).toHaveBeenCalledTimes(requests);
});
