import { dateTime, flag, integer, type RecordOf, real, record, text } from '#/records/codec';
import { asNumber } from '#/records/lenient';
import { costKeys, fullProductLineKeys, lotDateKeys } from './productLine';

/** The available stock is the whole stock minus what saved outbound and move orders have locked. */
const counts = {
  realTimeStockCount: real,
  availableStockCount: real,
  outboundLockCount: real,
  moveLockCount: real,
};
const product = {
  productId: text,
  productCode: text,
  productName: text,
  specification: text,
  barcode: text,
  skuId: text,
  basicUnitName: text,
};
const place = {
  warehouseAreaName: text,
  warehouseLocationId: text,
  warehouseLocationName: text,
};
/** `volumeText` and `weightText` are numbers. */
const receipt = {
  volume: real,
  volumeText: real,
  weight: real,
  weightText: real,
  monetaryCost: real,
  monetaryCostFormat: text,
  unitMonetaryCost: real,
  unitMonetaryCostFormat: text,
  warehousingQuantity: real,
  purchaseWarehousingOrderNo: text,
};
const row = {
  ...counts,
  ...product,
  ...place,
  skuCode: text,
  auxiliaryAttributeName: text,
  warehouseName: text,
  batchNo: text,
};
/** `serialNumbers` is a count. */
const sums = {
  serialNumbers: integer,
  laborCosts: real,
  laborCostsFormat: text,
  otherCosts: real,
  otherCostsFormat: text,
};

/** Stock of one batch, of one production date or of one SKU. Some forms make their lines from it, with all keys. */
export const StockRow = record('StockRow', {
  ...fullProductLineKeys,
  ...row,
  ...receipt,
  ...sums,
  ...costKeys,
  ...lotDateKeys,
  conversionRate: asNumber,
  canUseStockQuantity: asNumber,
  referenceCostPrice: real,
  warehouseId: text,
  warehouseAreaId: text,
  warehouseLocationCode: text,
  batchNoCount: integer,
  warehousingDate: dateTime,
  islock: flag,
  purchaseWarehousingOrderId: text,
  purchaseWarehousingOrderProductId: text,
});
export type StockRow = RecordOf<typeof StockRow>;

/** Stock of one SKU in one place. `batchNo` and `serialNumbers` are counts here. */
export const LocationStock = record('LocationStock', {
  ...counts,
  ...product,
  ...place,
  warehouseAreaId: text,
  warehouseLocationCode: text,
  batchNo: integer,
  serialNumbers: integer,
});
export type LocationStock = RecordOf<typeof LocationStock>;

export const SerialNumberItem = record('SerialNumberItem', {
  ...row,
  ...receipt,
  id: text,
  sequenceNo: text,
  inStockStatus: integer,
  inStockStatusText: text,
  produceDate: dateTime,
  expirationDate: dateTime,
  creationTime: dateTime,
  warehouseLocationCode: text,
});
export type SerialNumberItem = RecordOf<typeof SerialNumberItem>;

/** A row of the stock query. */
export const StockItem = record('StockItem', {
  ...row,
  ...receipt,
  ...sums,
  id: text,
  basicUnitQuantity: real,
  warehousingDate: dateTime,
  warehousingDateText: text,
});
export type StockItem = RecordOf<typeof StockItem>;

/** A row of the stock statistics. The chosen grouping decides which keys are filled. */
export const StockReportItem = record('StockReportItem', {
  ...row,
  ...sums,
  ...lotDateKeys,
  monetaryCost: real,
  produceDateText: text,
  expirationDateText: text,
  warehouseId: text,
  warehouseAreaId: text,
});
export type StockReportItem = RecordOf<typeof StockReportItem>;
