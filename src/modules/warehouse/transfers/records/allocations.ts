import { attributeKeys, costKeys, fullProductLineKeys, productLineKeys } from '#/modules/stock';
import {
  applicantKeys,
  bothWarehousesKeys,
  handlerKeys,
  warehouseDocumentOf,
  warehouseHeadKeys,
} from '#/modules/warehouse/documents/records/head';
import { receivedKeys } from '#/modules/warehouse/inbound/records/lines';
import { OutboundHead } from '#/modules/warehouse/outbound/records/documents';
import { outboundOrderLineKeys } from '#/modules/warehouse/outbound/records/lines';
import { dateTime, integer, listOf, type RecordOf, real, record, text, untyped } from '#/records/codec';
import { asText, withSentKeys, withTextNumbers } from '#/records/lenient';

/** An apply to send goods from one warehouse to another. Keys with "ToExamine" count only reviewed orders. */
export const AllocationApplyHead = record('AllocationApplyHead', {
  ...warehouseHeadKeys,
  ...bothWarehousesKeys,
  ...applicantKeys,
  no: text,
  outWarehouseNo: text,
  outWarehouseSurName: text,
  inWarehouseNo: text,
  inWarehouseSurName: text,
  outboundStatus: integer,
  outboundStatusText: text,
  warehousingStatus: integer,
  warehousingStatusText: text,
  endStatus: integer,
  endStatusText: text,
  applyAllocationOutDate: dateTime,
  applyAllocationInDate: dateTime,
  applyAllocationQuantity: real,
  alreadyOutboundOrderQuantity: real,
  alreadyOutboundOrderToExamineQuantity: real,
  alreadyWarehousingOrderQuantity: real,
  alreadyWarehousingOrderToExamineQuantity: real,
});
export type AllocationApplyHead = RecordOf<typeof AllocationApplyHead>;

export const AllocationApplyLine = record('AllocationApplyLine', {
  ...fullProductLineKeys,
  warehouseAllocationApplyId: text,
  allocationQuantity: real,
  waitOutboundOrderQuantity: real,
  alreadyOutboundOrderQuantity: real,
  waitOutboundOrderToExamineQuantity: real,
  alreadyOutboundOrderToExamineQuantity: real,
});
export type AllocationApplyLine = RecordOf<typeof AllocationApplyLine>;

export const AllocationApply = warehouseDocumentOf(
  'AllocationApply',
  AllocationApplyHead.fields,
  AllocationApplyLine,
  { fileOwner: 'warehouseAllocationApplyId' },
);

export const AllocationOutboundLine = record('AllocationOutboundLine', {
  ...outboundOrderLineKeys,
  allocationOutboundApplyProductId: text,
});
export type AllocationOutboundLine = RecordOf<typeof AllocationOutboundLine>;

export const AllocationOutboundOrder = warehouseDocumentOf(
  'AllocationOutboundOrder',
  OutboundHead.fields,
  AllocationOutboundLine,
);

/** A line of the outbound order, as the inbound form loads it. Keys with "last" name the product's last place. */
const sentLine = record(
  'AllocationSentLine',
  withTextNumbers({
    ...productLineKeys,
    ...attributeKeys,
    allocationOutboundOrderProductId: text,
    outboundQuantity: real,
    auxiliaryUnitQuantity: real,
    basicUnitQuantity: real,
    /** A text, or a list of texts. */
    batchNo: untyped,
    sequenceNo: untyped,
    sequenceNos: untyped,
    produceDate: asText,
    expirationDate: asText,
    qualityGuaranteePeriod: untyped,
    qualityGuaranteePeriodUnit: untyped,
    lastWarehouseAreaId: text,
    lastWarehouseAreaName: text,
    lastWarehouseLocationId: text,
    lastWarehouseLocationName: text,
  }),
);
export const AllocationSentLine = withSentKeys(sentLine);
export type AllocationSentLine = Partial<RecordOf<typeof sentLine>>;

/** Receives what one allocation outbound order has sent. */
export const AllocationInboundHead = record('AllocationInboundHead', {
  ...warehouseHeadKeys,
  ...bothWarehousesKeys,
  ...handlerKeys,
  no: text,
  outboundOrderNo: text,
  warehousingDate: dateTime,
  warehousingQuantity: real,
});
export type AllocationInboundHead = RecordOf<typeof AllocationInboundHead>;

/** Its serial numbers are plain texts. */
export const AllocationInboundLine = record('AllocationInboundLine', {
  ...fullProductLineKeys,
  ...receivedKeys,
  ...costKeys,
  sequenceNos: listOf(text),
  warehousingQuantity: real,
  auxiliaryUnitQuantity: real,
  allocationWarehousingOrderId: text,
  allocationOutboundOrderProductId: text,
});
export type AllocationInboundLine = RecordOf<typeof AllocationInboundLine>;

export const AllocationInboundOrder = warehouseDocumentOf(
  'AllocationInboundOrder',
  AllocationInboundHead.fields,
  AllocationInboundLine,
  { fileOwner: 'allocationWarehousingOrderId' },
);
