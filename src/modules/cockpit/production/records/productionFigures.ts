import { flag, listOf, orElse, type RecordOf, record, untyped } from '#/records/codec';
import { asText, wholePart } from '#/records/lenient';

/** A number, or a text that is shown as it came. */
const figure = untyped;

export const ProductionDailySummary = record('ProductionDailySummary', {
  processReportQty: figure,
  workOrderReportQty: figure,
  outPutDayQty: figure,
  productionDayTotal: figure,
  materialCost: figure,
  totalCost: figure,
  materialConstProfit: figure,
  totalCostProfit: figure,
});
export type ProductionDailySummary = RecordOf<typeof ProductionDailySummary>;

export const ProductionReportRecord = record('ProductionReportRecord', {
  workOrderReportId: asText,
  workOrderReportNo: asText,
  productInfo: asText,
  productId: asText,
  productionOrderId: asText,
  productionOrderNo: asText,
  /** The number of the sales order. */
  relationOrderNo: asText,
  workReportQuantity: figure,
  qualifiedQuantity: figure,
  unitTotalCost: figure,
  yieldRate: figure,
  isOverdue: flag,
});
export type ProductionReportRecord = RecordOf<typeof ProductionReportRecord>;

export const ProductionPagedReports = record('ProductionPagedReports', {
  items: listOf(ProductionReportRecord),
  totalCount: orElse(wholePart, 0),
});

export const ProductionReportProduct = record('ProductionReportProduct', {
  outPutType: asText,
  skuId: asText,
  productName: asText,
  yieldRate: figure,
  qualifiedType: asText,
  outputQuantity: figure,
  unitTotalCost: figure,
  unitMaterialCost: figure,
  unitLaborCost: figure,
  unitLossCost: figure,
  unitElectricityCost: figure,
  unitOtherCost: figure,
});
export type ProductionReportProduct = RecordOf<typeof ProductionReportProduct>;

export const ProductionReportDetail = record('ProductionReportDetail', {
  workOrderReportNo: asText,
  productionOrderNo: asText,
  products: listOf(ProductionReportProduct),
});
export type ProductionReportDetail = RecordOf<typeof ProductionReportDetail>;
