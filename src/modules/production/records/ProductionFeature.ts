import { ProductFeature } from '#/modules/stock';
import { flag, type RecordOf, record } from '#/records/codec';

/** `isWarehouseArea`: the product is stored by place. */
export const ProductionFeature = record('ProductionFeature', {
  ...ProductFeature.fields,
  isWarehouseArea: flag,
});
export type ProductionFeature = RecordOf<typeof ProductionFeature>;
