interface Barcoded {
  barcode: string | null;
}

interface CodedProduct extends Barcoded {
  productCode: string | null;
  skuCode: string | null;
  skuId: string | null;
  productBarcodes: readonly Barcoded[];
  skuBarcodes: readonly (Barcoded & { skuId: string | null })[];
}

// A search for "A1" also finds "A10". So take the row with exactly this code, or else the first row.

export const scannedPlace = <Place extends { code: string | null }>(places: readonly Place[], code: string) =>
  places.find(place => place.code === code) ?? places[0];

/** Looks at the codes of the SKUs first, then at the codes of their product. */
export function scannedProduct<Product extends CodedProduct>(products: readonly Product[], code: string) {
  const has = ({ barcode }: Barcoded) => barcode === code;
  const isSku = ({ skuCode, skuId, skuBarcodes }: Product) =>
    skuCode === code || skuBarcodes.some(one => one.skuId === skuId && has(one));
  const isProduct = (one: Product) => one.productCode === code || has(one) || one.productBarcodes.some(has);
  return products.find(isSku) ?? products.find(isProduct) ?? products[0];
}
