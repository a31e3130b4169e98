// Only code that is loaded later may import this module: its records must stay out of the first load.

export { batchNumberRenewal, firstBatchNumber } from './batchNumbers';
export * from './enterSerials';
export * from './inboundRows';
export * from './pages';
export * from './records/catalogue';
export * from './records/productLine';
export * from './records/stock';
export * from './records/stockLog';
export * from './records/suppliers';
export * from './records/units';
export * from './records/warehouses';
export {
  knownSerials,
  loadOnlyPlaceOf,
  loadProductUnits,
  loadWarehousePlaces,
  loadWarehouses,
  STOCKS_PATH,
} from './requests';
export * from './rules/codeRecord';
export * from './rules/expiryDate';
export * from './rules/managed';
export * from './rules/taking';
export * from './rules/units';
export * from './scans';
export { useSerialsGuard } from './serialEntry';
export * from './stockRows';
