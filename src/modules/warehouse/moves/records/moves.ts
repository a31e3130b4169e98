import { costKeys, fullProductLineKeys, lotDateKeys, ProductFeature } from '#/modules/stock';
import {
  handlerKeys,
  warehouseDocumentOf,
  warehouseHeadKeys,
} from '#/modules/warehouse/documents/records/head';
import { storedSerialKeys } from '#/modules/warehouse/inbound/records/lines';
import { dateTime, flag, listOf, type RecordOf, real, record, text } from '#/records/codec';
import { asNumber, ifSent, trimmedText } from '#/records/lenient';

/** Moves goods between places of one warehouse. */
export const MoveOrderHead = record('MoveOrderHead', {
  ...warehouseHeadKeys,
  ...handlerKeys,
  no: text,
  warehouseId: text,
  warehouseName: text,
  moveDate: dateTime,
  moveQuantity: real,
});
export type MoveOrderHead = RecordOf<typeof MoveOrderHead>;

const MoveSerial = record('MoveSerial', {
  ...storedSerialKeys,
  batchNo: text,
  moveOrderNo: text,
  warehouseInternalMoveOrderId: text,
  warehouseInternalMoveOrderProductId: text,
});

export const MoveOrderLine = record('MoveOrderLine', {
  ...fullProductLineKeys,
  ...costKeys,
  ...lotDateKeys,
  productFeature: record('MoveFeature', { ...ProductFeature.fields, isWarehouseArea: flag }),
  monetaryCostText: ifSent(trimmedText),
  unitMonetaryCostText: ifSent(trimmedText),
  availableStockCount: asNumber,
  outWarehouseAreasId: text,
  outWarehouseAreasName: text,
  outWarehouseLocationId: text,
  outWarehouseLocationName: text,
  inWarehouseAreasId: text,
  inWarehouseAreasName: text,
  inWarehouseLocationId: text,
  inWarehouseLocationName: text,
  batchNos: listOf(text),
  sequenceNos: listOf(MoveSerial),
  moveQuantity: real,
  auxiliaryUnitQuantity: real,
  warehouseInternalMoveOrderId: text,
});
export type MoveOrderLine = RecordOf<typeof MoveOrderLine>;

export const MoveOrder = warehouseDocumentOf('MoveOrder', MoveOrderHead.fields, MoveOrderLine, {
  fileOwner: 'warehouseInternalMoveOrderId',
});
