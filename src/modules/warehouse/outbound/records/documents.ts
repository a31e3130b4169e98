import {
  bothWarehousesKeys,
  partnerKeys,
  progressKeys,
  relatedOrderKeys,
  warehouseDocumentOf,
  warehouseHeadKeys,
  warehouseKeys,
} from '#/modules/warehouse/documents/records/head';
import { dateTime, integer, type RecordOf, record, text } from '#/records/codec';
import type { DocumentFile } from '#/records/DocumentFile';
import { asNumber } from '#/records/lenient';
import {
  MaterialOutboundApplyLine,
  OtherOutboundApplyLine,
  OtherOutboundOrderLine,
  OutsourcedMaterialOrderLine,
  ProductionMaterialOrderLine,
  SaleOutboundApplyLine,
  SaleOutboundOrderLine,
} from './lines';

/** The head of an apply or order that takes goods out, and its row in a list. `orderNo` is its own number. */
export const OutboundHead = record('OutboundHead', {
  ...warehouseHeadKeys,
  ...warehouseKeys,
  ...partnerKeys,
  ...relatedOrderKeys,
  orderNo: text,
  outboundDate: dateTime,
  managerId: text,
  managerName: text,
  managerDepartmentId: text,
  managerDepartmentName: text,
  // Of applies. Only the rows of lists have the totals.
  ...progressKeys,
  basicUnitQuantityTotal: asNumber,
  orderedQuantityTotal: asNumber,
  alreadyOutQuantityTotal: asNumber,
  // Of orders. `calculateUnitType` is what the apply calls `checkUnitType`.
  outboundQuantity: asNumber,
  calculateUnitType: integer,
  calculateUnitTypeText: text,
  // Of sales.
  customerId: text,
  customerName: text,
  customerNo: text,
  crmSaleOrderId: text,
  crmSaleOrderNo: text,
  // Of material for production.
  productionDepartmentId: text,
  productionDepartmentName: text,
  productionPlanId: text,
  productionPlanNo: text,
  productionWorkNo: text,
  // Of material for outside firms.
  outsourcedMaterialOrderId: text,
  outsourcedMaterialOrderNo: text,
  // Of allocations.
  ...bothWarehousesKeys,
  inWarehouseStatus: integer,
  inWarehouseStatusText: text,
  allocationOutboundApplyId: text,
});
export type OutboundHead = RecordOf<typeof OutboundHead>;

export type OutboundDocument<Line> = OutboundHead & { products: Line[]; attachments: DocumentFile[] };

const head = OutboundHead.fields;

export const SaleOutboundApply = warehouseDocumentOf('SaleOutboundApply', head, SaleOutboundApplyLine);
export const SaleOutboundOrder = warehouseDocumentOf('SaleOutboundOrder', head, SaleOutboundOrderLine);

export const OtherOutboundApply = warehouseDocumentOf('OtherOutboundApply', head, OtherOutboundApplyLine);
export const OtherOutboundOrder = warehouseDocumentOf('OtherOutboundOrder', head, OtherOutboundOrderLine);

/** For production and for outside firms alike. */
export const MaterialOutboundApply = warehouseDocumentOf(
  'MaterialOutboundApply',
  head,
  MaterialOutboundApplyLine,
);
export const ProductionMaterialOrder = warehouseDocumentOf(
  'ProductionMaterialOrder',
  head,
  ProductionMaterialOrderLine,
);
export const OutsourcedMaterialOrder = warehouseDocumentOf(
  'OutsourcedMaterialOrder',
  head,
  OutsourcedMaterialOrderLine,
);
