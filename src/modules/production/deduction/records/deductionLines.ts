import { ProductionFeature } from '#/modules/production/records/ProductionFeature';
import { flag, type Kind, listOf, type RecordOf, record, text, untyped } from '#/records/codec';
import { asNumber, asText, withSentKeys, withTextNumbers } from '#/records/lenient';
import { ProduceWorkOrderMaterialItem, usedMaterialKeys } from './materials';

// The lines of a saved report go back as they came. So they also keep the keys that are not named here.

const serials = listOf(
  withSentKeys(record('UsedSerial', { sequenceNo: text, warehouseStockSerialNumberId: text })),
);

const MaterialLine = record('MaterialLine', {
  ...withTextNumbers({ ...usedMaterialKeys, ...ProduceWorkOrderMaterialItem.fields }),
  productFeature: withSentKeys(ProductionFeature),
  processReportWorkMaterialRelationId: text,
  workOrderReportWorkMaterialRelationId: text,
  processReportWorkMaterialSequenceNos: serials,
  workOrderReportWorkMaterialSequenceNos: serials,
  cacheRealityMaterialQuantity: asNumber,
});
/**
 * A material that a report deducts. Its quantities are in the unit `injectionUnitName`.
 * `realityMaterialQuantity` is its usage. `cacheRealityMaterialQuantity` is the usage as it was last computed.
 */
export type MaterialLine = Partial<RecordOf<typeof MaterialLine>>;

const BackFlushRow = record('BackFlushRow', {
  ...MaterialLine.fields,
  outBoundQuantity: asNumber,
  outboundQuantity: asNumber,
  auxiliaryUnitId: text,
  auxiliaryUnitName: text,
  auxiliaryUnitQuantity: asNumber,
  warehouseLocationId: text,
  warehouseLocationName: text,
  warehouseLocations: listOf(withSentKeys(record('RowPlace', { warehouseLocationName: text }))),
  availableInventory: asNumber,
  batchNo: untyped as Kind<string | string[]>,
  batchId: text,
  // These can be empty texts.
  produceDate: text,
  expirationDate: text,
  qualityGuaranteePeriod: asText,
  qualityGuaranteePeriodUnit: asText,
  processReportWorkBackFlushMaterialSeqNos: serials,
  workOrderReportWorkBackFlushMaterialSeqNos: serials,
  sequenceNo: untyped,
  projectNo: text,
  remark: text,
  isGift: flag,
  workOrderReportWorkId: text,
});
/** Says from where a back-flushed material is taken, and how much. `availableInventory` is in basic units. */
export type BackFlushRow = Partial<RecordOf<typeof BackFlushRow>> & {
  id: string | null;
  productId: string | null;
  skuId: string | null;
};

/** For the two lists in the record of a saved report. */
export const savedMaterials = listOf(withSentKeys(MaterialLine));
export const savedBackFlushRows = listOf(withSentKeys(BackFlushRow)) as Kind<BackFlushRow[], BackFlushRow[]>;

/** Where the warehouse proposes to take a SKU from. */
export const ProposedPlace = record('ProposedPlace', {
  skuId: text,
  warehouseLocationId: text,
  warehouseLocationName: text,
  availableStockCount: asNumber,
});
export type ProposedPlace = RecordOf<typeof ProposedPlace>;
