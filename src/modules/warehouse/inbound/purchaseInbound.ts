// 采购入库申请, 采购入库申请详情
// 采购入库单, 采购入库单详情, 新增采购入库单, 编辑采购入库单

import { formatDouble, formatReal } from '#/core/formats';
import { words } from '#/core/words';
import type { FormField } from '#/kit/form/fields';
import { manyPicker } from '#/kit/list/PickerPage';
import { allRows } from '#/kit/list/serverRows';
import { hasSerials, loadProductUnits, quantityOfSerials, withUnit } from '#/modules/stock';
import { productFields } from '#/modules/warehouse/documents/documentFields';
import { warehouseKinds } from '#/modules/warehouse/documents/kinds';
import { sourceLines } from '#/modules/warehouse/documents/sourcePickers';
import { dateInNumber, handlerDepKeys } from '#/modules/warehouse/documents/warehouseDocuments';
import { push } from '#/stack';
import { inboundDocuments } from './inboundDocuments';
import {
  fromSupplier,
  giftInfo,
  hasRest,
  measuresInfo,
  productInfo,
  shelfLifeInfo,
  usualOrderRoutes,
} from './inboundFields';
import { InboundHead, PurchaseApply, PurchaseOrder } from './records/documents';
import { PurchaseApplyLine, type PurchaseOrderLine } from './records/lines';
import {
  auxiliaryChanged,
  auxiliaryPlaces,
  basicChanged,
  basicPlaces,
  deviationChanged,
  formatQuantity,
  initializePurchaseLine,
  normalizeForSubmit,
  standardRate,
} from './rules/purchaseCalculator';
import {
  deviationProblem,
  isReceivable,
  mostPurchased,
  mostPurchasedBasic,
  newPurchaseLine,
  type PurchaseLine,
  productsWithoutPlaces,
  totalDeviation,
  withUnitPlaces,
} from './rules/purchaseLines';
import { mostSerialsOf } from './rules/receivingLimits';

const applies = '/api/wms/purchaseWarehousingApply/';
const orders = '/api/wms/purchaseWarehousingOrder/';

/** The server wants them as empty texts when they are missing. */
const purchaseKeys = words('purchaseOrderId purchaseOrderNo arrivalNoteId arrivalNoteNo orderNo projectNo');

const hasOpenQuantity = (apply: InboundHead) => hasRest(apply, apply.orderedQuantity);

const SelectPurchaseApplyProductPage = manyPicker(
  sourceLines<PurchaseApplyLine>({
    searchKey: 'keyWord',
    // The path has two slashes.
    load: allRows(
      `${applies}/products`,
      PurchaseApplyLine,
      ({ no }) => ({ no, isPurchaseWarehousingOrder: true, isIncomingMaterialRejectedOrder: false }),
      { method: 'POST' },
    ),
    fields: [
      ...productFields('auxiliaryAttributeName').filter(([label]) => label !== '产品名称'),
      ['未下单数量', 'residuePlaceOrderQuantity', formatReal],
    ],
  }),
);

const bothQuantities = [
  [
    '辅助单位数量',
    (line: PurchaseLine) =>
      withUnit(formatQuantity(line.warehousingQuantity, auxiliaryPlaces(line)), line.auxiliaryUnitName),
  ],
  ['基本单位', 'basicUnitName'],
  [
    '基本单位数量',
    (line: PurchaseLine) =>
      withUnit(formatQuantity(line.basicUnitQuantity, basicPlaces(line)), line.basicUnitName),
  ],
] as const;
const deviation = [
  '误差值-辅助单位',
  (line: PurchaseLine) => formatQuantity(line.deviationQuantity, auxiliaryPlaces(line)),
] as const;

/** An emptied row counts as 0. */
const quantityRows: readonly FormField<PurchaseLine>[] = [
  {
    kind: 'quantity',
    label: '入库数量',
    key: 'warehousingQuantity',
    must: '请输入{line}入库数量',
    unit: line => line.auxiliaryUnitName,
    places: auxiliaryPlaces,
    shownPlaces: 'all',
    limit: line => ({ max: mostPurchased(line) }),
    isFor: line => !hasSerials(line),
    follow: (line, typed) => auxiliaryChanged({ ...line, warehousingQuantity: typed ?? 0 }),
  },
  {
    kind: 'quantity',
    label: '入库数量-基本单位',
    key: 'basicUnitQuantity',
    unit: line => line.basicUnitName,
    places: basicPlaces,
    shownPlaces: 'all',
    limit: line => ({ max: mostPurchasedBasic(line) }),
    isFor: line => line.isFloatingConversion,
    follow: (line, typed) => basicChanged({ ...line, basicUnitQuantity: typed ?? 0 }),
  },
  {
    kind: 'quantity',
    label: '误差值-辅助单位',
    key: 'deviationQuantity',
    unit: line => line.auxiliaryUnitName,
    places: auxiliaryPlaces,
    shownPlaces: 'all',
    canBeNegative: true,
    check: deviationProblem,
    isFor: line => line.isFloatingConversion,
    follow: (line, typed) => deviationChanged({ ...line, deviationQuantity: typed ?? 0 }),
  },
];

/** If the units can't be loaded, the conversions of each line tell its decimal places. */
async function prepare(lines: readonly PurchaseLine[], signal?: AbortSignal) {
  const ids = productsWithoutPlaces(lines);
  const units = ids.length ? await loadProductUnits(ids, signal).catch(() => undefined) : undefined;
  return lines.map(line => initializePurchaseLine(withUnitPlaces(line, units)));
}

/** Goods that were bought. */
const { Apply, Order, Form } = inboundDocuments<PurchaseApplyLine, PurchaseOrderLine, PurchaseLine>({
  partner: fromSupplier,
  relatedOrder: 'orderNo',

  apply: {
    kind: warehouseKinds.purchaseApply,
    as: PurchaseApply,
    routes: { list: `${applies}paged`, load: `GET ${applies}detail/{id}` },
    detailTitle: '采购入库申请单详情',
    date: 'warehousingApplyDate',
    ordered: 'orderedQuantity',
    received: 'alreadyWarehousingQuantity',
    department: 'applyDepName',
    showQuantity: formatDouble,
    canBeOrdered: hasOpenQuantity,
  },

  order: {
    kind: warehouseKinds.purchaseOrder,
    as: PurchaseOrder,
    routes: usualOrderRoutes(orders),
    handlerKeys: handlerDepKeys,
    filters: { sourceNo: { kind: 'text', label: '来源单据', hint: '请输入' } },
    cardFigures: [
      ['入库数量', head => formatDouble(head.warehousingBasicUnitQuantity)],
      ['误差值-辅助单位', 'totalDeviationQuantity', formatReal],
    ],
    detailFigures: [
      ['误差值-辅助单位', order => formatReal(totalDeviation(order.totalDeviationQuantity, order.products))],
    ],
    lineFigures: [...bothQuantities, deviation],
  },

  form: {
    loadApply: `GET ${applies}{id}`,
    loadOrder: `GET ${orders}{id}`,
    keys: { lines: 'purchaseWarehousingOrderProducts', files: 'purchaseWarehousingOrderAttachments' },
    applies: {
      title: '选择采购入库申请',
      search: { hint: '请输入单据编号', name: 'no' },
      load: allRows(
        `${applies}allowPurchaseWarehousingOrderSelect`,
        InboundHead,
        {},
        { keep: hasOpenQuantity },
      ),
      hides: ['关联订单', '关联项目'],
    },
    references: [...purchaseKeys, 'isWarehouseArea'],
    body: body => ({ ...body, ...Object.fromEntries(purchaseKeys.map(key => [key, body[key] ?? ''])) }),
    batchValues: line => ({
      ProductionDate: dateInNumber(line.produceDate ?? line.appliedProduceDate),
      ProductMnemonicCode: line.mnemonicCode,
    }),
    lines: {
      startsWith: isReceivable,
      pick: no => push(SelectPurchaseApplyProductPage, { no }),
      fromApply: newPurchaseLine,
      fromOrder: line => line,
      prepare,
      info: [
        ...productInfo,
        giftInfo,
        ...shelfLifeInfo,
        ['辅助单位', 'auxiliaryUnitName'],
        ...bothQuantities,
        ['换算率', 'conversionRate', formatReal],
        deviation,
        ...measuresInfo,
      ],
      quantityRows,
      mostSerials: line => mostSerialsOf(line.residuePlaceOrderQuantity, standardRate(line), line),
      followSerials: (line, count) =>
        auxiliaryChanged({
          ...line,
          warehousingQuantity: quantityOfSerials(count, standardRate(line), auxiliaryPlaces(line)),
        }),
      sent: ({ appliedProduceDate: _, ...line }) => normalizeForSubmit(line),
    },
  },
});

export const PurchaseWarehousingApplyPage = Apply.List;
export const PurchaseWarehousingOrderPage = Order.List;
export const PurchaseWarehousingOrderAdd = Form;
