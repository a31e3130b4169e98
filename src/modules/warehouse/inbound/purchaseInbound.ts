// 采购入库申请, 采购入库申请详情
// 采购入库单, 采购入库单详情, 新增采购入库单, 编辑采购入库单

import { showDate } from '#/core/format/dates';
import { formatDouble, formatReal } from '#/core/format/formats';
import { only, words } from '#/core/words';
import type { FormField } from '#/kit/form/fields';
import { manyPicker } from '#/kit/list/PickerPage';
import { allRows } from '#/kit/list/serverRows';
import {
  batchNumberRenewal,
  firstBatchNumber,
  hasSerials,
  inboundRows,
  loadProductUnits,
  withUnit,
} from '#/modules/stock';
import { completionField, productFields, reviewField } from '#/modules/warehouse/documents/documentFields';
import { warehouseKinds } from '#/modules/warehouse/documents/kinds';
import { sourceLines, sourcePicker } from '#/modules/warehouse/documents/sourcePickers';
import { dateInNumber, loadDocument } from '#/modules/warehouse/documents/warehouseDocuments';
import { push } from '#/stack';
import { appliedQuantityFields, hasRest, inboundApplies, inboundApplyCard } from './inboundApplies';
import {
  giftInfo,
  type InboundHeadFields,
  inboundHandler,
  inboundHeadRows,
  inboundSupplierRow,
  inboundWarehouseRow,
  measuresInfo,
  productInfo,
  receivedFields,
  shelfLifeInfo,
} from './inboundFields';
import { inboundNumberValues, inboundOrders, inboundRoutes, newInboundLines } from './inboundOrders';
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
  serialsChanged,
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

const supplier = ['供应商', 'supplierName'] as const;
const warehouse = ['指定仓库', 'warehouseName'] as const;
const sourceNo = ['来源单据', 'sourceNo'] as const;
const related = [
  ['关联订单', 'orderNo'],
  ['关联项目', 'projectNo'],
] as const;

const applyDate = ['申请入库日期', 'warehousingApplyDate', showDate] as const;
const applyTotals = (show: (total: number) => string): InboundHeadFields => [
  warehouse,
  ['申请入库数量', 'applyWarehousingQuantity', show],
  ['已下单数量', 'orderedQuantity', show],
  ['已入库数量', 'alreadyWarehousingQuantity', show],
];
const applicant: InboundHeadFields = [
  ['申请人', 'applyUserName'],
  ['申请部门', 'applyDepName'],
];

const SelectPurchaseApplyPage = sourcePicker<InboundHead>({
  title: '选择采购入库申请',
  search: { hint: '请输入单据编号', name: 'no' },
  load: allRows(`${applies}allowPurchaseWarehousingOrderSelect`, InboundHead, {}, { keep: hasOpenQuantity }),
  Card: inboundApplyCard([applyDate, supplier, ...applyTotals(formatReal), sourceNo, ...applicant]),
});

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

/** What the serial numbers of a line change. */
const figures = words(
  'warehousingQuantity basicUnitQuantity deviationQuantity conversionRate monetaryCost unitMonetaryCost',
);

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

/** Loads the decimal places of the units. If that fails, each line uses those of its own conversions. */
async function withDecimalPlaces(lines: readonly PurchaseLine[], signal?: AbortSignal) {
  const ids = productsWithoutPlaces(lines);
  const units = ids.length ? await loadProductUnits(ids, signal).catch(() => undefined) : undefined;
  return lines.map(line => initializePurchaseLine(withUnitPlaces(line, units)));
}

export const { List: PurchaseWarehousingOrderPage, Form: PurchaseWarehousingOrderAdd } = inboundOrders<
  PurchaseApplyLine,
  PurchaseOrderLine,
  PurchaseLine
>({
  kind: warehouseKinds.purchaseOrder,
  routes: { ...inboundRoutes(orders), mayAnswerNothing: ['review', 'unreview'] },
  order: PurchaseOrder,
  handler: inboundHandler,
  list: {
    searchHint: '请输入入库单号、关联订单、关联项目编号',
    filters: { sourceNo: { kind: 'text', label: '来源单据', hint: '请输入' } },
    fields: [
      supplier,
      warehouse,
      ['入库数量', head => formatDouble(head.warehousingBasicUnitQuantity)],
      ['误差值-辅助单位', 'totalDeviationQuantity', formatReal],
      sourceNo,
      ...related,
    ],
  },
  detail: {
    fields: [
      supplier,
      reviewField,
      warehouse,
      sourceNo,
      ['误差值-辅助单位', order => formatReal(totalDeviation(order.totalDeviationQuantity, order.products))],
      ...related,
    ],
    lineFields: [
      ...productFields('auxiliaryAttributeName'),
      ...bothQuantities,
      deviation,
      ...receivedFields,
      ...related,
    ],
  },
  source: {
    pick: () => push(SelectPurchaseApplyPage, {}),
    async load(id, signal) {
      const { head, lines } = await loadDocument(`GET ${applies}{id}`, PurchaseApply, id, signal);
      return { head, lines: lines.filter(isReceivable) };
    },
    keys: ['supplierId', 'supplierName', ...purchaseKeys, 'isWarehouseArea'],
    take: apply => ({ warehousingDate: showDate(apply.warehousingApplyDate) ?? null }),
    pickLines: no => push(SelectPurchaseApplyProductPage, { no }),
    newLines: async (applied, signal) =>
      withDecimalPlaces(await newInboundLines(applied, newPurchaseLine), signal),
  },
  rows: [...inboundHeadRows(inboundHandler), inboundSupplierRow, inboundWarehouseRow],
  edit: { load: `GET ${orders}{id}`, lines: withDecimalPlaces },
  lines: {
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
    fields: order => [
      ...quantityRows,
      ...inboundRows<PurchaseLine>({
        ...order,
        mostSerials: line => mostSerialsOf(line.residuePlaceOrderQuantity, standardRate(line), line),
        // Only the figures: a new batch number may have come while the serial numbers were entered.
        followSerials: (line, count) => only(serialsChanged(line, count), figures),
      }),
    ],
    complete(line, draft) {
      const values = {
        ...inboundNumberValues(draft),
        ProductionDate: dateInNumber(line.produceDate ?? line.appliedProduceDate),
        ProductMnemonicCode: line.mnemonicCode,
      };
      return firstBatchNumber(line, values, draft.lines);
    },
    renew: batchNumberRenewal,
    sent: ({ appliedProduceDate: _, ...line }) => normalizeForSubmit(line),
  },
  form: {
    keys: { lines: 'purchaseWarehousingOrderProducts', files: 'purchaseWarehousingOrderAttachments' },
    body: body => ({ ...body, ...Object.fromEntries(purchaseKeys.map(key => [key, body[key] ?? ''])) }),
  },
});

export const { List: PurchaseWarehousingApplyPage } = inboundApplies({
  kind: warehouseKinds.purchaseApply,
  routes: { list: `${applies}paged`, load: `GET ${applies}detail/{id}` },
  apply: PurchaseApply,
  list: {
    searchHint: '请输入申请单号、关联订单、关联项目编号',
    Card: inboundApplyCard([
      applyDate,
      supplier,
      ...applyTotals(formatDouble),
      sourceNo,
      ...related,
      ...applicant,
    ]),
  },
  detail: {
    title: '采购入库申请单详情',
    fields: [
      applyDate,
      supplier,
      completionField,
      ...applyTotals(formatReal),
      sourceNo,
      ...related,
      ...applicant,
    ],
    lineFields: [...productFields('auxiliaryAttributeName'), ...appliedQuantityFields, ...related],
  },
  OrderForm: PurchaseWarehousingOrderAdd,
  canBeOrdered: hasOpenQuantity,
});
