import { type RecordOf, record, untyped } from '#/records/codec';
import { asNumber, lenient, rowsOf, trimmedText } from '#/records/lenient';

const amounts = {
  inboundQuantity: asNumber,
  inboundCost: asNumber,
  inboundCostText: trimmedText,
  outboundQuantity: asNumber,
  outboundCost: asNumber,
  outboundCostText: trimmedText,
};

/** One movement of stock. A bad value never causes an error. `creationTime` is a text or milliseconds. */
export const StockLogItem = record('StockLogItem', {
  ...amounts,
  productId: trimmedText,
  productName: trimmedText,
  productCode: trimmedText,
  specification: trimmedText,
  auxiliaryAttributeName: trimmedText,
  skuCode: trimmedText,
  basicUnitName: trimmedText,
  orderDateText: trimmedText,
  outboundInboundTypeText: trimmedText,
  businessNo: trimmedText,
  checkUnitTypeText: trimmedText,
  checkUnitName: trimmedText,
  warehouseName: trimmedText,
  warehouseAreaName: trimmedText,
  warehouseLocationName: trimmedText,
  batchNo: trimmedText,
  handledByName: trimmedText,
  stockSaleOrderNo: trimmedText,
  projectNo: trimmedText,
  sourceOrderNo: trimmedText,
  creationTime: untyped,
});
export type StockLogItem = RecordOf<typeof StockLogItem>;

/** One page of movements, with the totals of the whole query. */
export const StockLogReply = record('StockLogReply', {
  items: rowsOf(StockLogItem),
  amountTo: lenient(record('StockLogTotals', amounts)),
  totalCount: asNumber,
});
export type StockLogReply = RecordOf<typeof StockLogReply>;
