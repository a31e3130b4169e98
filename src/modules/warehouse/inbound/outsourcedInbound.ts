// 委外生产入库申请, 委外生产入库申请详情
// 委外生产入库单, 委外生产入库单详情, 新增委外生产入库单, 编辑委外生产入库单
// 委外退料入库申请, 委外退料入库申请详情
// 委外退料入库单, 委外退料入库单详情, 新增委外退料入库单, 编辑委外退料入库单

import { notice } from '#/core/notices';
import { words } from '#/core/words';
import { isReviewed } from '#/kit/document/reviewActions';
import { manyPicker } from '#/kit/list/PickerPage';
import { allRows, pagedRows } from '#/kit/list/serverRows';
import { hasBatches, quantityOfSerials, withUnit } from '#/modules/stock';
import { warehouseKinds } from '#/modules/warehouse/documents/kinds';
import { sourceLines } from '#/modules/warehouse/documents/sourcePickers';
import { handlerDepKeys } from '#/modules/warehouse/documents/warehouseDocuments';
import { push } from '#/stack';
import { inboundDocuments } from './inboundDocuments';
import {
  fromSupplier,
  hasRest,
  noGiftInfo,
  receivedInfo,
  receivedQuantityRow,
  usualOrderRoutes,
} from './inboundFields';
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
} from './rules/receivedLines';

// What comes from a supplier who works for us: the goods that they made, and the material that they give back.

const searchHint = '请输入申请单号、关联订单、关联项目编号';
const references = words('supplierNo outsourcingProcessOrderId outsourcingProcessOrderNo');
const isOpen = (apply: InboundHead) => isReviewed(apply) && apply.completeStatus !== 2;

const usualForm = {
  keepsHandler: true,
  numberFailure: '单据编码消费失败，请重试',
  numberValues: (draft: InboundHead) => ({ WarehouseSurName: draft.warehouseSurName ?? '' }),
  needsBatchNumber: hasBatches,
  batchValues: (line: ReceivedLine) => ({ ProductMnemonicCode: line.mnemonicCode, ProductionDate: '' }),
};

const usualLines = {
  quantityRows: [
    {
      ...receivedQuantityRow,
      limit: (line: ReceivedLine) => ({ max: mostOutsourced(line) }),
      follow: withReceivedQuantity,
    },
  ],
  mostSerials: mostOutsourcedSerials,
  followSerials: (line: ReceivedLine, count: number) =>
    withReceivedQuantity(line, line.conversionRate === 0 ? 0 : quantityOfSerials(count, line.conversionRate)),
  expiry: outsourcedExpiry,
};

/** A saved line that does not name its line of the apply is sent with its own id there. */
const namingApplyLine = (key: keyof ReceivedLine) => (line: ReceivedLine) => ({
  ...line,
  [key]: line[key] ?? line.id,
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

const production = inboundDocuments<
  OutsourcedProductionApplyLine,
  OutsourcedProductionOrderLine,
  ReceivedLine
>({
  partner: fromSupplier,
  relatedOrder: 'stockSaleOrderNo',
  apply: {
    kind: warehouseKinds.outsourcedProductionApply,
    as: OutsourcedProductionApply,
    routes: { list: `${productionApplies}page`, load: `GET ${productionApplies}detail/{id}` },
    date: 'applyWarehousingDate',
    ordered: 'alreadyOrderQuantity',
    received: 'alreadyWarehousedQuantity',
    department: 'applyDepartmentName',
    canBeOrdered: isOpen,
  },
  order: {
    kind: warehouseKinds.outsourcedProductionOrder,
    as: OutsourcedProductionOrder,
    routes: {
      ...usualOrderRoutes(productionOrders),
      list: `${productionOrders}page`,
      create: `POST ${productionOrders}add`,
      update: `PUT ${productionOrders}update`,
      remove: `DELETE ${productionOrders}delete/{id}`,
    },
    handlerKeys: {
      ...handlerDepKeys,
      departmentId: 'handlerDepartmentId',
      departmentName: 'handlerDepartmentName',
    },
    searchHint,
  },
  form: {
    ...usualForm,
    applies: {
      title: '选择委外生产入库申请',
      search: { hint: '请输入单据编号' },
      endsBy: 'one-page',
      load: ({ search, signal }) => reviewedApplies({ body: search ? { no: search } : {}, signal }, {}),
      button: { isOffered: isOpen },
    },
    sourceHint: '委外生产入库的来源申请单',
    references: [...references, 'isWarehouseArea', 'outsourcedArrivalNoteId', 'outsourcedArrivalNoteNo'],
    takeOver: ({ remark }) => ({ remark }),
    body: (body, { id }) => (id ? { ...body, id } : body),
    lines: {
      ...usualLines,
      pick: no => push(SelectOpWarehousingApplyProductPage, { no }),
      fromApply: newProducedLine,
      fromOrder: savedProducedLine,
      info: receivedInfo(
        noGiftInfo,
        ['申请数量', line => withUnit(line.applyQuantity, line.auxiliaryUnitName)],
        ['已下单数量', line => withUnit(line.alreadlyOrderQuantity, line.auxiliaryUnitName)],
        ['待下单数量', line => withUnit(line.waitOrderQuantity, line.auxiliaryUnitName)],
        ['剩余可下单', line => withUnit(line.residuePlaceOrderQuantity, line.auxiliaryUnitName)],
      ),
      sent: namingApplyLine('outsourcedProductionWarehousingApplyProductId'),
    },
  },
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

/** A line of the apply can stand in the order only once. */
async function pickReturnedLines(no: string, { lines }: { lines: readonly ReceivedLine[] }) {
  const picked = await push(SelectOmrWarehousingApplyProductPage, { no });
  const taken = new Set(lines.map(line => line.outsourcedMaterialReturnApplayProductListId));
  const repeated = picked?.findLast(({ id }) => taken.has(id));
  if (repeated) notice.info(`产品「${repeated.productName ?? repeated.productCode ?? ''}」已在分录中`);
  return picked?.filter(({ id }) => !taken.has(id));
}

const isReturnable = (apply: InboundHead) => isOpen(apply) && hasRest(apply, apply.alreadyOrderQuantity);

const returns = inboundDocuments<OutsourcedReturnApplyLine, OutsourcedReturnOrderLine, ReceivedLine>({
  partner: fromSupplier,
  relatedOrder: 'stockSaleOrderNo',
  apply: {
    kind: warehouseKinds.outsourcedReturnApply,
    as: OutsourcedReturnApply,
    routes: { list: `${returnApplies}list`, load: `GET ${returnApplies}info?id={id}` },
    date: 'warehousingApplyDate',
    ordered: 'alreadyOrderQuantity',
    received: 'alreadyToExamineOrderQuantity',
    department: 'applyDepName',
    canBeOrdered: (apply, place) => (place === 'card' ? isReturnable(apply) : isOpen(apply)),
  },
  order: {
    kind: warehouseKinds.outsourcedReturnOrder,
    as: OutsourcedReturnOrder,
    routes: {
      ...usualOrderRoutes(returnOrders),
      list: `${returnOrders}list`,
      load: `GET ${returnOrders}info?id={id}`,
      create: `POST ${returnOrders}create`,
      update: `PUT ${returnOrders}update?id={id}`,
      remove: `DELETE ${returnOrders}delete?id={id}`,
    },
    handlerKeys: handlerDepKeys,
    searchHint,
  },
  form: {
    ...usualForm,
    loadApply: `GET ${returnApplies}info-noauth?id={id}`,
    loadOrder: `GET ${returnOrders}info-noauth?id={id}`,
    applies: {
      title: '选择来源申请单',
      search: { hint: '请输入申请单号', name: 'no' },
      load: pagedRows(`${returnApplies}list-no-auth`, InboundHead),
      button: { label: '入库', isOffered: isReturnable, cardChooses: true },
    },
    sourceHint: '委外退料入库的来源申请单',
    sourceRows: [{ kind: 'shown', label: '委外领料出库单', key: 'outboundNo', hint: '--' }],
    references: [
      ...references,
      ...words('outboundId outboundNo outsourcedMaterialReturnId outsourcedMaterialReturnNo'),
    ],
    takeOver: (apply, { warehousingDate }) => ({
      warehousingDate,
      remark: apply.remarks,
      outsourcedMaterialReturnId: apply.sourceId,
      outsourcedMaterialReturnNo: apply.sourceNo,
    }),
    lines: {
      ...usualLines,
      pick: pickReturnedLines,
      fromApply: newReturnedLine,
      fromOrder: line => line,
      info: receivedInfo(
        ['待下单数量', line => withUnit(line.residuePlaceOrderQuantity, line.auxiliaryUnitName)],
        ['待入库数量', line => withUnit(line.waitToExamineOrderQuantity, line.auxiliaryUnitName)],
        ['已入库数量', line => withUnit(line.alreadlyToExamineOrderQuantity, line.auxiliaryUnitName)],
      ),
      sent: namingApplyLine('outsourcedMaterialReturnApplayProductListId'),
    },
  },
});

export const OutsourcedProductionWarehousingApplyPage = production.Apply.List;
export const OutsourcedProductionWarehousingOrderPage = production.Order.List;
export const OutsourcedMaterialReturnApplyPage = returns.Apply.List;
export const OutsourcedMaterialReturnOrderPage = returns.Order.List;
