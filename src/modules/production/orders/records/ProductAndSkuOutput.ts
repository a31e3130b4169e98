import { ProductAndSkuItem } from '#/modules/stock';
import { dateTime, flag, record, text } from '#/records/codec';

/** The product that an order makes, as the catalogue has it. */
export const ProductAndSkuOutput = record('ProductAndSkuOutput', {
  ...ProductAndSkuItem.fields,
  description: text,
  isCanSelfMadeEnabled: flag,
  isProductionFirstInspection: flag,
  isIncomingMaterialInspection: flag,
  isFinishedProductInspection: flag,
  isProcessInspection: flag,
  isShipmentInspection: flag,
  lastModifierName: text,
  lastModificationTime: dateTime,
});
