import { expect, test } from 'vitest';
import { ProductSaleDetail } from '#/modules/customers/products/records/ProductSaleDetail';
import { priceWarning } from './priceWarning';
import { saleUnitsOf } from './saleUnits';

test('the basic unit comes first, and each unit has the price of this SKU only', () => {
  const unit = (id: string, convertionFactor: number) => ({
    fromUnitId: id,
    fromUnitName: id,
    convertionFactor,
  });
  const detail = ProductSaleDetail.fromJson({
    productBasicInfo: { measurementUnitId: '个', measurementUnitName: '个' },
    salesInfo: [
      { skuId: 'red', salesUnitId: '盒', salesPrice: 45.5 },
      { skuId: 'red', salesUnitId: '箱' },
      { skuId: 'blue', salesUnitId: '个', salesPrice: 1 },
    ],
    productUnitConversions: [
      { ...unit('盒', 100), id: 'c1' },
      unit('盒', 50),
      unit('箱', 1000),
      unit('个', 1),
    ],
  });
  expect(saleUnitsOf(detail, 'red')).toEqual([
    { ...unit('个', 1), salesPrice: null },
    { ...unit('盒', 100), id: 'c1', salesPrice: 45.5 },
    { ...unit('箱', 1000), salesPrice: 0 },
    { ...unit('个', 1), salesPrice: null },
  ]);
});

test.each([
  [9.99, 10, 20, true, false],
  [10, '10', '20', false, false],
  [20.01, 10, 20, false, true],
  [0.01, null, 0, false, true],
  [999_999_999.99, null, null, false, false],
  [1_000_000_000, null, null, false, true],
])('the price %s between %s and %s', (price, lowest, highest, showMinPriceWarning, showMaxPriceWarning) => {
  expect(priceWarning(price, lowest, highest)).toEqual({ showMinPriceWarning, showMaxPriceWarning });
});
