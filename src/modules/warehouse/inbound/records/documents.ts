import {
  applicantKeys,
  handlerKeys,
  partnerKeys,
  progressKeys,
  relatedOrderKeys,
  warehouseDocumentOf,
  warehouseHeadKeys,
  warehouseKeys,
} from '#/modules/warehouse/documents/records/head';
import { dateTime, type RecordOf, record, text } from '#/records/codec';
import type { DocumentFile } from '#/records/DocumentFile';
import { asNumber, lenient } from '#/records/lenient';
import {
  OtherInboundApplyLine,
  OtherInboundOrderLine,
  OutsourcedProductionApplyLine,
  OutsourcedProductionOrderLine,
  OutsourcedReturnApplyLine,
  OutsourcedReturnOrderLine,
  PurchaseApplyLine,
  PurchaseOrderLine,
} from './lines';

/** The head of an apply or order that brings goods in, and its row in a list. */
export const InboundHead = record('InboundHead', {
  ...warehouseHeadKeys,
  ...warehouseKeys,
  ...partnerKeys,
  ...relatedOrderKeys,
  no: text,
  // Of applies. The kinds have different names for the date, the quantities and the department.
  ...progressKeys,
  ...applicantKeys,
  applyDepartmentId: text,
  applyDepartmentName: text,
  warehousingApplyDate: lenient(dateTime),
  applyWarehousingDate: dateTime,
  applyWarehousingQuantity: asNumber,
  orderedQuantity: asNumber,
  alreadyOrderQuantity: asNumber,
  alreadyWarehousingQuantity: asNumber,
  alreadyWarehousedQuantity: asNumber,
  alreadyToExamineOrderQuantity: asNumber,
  // Of orders.
  ...handlerKeys,
  handlerDepartmentId: text,
  handlerDepartmentName: text,
  warehousingDate: lenient(dateTime),
  warehousingQuantity: asNumber,
  warehousingBasicUnitQuantity: asNumber,
  totalDeviationQuantity: asNumber,
  // Of purchases. `orderNo` is the related order.
  orderNo: text,
  purchaseOrderId: text,
  purchaseOrderNo: text,
  arrivalNoteId: text,
  arrivalNoteNo: text,
  // Of outsourced production.
  outsourcedArrivalNoteId: text,
  outsourcedArrivalNoteNo: text,
  // Of outsourced returns. Their apply has `remarks` beside `remark`.
  sourceId: text,
  outboundId: text,
  outboundNo: text,
  remarks: text,
  outsourcedMaterialReturnId: text,
  outsourcedMaterialReturnNo: text,
});
export type InboundHead = RecordOf<typeof InboundHead>;

export type InboundDocument<Line> = InboundHead & { products: Line[]; attachments: DocumentFile[] };

const head = InboundHead.fields;

export const PurchaseApply = warehouseDocumentOf('PurchaseApply', head, PurchaseApplyLine, {
  linesKey: 'purchaseWarehousingApplyProducts',
  filesKey: 'purchaseWarehousingApplyAttachments',
});
export const PurchaseOrder = warehouseDocumentOf('PurchaseOrder', head, PurchaseOrderLine, {
  linesKey: 'purchaseWarehousingOrderProducts',
  filesKey: 'purchaseWarehousingOrderAttachments',
  fileOwner: 'purchaseWarehousingOrderId',
});

export const OtherInboundApply = warehouseDocumentOf('OtherInboundApply', head, OtherInboundApplyLine);
export const OtherInboundOrder = warehouseDocumentOf('OtherInboundOrder', head, OtherInboundOrderLine, {
  fileOwner: 'otherWarehousingOrderId',
});

export const OutsourcedProductionApply = warehouseDocumentOf(
  'OutsourcedProductionApply',
  head,
  OutsourcedProductionApplyLine,
  { filesKey: 'purchaseWarehousingApplyAttachments' },
);
export const OutsourcedProductionOrder = warehouseDocumentOf(
  'OutsourcedProductionOrder',
  head,
  OutsourcedProductionOrderLine,
  { fileOwner: 'outsourcedProductionWarehousingOrderId' },
);

export const OutsourcedReturnApply = warehouseDocumentOf(
  'OutsourcedReturnApply',
  head,
  OutsourcedReturnApplyLine,
);
export const OutsourcedReturnOrder = warehouseDocumentOf(
  'OutsourcedReturnOrder',
  head,
  OutsourcedReturnOrderLine,
  { fileOwner: 'outsourcedMaterialReturnOrderId' },
);
