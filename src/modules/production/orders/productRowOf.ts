import { showDate } from '#/core/format/dates';
import { showQuantity } from '#/modules/production/shared/ProductRow';
import type { ProductionWorkOrderProductResponseModel } from './records/figures';

/** What a production order makes, and how many pieces are good, to be reworked, and scrap. */
export const productRowOf = (product: ProductionWorkOrderProductResponseModel) => ({
  name: product.productName,
  productId: product.productId,
  code: product.productCode,
  labels: [
    product.productCode,
    product.specification,
    product.auxiliaryAttributeName,
    product.productionUnit,
    product.isSerialNumberManagementEnabled && '序列号',
  ],
  moreLabels: [showDate(product.productionDate), product.producedProductTypeText, product.batchNo],
  figure: showQuantity(product.productionQuantity),
  shares: [product.qualifiedQuantity, product.reworkQuantity, product.scrapQuantity],
});
