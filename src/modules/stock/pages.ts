import { lazyPage } from '#/stack';

const stockPickers = () => import('./stockPickers');
const masterPickers = () => import('./masterPickers');

// These pages open no page that opens them, so their types need not be written down here.

export const SelectWarehouseLocationsPage = lazyPage(stockPickers, 'SelectWarehouseLocationsPage');
export const SelectBatchPage = lazyPage(stockPickers, 'SelectBatchPage');
export const SelectProduceDatePage = lazyPage(stockPickers, 'SelectProduceDatePage');
export const SelectPublicStockSumPage = lazyPage(stockPickers, 'SelectPublicStockSumPage');
export const SelectManyStockSumsPage = lazyPage(stockPickers, 'SelectManyStockSumsPage');
export const SelectSerialNumberPage = lazyPage(
  () => import('./SelectSerialNumberPage'),
  'SelectSerialNumberPage',
);

export const SelectWarehouseListPage = lazyPage(masterPickers, 'SelectWarehouseListPage');
export const SelectWarehouseLocationsPublicPage = lazyPage(
  masterPickers,
  'SelectWarehouseLocationsPublicPage',
);
export const SelectSupplierPage = lazyPage(masterPickers, 'SelectSupplierPage');
export const SelectWmsEmployeePage = lazyPage(masterPickers, 'SelectWmsEmployeePage');
export const SelectProductAndSkuPage = lazyPage(masterPickers, 'SelectProductAndSkuPage');
export const SelectManyProductsPage = lazyPage(masterPickers, 'SelectManyProductsPage');

export const SelectAddSerialNumberPage = lazyPage(
  () => import('./SelectAddSerialNumberPage'),
  'SelectAddSerialNumberPage',
);
/** Opened by the functions of `scans.ts`. */
export const ScanWmsPage = lazyPage(() => import('./ScanWmsPage'), 'ScanWmsPage');
