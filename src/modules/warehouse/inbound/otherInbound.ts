// 其他入库申请, 其他入库申请详情
// 其他入库单, 其他入库单详情, 新增其他入库单, 编辑其他入库单

import { showDate } from '#/core/format/dates';
import { formatReal } from '#/core/format/formats';
import type { DocumentRoutes } from '#/kit/document/definition';
import { isReviewed } from '#/kit/document/reviewActions';
import type { FormField } from '#/kit/form/fields';
import { manyPicker } from '#/kit/list/PickerPage';
import { allRows, pagedRows } from '#/kit/list/serverRows';
import { batchNumberRenewal, firstBatchNumber, inboundRows, withUnit } from '#/modules/stock';
import { completionField, productFields, reviewField } from '#/modules/warehouse/documents/documentFields';
import { warehouseKinds } from '#/modules/warehouse/documents/kinds';
import { withCostOfQuantity } from '#/modules/warehouse/documents/rules/lineCost';
import { sourceLines, sourcePicker } from '#/modules/warehouse/documents/sourcePickers';
import { loadDocument } from '#/modules/warehouse/documents/warehouseDocuments';
import { push } from '#/stack';
import { appliedQuantityFields, hasRest, inboundApplies, inboundApplyCard } from './inboundApplies';
import {
  basicUnitFields,
  type InboundHeadFields,
  inboundHandler,
  inboundHeadRows,
  inboundWarehouseRow,
  noGiftInfo,
  receivedFields,
  receivedInfo,
  receivedQuantityRow,
} from './inboundFields';
import { inboundNumberValues, inboundOrders, inboundRoutes, newInboundLines } from './inboundOrders';
import { otherInboundApplyForm } from './otherInboundApplyForm';
import { InboundHead, OtherInboundApply, OtherInboundOrder } from './records/documents';
import { OtherInboundApplyLine, type OtherInboundOrderLine } from './records/lines';
import {
  mostOther,
  mostOtherSerials,
  newOtherLine,
  type ReceivedLine,
  withReceivedQuantity,
  withReceivedSerials,
} from './rules/receivedLines';

// Goods that are neither bought nor outsourced. Their applies are made in this app too.

const applies = '/api/wms/otherWarehousingApply/';
const orders = '/api/wms/otherWarehousingOrder/';

const applyRoutes: DocumentRoutes = {
  list: `${applies}page`,
  load: `GET ${applies}detail/{id}`,
  create: `POST ${applies}add`,
  review: `PUT ${applies}toExamine`,
  unreview: `PUT ${applies}counterReview`,
  remove: `DELETE ${applies}delete/{id}`,
};

const accounting = [
  ['核算类型', 'checkUnitTypeText'],
  ['核算单位', 'checkUnitName'],
] as const;
const warehouse = ['指定仓库', 'warehouseName'] as const;
const sourceNo = ['来源单据', 'sourceNo'] as const;

const applyDate = ['申请入库日期', 'applyWarehousingDate', showDate] as const;
const applyFields: InboundHeadFields = [
  warehouse,
  ['申请入库数量', 'applyWarehousingQuantity', formatReal],
  ['已下单数量', 'alreadyOrderQuantity', formatReal],
  ['已入库数量', 'alreadyToExamineOrderQuantity', formatReal],
  ['申请人', 'applyUserName'],
  ['申请部门', 'applyDepName'],
];

const ApplyCard = inboundApplyCard([applyDate, ...accounting, ...applyFields], reviewField);

const SelectOtherWarehousingApplyPage = sourcePicker<InboundHead>({
  title: '选择其他入库申请',
  search: { hint: '请输入单据编号', name: 'orderNo' },
  load: pagedRows(`${applies}list`, InboundHead, {
    completeStatus: [0, 1],
    toExamineStatus: [2],
    isOrderQuantityLessApplyQuantity: true,
  }),
  Card: ApplyCard,
});

const SelectOtherWarehousingApplyProductPage = manyPicker(
  sourceLines<OtherInboundApplyLine>({
    searchKey: 'keyWord',
    // The path has two slashes.
    load: allRows(`${applies}/products`, OtherInboundApplyLine, ({ no }) => ({ idOrNo: no })),
    fields: [
      ...productFields('skuName').filter(([label]) => label !== '产品名称'),
      ['待入库数量', 'waitToExamineOrderQuantity', formatReal],
    ],
  }),
);

/** The user can't fill in this row. So it may stay empty if the apply has no value for it. */
const accountingRow = ([label, key]: (typeof accounting)[number]): FormField<InboundHead> => ({
  kind: 'shown',
  label,
  key,
  hint: label,
  must: head => (!head.sourceNo || head[key]) && `请选择${label}`,
});

export const { List: OtherWarehousingOrderPage, Form: OtherWarehousingOrderAdd } = inboundOrders<
  OtherInboundApplyLine,
  OtherInboundOrderLine,
  ReceivedLine
>({
  kind: warehouseKinds.otherInboundOrder,
  routes: inboundRoutes(orders),
  order: OtherInboundOrder,
  handler: inboundHandler,
  list: {
    searchHint: '请输入入库单号搜索',
    fields: [...accounting, warehouse, ['入库数量', 'warehousingQuantity', formatReal], sourceNo],
  },
  detail: {
    fields: [reviewField, ...accounting, warehouse, sourceNo],
    lineFields: [
      ...productFields('auxiliaryAttributeName'),
      ['辅助单位数量', 'auxiliaryUnitQuantity', formatReal],
      ...basicUnitFields,
      ...receivedFields,
    ],
  },
  source: {
    pick: () => push(SelectOtherWarehousingApplyPage, {}),
    load: (id, signal) => loadDocument(applyRoutes.load, OtherInboundApply, id, signal),
    keys: ['checkUnitType', 'checkUnitId', 'checkUnitName'],
    take: apply => ({
      warehousingDate: showDate(apply.applyWarehousingDate) ?? null,
      checkUnitTypeText: apply.checkUnitTypeText,
    }),
    pickLines: no => push(SelectOtherWarehousingApplyProductPage, { no }),
    newLines: applied => newInboundLines(applied, newOtherLine),
  },
  rows: [...inboundHeadRows(inboundHandler), ...accounting.map(accountingRow), inboundWarehouseRow],
  edit: { load: `GET ${orders}{id}`, lines: saved => saved },
  lines: {
    info: receivedInfo(
      noGiftInfo,
      ['待下单数量', line => withUnit(line.waitOrderQuantity, line.auxiliaryUnitName)],
      ['待入库数量', line => withUnit(line.waitWarehousingQuantity, line.auxiliaryUnitName)],
      ['已入库数量', line => withUnit(line.alreadlyWarehousingQuantity, line.auxiliaryUnitName)],
    ),
    fields: order => [
      {
        ...receivedQuantityRow,
        limit: (line: ReceivedLine) => ({ max: mostOther(line), keepsOld: true }),
        ignoresEmpty: true,
        follow: withReceivedQuantity,
      },
      ...inboundRows<ReceivedLine>({
        ...order,
        mostSerials: mostOtherSerials,
        followSerials: withReceivedSerials,
      }),
    ],
    complete: (line, draft) => firstBatchNumber(line, inboundNumberValues(draft), draft.lines),
    renew: batchNumberRenewal,
    sent: withCostOfQuantity,
  },
  form: {
    // The server wants the files under the same key as for purchases.
    keys: { files: 'purchaseWarehousingOrderAttachments' },
    body: body => ({ ...body, isWarehouseArea: true }),
  },
});

export const { List: OtherWarehousingApplyPage } = inboundApplies({
  kind: warehouseKinds.otherInboundApply,
  routes: applyRoutes,
  apply: OtherInboundApply,
  list: { searchHint: '请输入申请单号搜索', Card: ApplyCard },
  detail: {
    fields: [applyDate, ...accounting, completionField, ...applyFields],
    lineFields: [...productFields('skuName'), ...appliedQuantityFields],
  },
  OrderForm: OtherWarehousingOrderAdd,
  canBeOrdered: apply => isReviewed(apply) && hasRest(apply, apply.alreadyOrderQuantity),
  Form: otherInboundApplyForm(applyRoutes),
});
