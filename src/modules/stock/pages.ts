/*
 * Offers the picker pages to the rest of the program without loading them. Each page constant
 * hands `lazyPage` a dynamic import and the name of an export; callers give the constant to
 * `push`, as `enterSerials` does. The page modules are otherwise named by `import type` only,
 * which leaves nothing at run time. A plain import of one of them would pull its screens and
 * records into whatever loads this module, and a plain import of `enterSerials` would turn a cycle
 * of types into a real one.
 */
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

/**
 * Nothing is loaded until this is called. The five pages that share it get the same module, since
 * a module that was imported once is not fetched again.
 */
const stockPickers = () => import('./stockPickers');
/**
 * The page names below are strings that stand for exports of this module, so an export renamed
 * there must be renamed here too.
 */
const masterPickers = () => import('./masterPickers');

/** 选择库位 */
export const SelectWarehouseLocationsPage: OnePickerPage<Partial<LocationStock>, StockQuery> = lazyPage(
  stockPickers,
  'SelectWarehouseLocationsPage',
);
/** 选择批次 */
export const SelectBatchPage: OnePickerPage<Partial<StockRow>, BatchQuery> = lazyPage(
  stockPickers,
  'SelectBatchPage',
);
/** 选择保质期 */
export const SelectProduceDatePage: OnePickerPage<Partial<StockRow>, DatesQuery> = lazyPage(
  stockPickers,
  'SelectProduceDatePage',
);
/** 选择产品 */
export const SelectPublicStockSumPage: OnePickerPage<StockRow, StockSumQuery> = lazyPage(
  stockPickers,
  'SelectPublicStockSumPage',
);
/** 选择产品 */
export const SelectManyStockSumsPage: ManyPickerPage<StockRow, StockSumQuery> = lazyPage(
  stockPickers,
  'SelectManyStockSumsPage',
);
/** 选择序列号 */
export const SelectSerialNumberPage: Page<SerialChoice, readonly TakenSerial[]> = lazyPage(
  () => import('./SelectSerialNumberPage'),
  'SelectSerialNumberPage',
);

/** 选择仓库 */
export const SelectWarehouseListPage: OnePickerPage<WarehouseListItem> = lazyPage(
  masterPickers,
  'SelectWarehouseListPage',
);
/** 选择库位 */
export const SelectWarehouseLocationsPublicPage: OnePickerPage<WarehouseLocation, PlacesQuery> = lazyPage(
  masterPickers,
  'SelectWarehouseLocationsPublicPage',
);
/** 选择供应商 */
export const SelectSupplierPage: OnePickerPage<SupplierQueryListItem> = lazyPage(
  masterPickers,
  'SelectSupplierPage',
);
/** 选择人员 */
export const SelectWmsEmployeePage: Page<{}, EmployeeList> = lazyPage(masterPickers, 'SelectWmsEmployeePage');
/** 选择产品 */
export const SelectProductAndSkuPage: OnePickerPage<ProductAndSkuItem> = lazyPage(
  masterPickers,
  'SelectProductAndSkuPage',
);
/** 选择产品 */
export const SelectManyProductsPage: Page<{ initialSearchText?: string }, readonly ProductAndSkuItem[]> =
  lazyPage(masterPickers, 'SelectManyProductsPage');

/** 录入序列号 */
export const SelectAddSerialNumberPage: Page<SerialEntry, EnteredSerial[]> = lazyPage(
  () => import('./SelectAddSerialNumberPage'),
  'SelectAddSerialNumberPage',
);
/** 扫码. Opened by the functions of `scans.ts`. */
export const ScanWmsPage: Page<{ lookUp?: CodeLookUp<unknown> }, unknown> = lazyPage(
  () => import('./ScanWmsPage'),
  'ScanWmsPage',
);
