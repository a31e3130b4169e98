import { approvalKeys, inChargeKeys, workshopKeys } from '#/modules/production/records/keyGroups';
import { LenientFile } from '#/modules/production/records/LenientFile';
import { dateTime, integer, listOf, type RecordOf, real, record, text } from '#/records/codec';
import { DocumentTag } from '#/records/DocumentTag';
import { lenient, rowsOf, wholePart } from '#/records/lenient';

/** A row of any of the six kinds. Applies have `applyNo` and `applyDate`; the others have `no` and their own date. */
export const MaterialDocumentItem = record('MaterialDocumentItem', {
  ...workshopKeys,
  ...inChargeKeys,
  ...approvalKeys,
  id: text,
  applyNo: text,
  productionMaterialType: integer,
  productionMaterialTypeText: text,
  productionWorkOrderId: text,
  productionWorkOrderNo: text,
  producePlanId: text,
  producePlanNo: text,
  orderId: text,
  orderNo: text,
  projectNo: text,
  productionDepartmentId: text,
  productionDepartmentName: text,
  warehouseId: text,
  warehouseName: text,
  orderedQuantityTotal: real,
  alreadyQuantityTotal: real,
  applyQuantityTotal: real,
  applyWeightTotal: real,
  applyVolumeTotal: real,
  applyDate: dateTime,
  remark: text,
  lastModificationTime: dateTime,
  lastModifierFromTime: dateTime,
  lastModifierName: text,
  creationTime: dateTime,
  creatorName: text,
  tags: listOf(DocumentTag),
  tagsText: text,
  completeStatus: integer,
  completeStatusText: text,
  finishStatus: integer,
  finishStatusText: text,
  productionPlanProductId: text,
  outboundQuantityTotal: real,
  applyMonetaryCostTotal: real,
  no: text,
  sourceId: text,
  sourceNo: text,
  productionMaterialOutboundOrderId: text,
  productionMaterialOutboundOrderNo: text,
  warehousingQuantityTotal: real,
  warehousingWeightTotal: real,
  warehousingVolumeTotal: real,
  warehousingMonetaryCostTotal: real,
  warehousingDate: dateTime,
  outboundDate: dateTime,
});
export type MaterialDocumentItem = RecordOf<typeof MaterialDocumentItem>;

// In a whole document, a value of the wrong type counts as missing.
const anyText = lenient(text);
const anyCode = lenient(wholePart);
const anyNumber = lenient(real);

const serialNumbers = {
  ...listOf(text),
  fromJson: (json: unknown): string[] =>
    Array.isArray(json) ? json.filter(one => one && typeof one === 'string') : [],
};

/** `stockType`: 0 a material, 1 an output. `qualifiedType`: 0 qualified, 1 rework, 2 scrap. */
export const MesStorageDetailProduct = record('MesStorageDetailProduct', {
  id: anyText,
  productId: anyText,
  productName: anyText,
  productCode: anyText,
  specification: anyText,
  auxiliaryAttributeName: anyText,
  auxiliaryUnitName: anyText,
  stockTypeText: anyText,
  qualifiedTypeText: anyText,
  batchNo: anyText,
  produceDate: anyText,
  remark: anyText,
  stockType: anyCode,
  qualifiedType: anyCode,
  applyQuantity: anyNumber,
  alreadyQuantity: anyNumber,
  warehousingQuantity: anyNumber,
  sequenceNo: serialNumbers,
});
export type MesStorageDetailProduct = RecordOf<typeof MesStorageDetailProduct>;

export const MesStorageDetailResponseModel = record('MesStorageDetailResponseModel', {
  id: anyText,
  applyNo: anyText,
  no: anyText,
  productionMaterialTypeText: anyText,
  productionWorkOrderNo: anyText,
  producePlanNo: anyText,
  orderNo: anyText,
  productionDepartmentName: anyText,
  workShopName: anyText,
  productionLineName: anyText,
  warehouseName: anyText,
  applyDate: anyText,
  warehousingDate: anyText,
  outboundDate: anyText,
  managerName: anyText,
  managerDepartmentName: anyText,
  remark: anyText,
  approvalStatusText: anyText,
  completeStatusText: anyText,
  finishStatusText: anyText,
  sourceNo: anyText,
  productionMaterialOutboundOrderNo: anyText,
  outboundManagerName: anyText,
  approvalStatus: anyCode,
  completeStatus: anyCode,
  finishStatus: anyCode,
  products: rowsOf(MesStorageDetailProduct),
  attachments: rowsOf(LenientFile),
});
export type MesStorageDetailResponseModel = RecordOf<typeof MesStorageDetailResponseModel>;
