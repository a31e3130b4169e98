import { expect, test } from 'vitest';
import { scannedPlace, scannedProduct } from './scanned';

const places = ['A10', 'A1', 'B1', 'B1'].map(code => ({ code }));

test.each([
  ['A1', true, places[1]],
  ['A1', false, undefined],
  ['B1', true, undefined],
  ['A', true, undefined],
])('the place %s, when all hits are known: %s', (code, isWhole, place) =>
  expect(scannedPlace(places, code, isWhole)).toBe(place),
);

const skuBarcodes = [{ skuId: 'blue', barcode: '691' }];
const sku = (skuId: string, productCode: string, barcode: string) => ({
  skuId,
  skuCode: `${productCode}-${skuId}`,
  productCode,
  barcode,
  productBarcodes: [],
  skuBarcodes,
});
const products = [sku('bolt', 'P10', '6900'), sku('red', 'P1', '690'), sku('blue', 'P1', '690')];

test.each([
  ['P10', true, 'bolt'],
  ['P10', false, undefined],
  ['P1', true, undefined],
  ['690', true, undefined],
  ['P1-blue', false, 'blue'],
  ['691', true, 'blue'],
  ['P', true, undefined],
])('the code %s, when all hits are known: %s, is the SKU %s', (code, isWhole, skuId) =>
  expect(scannedProduct(products, code, isWhole)?.skuId).toBe(skuId),
);
