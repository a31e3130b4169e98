import { type Api, paged } from '../Api';
import { rowOf } from '../rows';
import { catalogueRow, isFoundBy, type Sku, skus } from '../warehouse/products';
import { crmOf } from './store/Crm';
import { priceOf, productReply } from './store/products';

function pageOfProducts(found: readonly Sku[], body: object) {
  const { items, totalCount } = paged(found, body);
  return { items: items.map(productReply), totalCount };
}

/** The products that can be sold, and their prices. */
export function productsRoutes(api: Api) {
  api.post(
    '/api/crm/productinfo/page',
    ({ body }) =>
      pageOfProducts(
        skus.filter(sku => isFoundBy(sku, body.text)),
        body,
      ),
    'tenant',
  );

  api.post(
    '/api/crm/productinfo/customer-list-by-customerid',
    ({ session, body }) => {
      const orders = crmOf(session).orders.filter(({ customerId }) => customerId === body.customerId);
      const bought = new Set(orders.flatMap(order => order.orderProductInfos.map(line => line.skuId)));
      return pageOfProducts(
        skus.filter(sku => bought.has(sku.id) && isFoundBy(sku, body.productText)),
        body,
      );
    },
    'tenant',
  );

  api.get(
    '/api/crm/productinfo/detail',
    ({ query }) => {
      const ofProduct = skus.filter(({ productId }) => productId === query.productId);
      const sku = rowOf(ofProduct, query.skuId);
      const prices = ofProduct.flatMap(one =>
        one.units.map(unit => ({ skuId: one.id, salesUnitId: unit.id, ...priceOf(one, unit) })),
      );
      return {
        productBasicInfo: { measurementUnitId: sku.basicUnit.id, measurementUnitName: sku.basicUnit.name },
        salesInfo: prices.filter(({ salesPrice }) => salesPrice !== null),
        productUnitConversions: catalogueRow(sku).productUnitConversions,
      };
    },
    'tenant',
  );
}
