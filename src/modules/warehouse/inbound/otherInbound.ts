// 其他入库申请, 其他入库申请详情
// 其他入库单, 其他入库单详情, 新增其他入库单, 编辑其他入库单

import { formatReal } from '#/core/formats';
import type { DocumentRoutes } from '#/kit/document/definition';
import { isReviewed } from '#/kit/document/reviewActions';
import { manyPicker } from '#/kit/list/PickerPage';
import { allRows, pagedRows } from '#/kit/list/serverRows';
import { quantityOfSerials, withUnit } from '#/modules/stock';
import { productFields } from '#/modules/warehouse/documents/documentFields';
import { warehouseKinds } from '#/modules/warehouse/documents/kinds';
import { sourceLines } from '#/modules/warehouse/documents/sourcePickers';
import { handlerDepKeys } from '#/modules/warehouse/documents/warehouseDocuments';
import { push } from '#/stack';
import { inboundDocuments } from './inboundDocuments';
import {
  fromAccountingUnit,
  hasRest,
  noGiftInfo,
  receivedInfo,
  receivedQuantityRow,
  usualOrderRoutes,
} from './inboundFields';
import { otherInboundApplyForm } from './otherInboundApplyForm';
import { InboundHead, OtherInboundApply, OtherInboundOrder } from './records/documents';
import { OtherInboundApplyLine, type OtherInboundOrderLine } from './records/lines';
import {
  mostOther,
  mostOtherSerials,
  newOtherLine,
  type ReceivedLine,
  withOtherQuantity,
} from './rules/receivedLines';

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

/** Goods that are neither bought nor outsourced. Their applies are made in this app too. */
const { Apply, Order, Form } = inboundDocuments<OtherInboundApplyLine, OtherInboundOrderLine, ReceivedLine>({
  partner: fromAccountingUnit,

  apply: {
    kind: warehouseKinds.otherInboundApply,
    as: OtherInboundApply,
    routes: applyRoutes,
    date: 'applyWarehousingDate',
    ordered: 'alreadyOrderQuantity',
    received: 'alreadyToExamineOrderQuantity',
    department: 'applyDepName',
    canBeOrdered: apply => isReviewed(apply) && hasRest(apply, apply.alreadyOrderQuantity),
    Form: otherInboundApplyForm(applyRoutes),
  },

  order: {
    kind: warehouseKinds.otherInboundOrder,
    as: OtherInboundOrder,
    routes: usualOrderRoutes(orders),
    handlerKeys: handlerDepKeys,
    showsStateFirst: true,
    lineFigures: [
      ['辅助单位数量', 'auxiliaryUnitQuantity', formatReal],
      ['基本单位', 'basicUnitName'],
      ['基本单位数量', 'basicUnitQuantity', formatReal],
    ],
  },

  form: {
    loadOrder: `GET ${orders}{id}`,
    // The server wants the files under the key of purchases.
    keys: { files: 'purchaseWarehousingOrderAttachments' },
    applies: {
      title: '选择其他入库申请',
      search: { hint: '请输入单据编号', name: 'orderNo' },
      load: pagedRows(`${applies}list`, InboundHead, {
        completeStatus: [0, 1],
        toExamineStatus: [2],
        isOrderQuantityLessApplyQuantity: true,
      }),
    },
    takeOver: ({ checkUnitTypeText }) => ({ checkUnitTypeText }),
    body: body => ({ ...body, isWarehouseArea: true }),
    lines: {
      pick: no => push(SelectOtherWarehousingApplyProductPage, { no }),
      fromApply: newOtherLine,
      fromOrder: line => line,
      info: receivedInfo(
        noGiftInfo,
        ['待下单数量', line => withUnit(line.waitOrderQuantity, line.auxiliaryUnitName)],
        ['待入库数量', line => withUnit(line.waitWarehousingQuantity, line.auxiliaryUnitName)],
        ['已入库数量', line => withUnit(line.alreadlyWarehousingQuantity, line.auxiliaryUnitName)],
      ),
      quantityRows: [
        {
          ...receivedQuantityRow,
          limit: (line: ReceivedLine) => ({ max: mostOther(line), keepsOld: true }),
          ignoresEmpty: true,
          follow: withOtherQuantity,
        },
      ],
      mostSerials: mostOtherSerials,
      followSerials: (line, count) => withOtherQuantity(line, quantityOfSerials(count, line.conversionRate)),
    },
  },
});

export const OtherWarehousingApplyPage = Apply.List;
export const OtherWarehousingOrderPage = Order.List;
export const OtherWarehousingOrderAdd = Form;
