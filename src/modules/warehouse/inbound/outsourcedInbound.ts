// 委外生产入库申请, 委外生产入库申请详情
// 委外生产入库单, 委外生产入库单详情, 新增委外生产入库单, 编辑委外生产入库单
// 委外退料入库申请, 委外退料入库申请详情
// 委外退料入库单, 委外退料入库单详情, 新增委外退料入库单, 编辑委外退料入库单

import { showDate } from '#/core/format/dates';
import { formatReal } from '#/core/format/formats';
import { notice } from '#/core/notices';
import { words } from '#/core/words';
import type { DocumentRoutes } from '#/kit/document/definition';
import { handledBy } from '#/kit/document/handledBy';
import { isReviewed } from '#/kit/document/reviewActions';
import { manyPicker } from '#/kit/list/PickerPage';
import { allRows, pagedRows } from '#/kit/list/serverRows';
import { batchNumberRenewal, firstBatchNumber, hasBatches, inboundRows, withUnit } from '#/modules/stock';
import { consumeBeforeSaving, withTypedMark } from '#/modules/warehouse/documents/consumeNumber';
import { completionField, productFields, reviewField } from '#/modules/warehouse/documents/documentFields';
import { warehouseKinds } from '#/modules/warehouse/documents/kinds';
import { withCostOfQuantity } from '#/modules/warehouse/documents/rules/lineCost';
import { sourceLines, sourcePicker } from '#/modules/warehouse/documents/sourcePickers';
import { handlerDepKeys, loadDocument } from '#/modules/warehouse/documents/warehouseDocuments';
import { push } from '#/stack';
import { appliedQuantityFields, hasRest, inboundApplies, inboundApplyCard } from './inboundApplies';
import {
  basicUnitFields,
  type InboundHandlerKey,
  type InboundHeadFields,
  inboundHandler,
  inboundHeadRows,
  inboundSupplierRow,
  inboundWarehouseRow,
  noGiftInfo,
  receivedFields,
  receivedInfo,
  receivedQuantityRow,
} from './inboundFields';
import {
  type InboundLines,
  inboundNumberValues,
  inboundOrders,
  inboundRoutes,
  newInboundLines,
} from './inboundOrders';
import {
  InboundHead,
  OutsourcedProductionApply,
  OutsourcedProductionOrder,
  OutsourcedReturnApply,
  OutsourcedReturnOrder,
} from './records/documents';
import {
  OutsourcedProductionApplyLine,
  type OutsourcedProductionOrderLine,
  OutsourcedReturnApplyLine,
  type OutsourcedReturnOrderLine,
} from './records/lines';
import {
  mostOutsourced,
  mostOutsourcedSerials,
  newProducedLine,
  newReturnedLine,
  outsourcedExpiry,
  type ReceivedLine,
  savedProducedLine,
  withReceivedQuantity,
  withReceivedSerials,
} from './rules/receivedLines';

// A supplier who works for us sends the goods that they made, and gives back the material that is left.

const searchHint = '请输入申请单号、关联订单、关联项目编号';
const supplierKeys = words(
  'supplierId supplierName supplierNo outsourcingProcessOrderId outsourcingProcessOrderNo',
);
const isOpen = (apply: InboundHead) => isReviewed(apply) && apply.completeStatus !== 2;

const supplier = ['供应商', 'supplierName'] as const;
const warehouse = ['指定仓库', 'warehouseName'] as const;
const related = [
  ['关联订单', 'stockSaleOrderNo'],
  ['关联项目', 'projectNo'],
] as const;
const links = [['来源单据', 'sourceNo'], ...related] as const;
const applyLineFields = [...productFields('skuName'), ...appliedQuantityFields, ...related] as const;

const numberValues = (order: InboundHead) => ({
  ...inboundNumberValues(order),
  WarehouseSurName: order.warehouseSurName ?? '',
});

/** What is the same for both kinds of order. */
const usualOrder = {
  list: {
    searchHint,
    fields: [supplier, warehouse, ['入库数量', 'warehousingQuantity', formatReal], ...links],
  },
  detail: {
    fields: [supplier, reviewField, warehouse, ...links],
    lineFields: [
      ...productFields('skuName'),
      ['辅助单位数量', 'warehousingQuantity', formatReal],
      ...basicUnitFields,
      ...receivedFields,
      ...related,
    ],
  },
  number: { from: numberValues, consume: consumeBeforeSaving(withTypedMark, '单据编码消费失败，请重试') },
} as const;

const usualLines: InboundLines<ReceivedLine> = {
  fields: order => [
    {
      ...receivedQuantityRow,
      limit: (line: ReceivedLine) => ({ max: mostOutsourced(line) }),
      follow: withReceivedQuantity,
    },
    ...inboundRows<ReceivedLine>({
      ...order,
      mostSerials: mostOutsourcedSerials,
      followSerials: withReceivedSerials,
      expiry: outsourcedExpiry,
    }),
  ],
  async complete(line, draft) {
    const values = { ...numberValues(draft), ProductMnemonicCode: line.mnemonicCode, ProductionDate: '' };
    return hasBatches(line) ? firstBatchNumber(line, values, draft.lines) : undefined;
  },
  renew: batchNumberRenewal,
};

/** If a saved line has no id of its apply line, send the line's own id under that key. */
const sentLine = (applyLineKey: keyof ReceivedLine) => (line: ReceivedLine) => ({
  ...withCostOfQuantity(line),
  [applyLineKey]: line[applyLineKey] ?? line.id,
});

const offeredFields = [
  ['产品编码', 'productCode'],
  ['规格型号', 'specification'],
  ['SKU编码', 'skuCode'],
  ['辅助单位', 'auxiliaryUnitName'],
] as const;
const ofApply = ({ no }: { no: string }) => ({ idOrNo: no });
const hasSku = ({ skuId }: { skuId: string | null }) => !!skuId;

const productionApplies = '/api/wms/outsourcedProductionWarehousingApply/';
const productionOrders = '/api/wms/outsourcedProductionWarehousingOrder/';

const SelectOpWarehousingApplyProductPage = manyPicker(
  sourceLines<OutsourcedProductionApplyLine>({
    searchKey: 'keyword',
    load: allRows(`${productionApplies}products`, OutsourcedProductionApplyLine, ofApply, {
      mayAnswerNothing: true,
    }),
    fields: [
      ...offeredFields,
      ['待下单数量', line => withUnit(line.waitOrderQuantity, line.auxiliaryUnitName)],
    ],
  }),
  { canChoose: hasSku },
);

const reviewedApplies = pagedRows(`${productionApplies}list`, InboundHead, { toExamineStatus: [2] });

const productionApplyRoutes: DocumentRoutes = {
  list: `${productionApplies}page`,
  load: `GET ${productionApplies}detail/{id}`,
};
const productionDate = ['申请入库日期', 'applyWarehousingDate', showDate] as const;
const productionApplyFields: InboundHeadFields = [
  warehouse,
  ['申请入库数量', 'applyWarehousingQuantity', formatReal],
  ['已下单数量', 'alreadyOrderQuantity', formatReal],
  ['已入库数量', 'alreadyWarehousedQuantity', formatReal],
  ...links,
  ['申请人', 'applyUserName'],
  ['申请部门', 'applyDepartmentName'],
];
const ProductionApplyCard = inboundApplyCard([productionDate, supplier, ...productionApplyFields]);

const SelectOpWarehousingApplyPage = sourcePicker<InboundHead>(
  {
    title: '选择委外生产入库申请',
    search: { hint: '请输入单据编号' },
    endsBy: 'one-page',
    load: ({ search, signal }) => reviewedApplies({ body: search ? { no: search } : {}, signal }, {}),
    Card: ProductionApplyCard,
  },
  { isOffered: isOpen },
);

const productionHandler = handledBy<InboundHandlerKey>({
  ...handlerDepKeys,
  departmentId: 'handlerDepartmentId',
  departmentName: 'handlerDepartmentName',
});

const production = inboundOrders<OutsourcedProductionApplyLine, OutsourcedProductionOrderLine, ReceivedLine>({
  ...usualOrder,
  kind: warehouseKinds.outsourcedProductionOrder,
  routes: {
    ...inboundRoutes(productionOrders),
    list: `${productionOrders}page`,
    create: `POST ${productionOrders}add`,
    update: `PUT ${productionOrders}update`,
    remove: `DELETE ${productionOrders}delete/{id}`,
    mayAnswerNothing: ['review', 'unreview'],
  },
  order: OutsourcedProductionOrder,
  handler: productionHandler,
  source: {
    hint: '委外生产入库的来源申请单',
    pick: () => push(SelectOpWarehousingApplyPage, {}),
    load: (id, signal) => loadDocument(productionApplyRoutes.load, OutsourcedProductionApply, id, signal),
    keys: [...supplierKeys, 'isWarehouseArea', 'outsourcedArrivalNoteId', 'outsourcedArrivalNoteNo'],
    take: apply => ({ warehousingDate: showDate(apply.applyWarehousingDate) ?? null, remark: apply.remark }),
    pickLines: no => push(SelectOpWarehousingApplyProductPage, { no }),
    newLines: applied => newInboundLines(applied, newProducedLine),
  },
  rows: [...inboundHeadRows(productionHandler), inboundSupplierRow, inboundWarehouseRow],
  edit: { keepsHandler: true, lines: saved => saved.map(savedProducedLine) },
  lines: {
    ...usualLines,
    info: receivedInfo(
      noGiftInfo,
      ['申请数量', line => withUnit(line.applyQuantity, line.auxiliaryUnitName)],
      ['已下单数量', line => withUnit(line.alreadlyOrderQuantity, line.auxiliaryUnitName)],
      ['待下单数量', line => withUnit(line.waitOrderQuantity, line.auxiliaryUnitName)],
      ['剩余可下单', line => withUnit(line.residuePlaceOrderQuantity, line.auxiliaryUnitName)],
    ),
    sent: sentLine('outsourcedProductionWarehousingApplyProductId'),
  },
  form: { body: (body, { id }) => (id ? { ...body, id } : body) },
});

export const OutsourcedProductionWarehousingOrderPage = production.List;

export const { List: OutsourcedProductionWarehousingApplyPage } = inboundApplies({
  kind: warehouseKinds.outsourcedProductionApply,
  routes: productionApplyRoutes,
  apply: OutsourcedProductionApply,
  list: { searchHint, Card: ProductionApplyCard },
  detail: {
    fields: [productionDate, supplier, completionField, ...productionApplyFields],
    lineFields: applyLineFields,
  },
  OrderForm: production.Form,
  canBeOrdered: isOpen,
});

// "applay" is the server's spelling.
const returnApplies = '/api/wms/outsourcedmaterialreturnapplay/';
const returnOrders = '/api/wms/outsourcedmaterialreturnorder/';

const SelectOmrWarehousingApplyProductPage = manyPicker(
  sourceLines<OutsourcedReturnApplyLine>({
    searchKey: 'keyword',
    load: allRows(`${returnApplies}product-list`, OutsourcedReturnApplyLine, ofApply, {
      method: 'POST',
      mayAnswerNothing: true,
    }),
    fields: [
      ...offeredFields,
      ['待下单数量', line => withUnit(line.residuePlaceOrderQuantity, line.auxiliaryUnitName)],
    ],
  }),
  { canChoose: hasSku, forgetsMarks: 'hidden' },
);

/** Each line of the apply can be added to the order only once. */
async function pickReturnedLines(no: string, { lines }: { lines: readonly ReceivedLine[] }) {
  const picked = await push(SelectOmrWarehousingApplyProductPage, { no });
  const taken = new Set(lines.map(line => line.outsourcedMaterialReturnApplayProductListId));
  const repeated = picked?.findLast(({ id }) => taken.has(id));
  if (repeated) notice.info(`产品「${repeated.productName ?? repeated.productCode ?? ''}」已在分录中`);
  return picked?.filter(({ id }) => !taken.has(id));
}

const isReturnable = (apply: InboundHead) => isOpen(apply) && hasRest(apply, apply.alreadyOrderQuantity);

const returnDate = ['申请入库日期', 'warehousingApplyDate', showDate] as const;
const returnApplyFields: InboundHeadFields = [
  warehouse,
  ['申请入库数量', 'applyWarehousingQuantity', formatReal],
  ['已下单数量', 'alreadyOrderQuantity', formatReal],
  ['已入库数量', 'alreadyToExamineOrderQuantity', formatReal],
  ...links,
  ['申请人', 'applyUserName'],
  ['申请部门', 'applyDepName'],
];
const ReturnApplyCard = inboundApplyCard([returnDate, supplier, ...returnApplyFields]);

const SelectOmrWarehousingApplyPage = sourcePicker<InboundHead>(
  {
    title: '选择来源申请单',
    search: { hint: '请输入申请单号', name: 'no' },
    load: pagedRows(`${returnApplies}list-no-auth`, InboundHead),
    Card: ReturnApplyCard,
  },
  { label: '入库', isOffered: isReturnable, cardChooses: true },
);

const returns = inboundOrders<OutsourcedReturnApplyLine, OutsourcedReturnOrderLine, ReceivedLine>({
  ...usualOrder,
  kind: warehouseKinds.outsourcedReturnOrder,
  routes: {
    ...inboundRoutes(returnOrders),
    list: `${returnOrders}list`,
    load: `GET ${returnOrders}info?id={id}`,
    create: `POST ${returnOrders}create`,
    update: `PUT ${returnOrders}update?id={id}`,
    remove: `DELETE ${returnOrders}delete?id={id}`,
    mayAnswerNothing: ['review'],
  },
  order: OutsourcedReturnOrder,
  handler: inboundHandler,
  source: {
    hint: '委外退料入库的来源申请单',
    pick: () => push(SelectOmrWarehousingApplyPage, {}),
    load: (id, signal) =>
      loadDocument(`GET ${returnApplies}info-noauth?id={id}`, OutsourcedReturnApply, id, signal),
    keys: [
      ...supplierKeys,
      ...words('outboundId outboundNo outsourcedMaterialReturnId outsourcedMaterialReturnNo'),
    ],
    // The order keeps its own date.
    take: apply => ({
      remark: apply.remarks,
      outsourcedMaterialReturnId: apply.sourceId,
      outsourcedMaterialReturnNo: apply.sourceNo,
    }),
    pickLines: pickReturnedLines,
    newLines: applied => newInboundLines(applied, newReturnedLine),
  },
  rows: [
    { kind: 'shown', label: '委外领料出库单', key: 'outboundNo', hint: '--' },
    ...inboundHeadRows(inboundHandler),
    inboundSupplierRow,
    inboundWarehouseRow,
  ],
  edit: { load: `GET ${returnOrders}info-noauth?id={id}`, keepsHandler: true, lines: saved => saved },
  lines: {
    ...usualLines,
    info: receivedInfo(
      ['待下单数量', line => withUnit(line.residuePlaceOrderQuantity, line.auxiliaryUnitName)],
      ['待入库数量', line => withUnit(line.waitToExamineOrderQuantity, line.auxiliaryUnitName)],
      ['已入库数量', line => withUnit(line.alreadlyToExamineOrderQuantity, line.auxiliaryUnitName)],
    ),
    sent: sentLine('outsourcedMaterialReturnApplayProductListId'),
  },
});

export const OutsourcedMaterialReturnOrderPage = returns.List;

export const { List: OutsourcedMaterialReturnApplyPage } = inboundApplies({
  kind: warehouseKinds.outsourcedReturnApply,
  routes: { list: `${returnApplies}list`, load: `GET ${returnApplies}info?id={id}` },
  apply: OutsourcedReturnApply,
  list: { searchHint, Card: ReturnApplyCard },
  detail: {
    fields: [returnDate, supplier, completionField, ...returnApplyFields],
    lineFields: applyLineFields,
  },
  OrderForm: returns.Form,
  canBeOrdered: (apply, place) => (place === 'card' ? isReturnable(apply) : isOpen(apply)),
});
