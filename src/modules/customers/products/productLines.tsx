// What the product lines of an opportunity and of a sales order share.

import { showError } from '#/core/http/handleError';
import { XHttp } from '#/core/http/XHttp';
import { toast } from '#/core/notices';
import { pickOne } from '#/kit/choices/pickOne';
import type { Field } from '#/kit/detail/Field';
import { FieldColumns } from '#/kit/detail/FieldColumns';
import type { FormField } from '#/kit/form/fields';
import { busyHere } from '#/kit/load/busyHere';
import { SelectProductPage } from '#/modules/customers/pages';
import { required } from '#/records/codec';
import { push } from '#/stack';
import type { ProductInfoItem } from './records/ProductInfoItem';
import { ProductSaleDetail } from './records/ProductSaleDetail';
import type { PriceWarning } from './rules/priceWarning';
import { distinctUnits, type SaleUnit, saleUnitsOf } from './rules/saleUnits';

/** Lets the user choose products, and makes a line of each. A SKU that has a line already keeps that one. */
export async function addProductLines<Line extends { skuId: string | null }>(
  customerId: string | null | undefined,
  lines: readonly Line[],
  lineOf: (product: ProductInfoItem) => Promise<Line>,
) {
  if (!customerId) return void toast('请先选择关联客户');
  const picked = await push(SelectProductPage, { customerId });
  if (!picked) return undefined;
  const products = picked.filter(({ skuId }) => !lines.some(line => line.skuId === skuId));
  if (products.length < picked.length) toast('已添加的产品不会重复添加');
  return busyHere(Promise.all(products.map(lineOf)));
}

/** The running requests, by their product. */
const running = new Map<string, Promise<ProductSaleDetail>>();

/** Lines of one product share a request. If its answer has no price of this SKU, the SKU is asked for alone. */
function loadSaleDetail(productId: string | null, skuId: string | null, signal?: AbortSignal) {
  const ask = () =>
    XHttp.get('/api/crm/productinfo/detail', {
      params: { productId, skuId },
      as: required(ProductSaleDetail),
      signal,
    });
  if (!productId) return ask();
  const hasPrice = ({ salesInfo }: ProductSaleDetail) => salesInfo.some(price => price.skuId === skuId);
  const shared = running.get(productId);
  if (shared) return shared.then(detail => (hasPrice(detail) ? detail : ask()), ask);
  const request = ask().finally(() => running.delete(productId));
  running.set(productId, request);
  return request;
}

/** After a failure it shows the reason and answers undefined: a line can be saved without its units. */
export const loadSaleUnits = (productId: string | null, skuId: string | null, signal?: AbortSignal) =>
  loadSaleDetail(productId, skuId, signal).then(
    detail => saleUnitsOf(detail, skuId),
    error => void showError(error),
  );

interface LineWithUnits {
  productUnitConversions?: readonly SaleUnit[];
  productUnitDefault?: SaleUnit;
}

/** It is locked if the units of the line could not be loaded. */
export const saleUnitRow = <Line extends LineWithUnits>(
  text: (line: Line) => string | null,
  inUnit: (line: Line, unit: SaleUnit) => Partial<Line>,
): FormField<Line> => ({
  kind: 'picked',
  label: '单位',
  hasStar: true,
  text,
  isFor: line => !!line.productUnitDefault,
  async pick(line) {
    const unit = await pickOne(
      '请选择单位',
      distinctUnits(line.productUnitConversions ?? []),
      ({ fromUnitName }) => fromUnitName ?? '--',
      ({ fromUnitId }) => fromUnitId === line.productUnitDefault?.fromUnitId,
    );
    return unit && inUnit(line, unit);
  },
});

export const priceWarningRow = <Line extends PriceWarning & { isGift?: boolean }>() =>
  ({
    kind: 'own',
    label: '价格提示',
    key: 'showMinPriceWarning',
    isShown: (line: Line) => !line.isGift && (line.showMinPriceWarning || line.showMaxPriceWarning),
    draw: ({ values }: { values: Line }) => (
      <p className="px-15 py-6 text-12 text-warning">
        {values.showMinPriceWarning
          ? '请注意，该产品的成交单价已低于本位币最低价'
          : '请注意，该产品的成交单价已超出本位币最高价'}
      </p>
    ),
  }) as FormField<Line>;

/** The figures that follow from what the user has typed, in two columns. */
export const lineFiguresRow = <Line extends { subtotal: number }>(figures: readonly Field<Line>[]) =>
  ({
    kind: 'own',
    label: '计算结果',
    key: 'subtotal',
    draw: ({ values }: { values: Line }) => (
      <div className="px-15 py-6">
        <FieldColumns of={values} fields={figures} />
      </div>
    ),
  }) as FormField<Line>;

/** "200(个)" */
export const quantityWithUnit = (quantity: number, unitName: string | null | undefined) =>
  unitName ? `${quantity}(${unitName})` : quantity;
