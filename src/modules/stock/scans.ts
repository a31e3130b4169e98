import { push } from '#/stack';
import { ScanWmsPage } from './pages';
import { loadPlacesWithCode, loadPlaceWithCode, loadProductsWithText, type PlaceFor } from './requests';
import { scannedPlace, scannedProduct } from './rules/scanned';
import type { CodeLookUp } from './ScanWmsPage';

// Each opens the scanner, and answers undefined if the user went back.

/** The first code that `lookUp` finds. After an unknown one the user can scan the next. */
export const scanFor = <Found>(lookUp?: CodeLookUp<Found>) =>
  push(ScanWmsPage, { lookUp }) as Promise<Found | undefined>;

/** The text of any code. */
export const scanRawCode = () => scanFor<string>();

/** A place in any warehouse. */
export const scanPlace = () =>
  scanFor({
    find: async (code, signal) => scannedPlace(await loadPlacesWithCode(code, signal), code),
    unknown: '二维码错误',
  });

/** A SKU of the catalogue. */
export const scanProduct = () =>
  scanFor({
    find: async (code, signal) => scannedProduct(await loadProductsWithText(code, signal), code),
    unknown: '二维码错误',
  });

/** A place of one warehouse where the goods of a line can be put. */
export const scanPlaceFor = (line: PlaceFor) =>
  scanFor({
    async find(code, signal) {
      const place = await loadPlaceWithCode(code, line, signal);
      return place?.id ? place : undefined;
    },
    unknown: '此库位编码不存在',
  });
