import { push } from '#/stack';
import { ScanWmsPage, SelectProductAndSkuPage, SelectWarehouseLocationsPublicPage } from './pages';
import { loadPlacesWithCode, loadPlaceWithCode, loadProductsWithText, type PlaceFor } from './requests';
import { scannedPlace, scannedProduct } from './rules/scanned';
import type { CodeLookUp } from './ScanWmsPage';

// Each opens the scanner, and answers undefined if the user went back.

/** The first code that `lookUp` finds. After an unknown one the user can scan the next. */
export const scanFor = <Found>(lookUp?: CodeLookUp<Found>) =>
  push(ScanWmsPage, { lookUp }) as Promise<Found | undefined>;

/** The text of any code. */
export const scanRawCode = () => scanFor<string>();

interface Hits<Row> {
  items: readonly Row[];
  totalCount: number | null;
}

/** Scans a code that the server searches for. If it does not fit exactly one row, the user chooses among the hits. */
async function scanSearched<Row>(
  search: (code: string, signal: AbortSignal) => Promise<Hits<Row>>,
  hitOf: (rows: readonly Row[], code: string, isWhole: boolean) => Row | undefined,
  choose: (code: string) => Promise<Row | null | undefined>,
) {
  const scanned = await scanFor({
    async find(code, signal) {
      const { items, totalCount } = await search(code, signal);
      const hit = hitOf(items, code, (totalCount ?? 0) <= items.length);
      return items.length ? { code, hit } : undefined;
    },
    unknown: '二维码错误',
  });
  return scanned && (scanned.hit ?? choose(scanned.code));
}

/** A place in any warehouse. */
export const scanPlace = () =>
  scanSearched(loadPlacesWithCode, scannedPlace, search =>
    push(SelectWarehouseLocationsPublicPage, { isLocationLog: true, search }),
  );

/** A SKU of the catalogue. */
export const scanProduct = () =>
  scanSearched(loadProductsWithText, scannedProduct, search => push(SelectProductAndSkuPage, { search }));

/** A place of one warehouse where the goods of a line can be put. */
export const scanPlaceFor = (line: PlaceFor) =>
  scanFor({
    async find(code, signal) {
      const place = await loadPlaceWithCode(code, line, signal);
      return place?.id ? place : undefined;
    },
    unknown: '此库位编码不存在',
  });
