import { formatDouble, formatReal } from '#/core/format/formats';
import { showError } from '#/core/http/handleError';
import { pickOne } from '#/kit/choices/pickOne';
import type { FormField } from '#/kit/form/fields';
import type { LineSection } from '#/kit/form/sections';
import {
  addProductLines,
  lineFiguresRow,
  loadSaleUnits,
  type ProductInfoItem,
  priceWarningRow,
  quantityWithUnit,
  saleUnitRow,
} from '#/modules/customers';
import { loadSkuStock, loadTaxRates } from './requests';
import type { OrderDraft } from './rules/OrderDraft';
import {
  localOrderTotal,
  newOrderLine,
  type OrderLine,
  orderLineAfter,
  orderTotal,
  pricePlacesOf,
} from './rules/orderLines';

/**
 * If the stock can't be loaded, the line keeps the stock that came with its product. The tax rates are asked for again
 * if they were lost when the form opened.
 */
async function loadLine(product: ProductInfoItem, draft: OrderDraft) {
  const [stock, units, taxRates] = await Promise.all([
    loadSkuStock(product.skuId).catch(error => void showError(error)),
    loadSaleUnits(product.productId, product.skuId),
    draft.taxRates ?? loadTaxRates().catch(error => void showError(error)),
  ]);
  return newOrderLine({ ...product, ...stock }, { ...draft, taxRates }, units);
}

const yesOrNo = (isYes?: boolean) => (isYes ? '是' : '否');

function lineRows({ currency }: OrderDraft): FormField<OrderLine>[] {
  const after = orderLineAfter(currency);
  return [
    saleUnitRow(line => line.unitName ?? line.basicUnitName, after.unit),
    {
      kind: 'quantity',
      label: '销售数量',
      key: 'quantity',
      hasStar: true,
      ignoresEmpty: true,
      follow: (line, quantity) => after.quantity(line, quantity ?? 0),
    },
    {
      kind: 'picked',
      label: '是否赠品',
      hasStar: true,
      text: line => yesOrNo(line.isGift),
      async pick(line) {
        const isGift = await pickOne('请选择是否赠品', [true, false], yesOrNo, one => one === !!line.isGift);
        return isGift === undefined ? undefined : after.gift(line, isGift);
      },
    },
    {
      kind: 'quantity',
      label: '成交单价',
      key: 'transactionPrice',
      hasStar: true,
      isFor: line => !line.isGift,
      places: pricePlacesOf(currency),
      ignoresEmpty: true,
      follow: (line, price) => after.price(line, price ?? 0),
    },
    priceWarningRow(),
    {
      kind: 'quantity',
      label: '税率(%)',
      key: 'taxRate',
      must: '请输入{line}税率',
      ignoresEmpty: true,
      follow: (line, taxRate) => after.taxRate(line, taxRate ?? 0),
    },
    { kind: 'shown', label: '小计', hasStar: true, text: line => formatDouble(line.subtotal) },
    {
      kind: 'date',
      label: '期望交期',
      key: 'expectedDeliveryDate',
      hint: '请选择期望交期',
      must: '第{number}个产品分录期望交期不能为空',
    },
    lineFiguresRow<OrderLine>([
      ['税额', 'taxAmount'],
      ['基本单位数量', line => quantityWithUnit(line.basicUnitQuantity, line.basicUnitName)],
      ['参考销售价', 'salesPrice'],
      ['折扣', ({ discount }) => `${typeof discount === 'number' ? formatReal(discount) : discount}%`],
      ['本位币成交单价', 'localCurrencyTransactionPrice'],
      ['本位币小计', 'localCurrencySubtotal'],
      ['建议最低成交单价', 'suggestMinimumPrice'],
      ['建议最高成交单价', 'suggestMaximumPrice'],
    ]),
  ];
}

export const productSection: LineSection<OrderDraft, 'lines', OrderLine> = {
  lines: 'lines',
  must: '请添加产品信息',
  info: [
    ['产品名称', 'productName'],
    ['产品编码', 'productCode'],
    ['规格型号', 'specification'],
    ['辅助属性', 'skuName'],
    ['基本单位可用库存', 'availableStockCount'],
  ],
  fields: lineRows,
  addText: '添加',
  add: draft => addProductLines(draft.customer?.id, draft.lines, product => loadLine(product, draft)),
  totals: [
    ['订单总金额', (lines, { currency }) => formatReal(orderTotal(lines, currency))],
    ['本位币总金额', (lines, { currency }) => formatReal(localOrderTotal(lines, currency))],
  ],
};
