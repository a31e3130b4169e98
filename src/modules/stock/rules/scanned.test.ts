import { expect, test } from 'vitest';
import { scannedPlace, scannedProduct } from './scanned';

test('the place with exactly the code wins over one that only begins with it', () => {
  const places = [{ code: 'A10' }, { code: 'A1' }];
  expect(scannedPlace(places, 'A1')).toBe(places[1]);
  expect(scannedPlace(places, 'A')).toBe(places[0]);
  expect(scannedPlace([], 'A')).toBeUndefined();
});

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
  ['P1', 'red'],
  ['690', 'red'],
  ['P1-blue', 'blue'],
  ['691', 'blue'],
  ['P', 'bolt'],
])('the code %s is the SKU %s', (code, skuId) => expect(scannedProduct(products, code)?.skuId).toBe(skuId));
