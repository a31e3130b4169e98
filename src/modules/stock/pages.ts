import type { ManyPickerPage, OnePickerPage } from '#/kit/list/PickerPage';
import type { EmployeeList } from '#/modules/people';
import { lazyPage, type Page } from '#/stack';
import type { EnteredSerial, SerialEntry } from './enterSerials';
import type { PlacesQuery } from './masterPickers';
import type { ProductAndSkuItem } from './records/catalogue';
import type { LocationStock, StockRow } from './records/stock';
import type { SupplierQueryListItem } from './records/suppliers';
import type { WarehouseListItem, WarehouseLocation } from './records/warehouses';
import type { TakenSerial } from './rules/taking';
import type { CodeLookUp } from './ScanWmsPage';
import type { SerialChoice } from './SelectSerialNumberPage';
import type { BatchQuery, DatesQuery, StockQuery, StockSumQuery } from './stockPickers';

const stockPickers = () => import('./stockPickers');
const masterPickers = () => import('./masterPickers');

export const SelectWarehouseLocationsPage: OnePickerPage<Partial<LocationStock>, StockQuery> = lazyPage(
  stockPickers,
  'SelectWarehouseLocationsPage',
);
export const SelectBatchPage: OnePickerPage<Partial<StockRow>, BatchQuery> = lazyPage(
  stockPickers,
  'SelectBatchPage',
);
export const SelectProduceDatePage: OnePickerPage<Partial<StockRow>, DatesQuery> = lazyPage(
  stockPickers,
  'SelectProduceDatePage',
);
export const SelectPublicStockSumPage: OnePickerPage<StockRow, StockSumQuery> = lazyPage(
  stockPickers,
  'SelectPublicStockSumPage',
);
export const SelectManyStockSumsPage: ManyPickerPage<StockRow, StockSumQuery> = lazyPage(
  stockPickers,
  'SelectManyStockSumsPage',
);
export const SelectSerialNumberPage: Page<SerialChoice, readonly TakenSerial[]> = lazyPage(
  () => import('./SelectSerialNumberPage'),
  'SelectSerialNumberPage',
);

export const SelectWarehouseListPage: OnePickerPage<WarehouseListItem> = lazyPage(
  masterPickers,
  'SelectWarehouseListPage',
);
export const SelectWarehouseLocationsPublicPage: OnePickerPage<WarehouseLocation, PlacesQuery> = lazyPage(
  masterPickers,
  'SelectWarehouseLocationsPublicPage',
);
export const SelectSupplierPage: OnePickerPage<SupplierQueryListItem> = lazyPage(
  masterPickers,
  'SelectSupplierPage',
);
export const SelectWmsEmployeePage: Page<{}, EmployeeList> = lazyPage(masterPickers, 'SelectWmsEmployeePage');
export const SelectProductAndSkuPage: OnePickerPage<ProductAndSkuItem> = lazyPage(
  masterPickers,
  'SelectProductAndSkuPage',
);
export const SelectManyProductsPage: Page<{ initialSearchText?: string }, readonly ProductAndSkuItem[]> =
  lazyPage(masterPickers, 'SelectManyProductsPage');

export const SelectAddSerialNumberPage: Page<SerialEntry, EnteredSerial[]> = lazyPage(
  () => import('./SelectAddSerialNumberPage'),
  'SelectAddSerialNumberPage',
);
/** Opened by the functions of `scans.ts`. */
export const ScanWmsPage: Page<{ lookUp?: CodeLookUp<unknown> }, unknown> = lazyPage(
  () => import('./ScanWmsPage'),
  'ScanWmsPage',
);
