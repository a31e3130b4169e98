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

// A search for "A1" also finds "A10", and places of the same name in other warehouses. Only an exact and single hit
// counts. `isWhole` is false if the search has more hits than these: another one may then have the same code.

export const scannedPlace = <Place extends { code: string | null }>(
  places: readonly Place[],
  code: string,
  isWhole: boolean,
) => onlyOne(isWhole ? places.filter(place => place.code === code) : []);

/** Looks at the codes of the SKUs first, then at the codes of their product. Each SKU has its own code. */
export function scannedProduct<Product extends CodedProduct>(
  products: readonly Product[],
  code: string,
  isWhole: boolean,
) {
  const has = ({ barcode }: Barcoded) => barcode === code;
  const isSku = ({ skuCode, skuId, skuBarcodes }: Product) =>
    skuCode === code || skuBarcodes.some(one => one.skuId === skuId && has(one));
  const isProduct = (one: Product) => one.productCode === code || has(one) || one.productBarcodes.some(has);
  const skus = products.filter(isSku);
  return onlyOne(skus.length || !isWhole ? skus : products.filter(isProduct));
}

const onlyOne = <Row>(rows: readonly Row[]) => (rows.length === 1 ? rows[0] : undefined);
