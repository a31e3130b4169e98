// 销售出库单, 销售出库单详情, 新增销售出库单, 编辑销售出库单
// 其他出库单, 其他出库单详情, 新增其他出库单, 编辑其他出库单
// 选择销售出库申请, 选择其他出库申请

import { showDate } from '#/core/format/dates';
import { formatReal } from '#/core/format/formats';
import { showError } from '#/core/http/handleError';
import { path } from '#/core/http/path';
import { only } from '#/core/words';
import type { Field } from '#/kit/detail/Field';
import type { ListDefinition } from '#/kit/list/definition';
import { onePicker } from '#/kit/list/PickerPage';
import { recordCard } from '#/kit/list/recordCard';
import { pagedRows } from '#/kit/list/serverRows';
import { busyHere } from '#/kit/load/busyHere';
import { CodeGenerator } from '#/kit/numbers/CodeGenerator';
import type { ConsumeNumber } from '#/kit/numbers/DocumentNumber';
import { completionField, reviewField, warehouseCard } from '#/modules/warehouse/documents/documentFields';
import { warehouseKinds } from '#/modules/warehouse/documents/kinds';
import { sourcePicker } from '#/modules/warehouse/documents/sourcePickers';
import { dateInNumber, loadDocument } from '#/modules/warehouse/documents/warehouseDocuments';
import type { Kind } from '#/records/codec';
import { push } from '#/stack';
import { type OutboundOrders, outboundOrders } from './outboundOrders';
import { outboundApplyPaths, outboundRoutes } from './outboundRoutes';
import {
  offeredProductFields,
  onlyPlaceForLine,
  outboundInfo,
  outboundQuantityRow,
  outboundStockRows,
  outboundWarehouseRow,
} from './outboundRows';
import {
  OtherOutboundApply,
  OtherOutboundOrder,
  type OutboundDocument,
  OutboundHead,
  SaleOutboundApply,
  SaleOutboundOrder,
} from './records/documents';
import { OtherOutboundOfferedLine, type OutboundLineCore, SaleOutboundOfferedLine } from './records/lines';
import { type LineOrigin, newOutboundLine, type OutboundLine } from './rules/outboundLine';

// 销售出库单 and 其他出库单. Both take their lines from the apply one at a time, and the server may propose their stock.

type OfferedLine = OutboundLineCore & { orderedQuantity: number | null };

interface Applies {
  name: string;
  base: `/${string}`;
  as: Kind<OutboundDocument<OutboundLineCore>>;
  card: Pick<Parameters<typeof warehouseCard<OutboundHead>>[0], 'states' | 'fields'>;
  lines: { as: Kind<OfferedLine>; searchKey: string; more?(no: string): object };
}

/** The pickers of an apply and of its lines. */
function fromApplies({ name, base, as, card, lines }: Applies) {
  const SelectApplyPage = sourcePicker<OutboundHead>({
    title: `选择${name}`,
    search: { hint: '请输入单据编号', name: 'orderNo' },
    load: pagedRows(`${base}/select-list`, OutboundHead),
    Card: warehouseCard({
      no: ({ orderNo }) => orderNo,
      states: card.states,
      fields: [
        ['申请出库日期', 'outboundDate', showDate],
        ...card.fields,
        ['申请人', 'managerName'],
        ['申请部门', 'managerDepartmentName'],
      ],
    }),
  });
  const SelectLinePage = onePicker<OfferedLine, { no: string }>({
    title: '选择产品',
    search: { hint: '请输入产品名称或产品编码', name: lines.searchKey },
    load: pagedRows<OfferedLine, { no: string }>(
      ({ no }) => base + path`/${no}/products`,
      lines.as,
      ({ no }) => ({ orderNo: no, ...lines.more?.(no) }),
    ),
    Card: OfferedLineCard,
  });
  return {
    pick: () => push(SelectApplyPage, {}),
    load: (id: string | null, signal: AbortSignal) => loadDocument(`GET ${base}/{id}/get`, as, id, signal),
    async addLines(no: string, origin: LineOrigin) {
      const offered = await push(SelectLinePage, { no });
      if (!offered) return undefined;
      const line = newOutboundLine(offered, origin);
      // The line is also added if its place can't be found out.
      return [{ ...line, ...(await busyHere(onlyPlaceForLine(line).catch(showError))) }];
    },
    proposalFailed: '自动填充失败，请手动添加产品',
  };
}

const OfferedLineCard: ListDefinition<OfferedLine, { no: string }>['Card'] = recordCard<OfferedLine>({
  title: ({ productCode }) => productCode,
  fields: [
    ...offeredProductFields,
    ['辅助单位', 'auxiliaryUnitName'],
    ['已下单数量', 'orderedQuantity', formatReal],
    ['待出库数量', 'waitOutQuantity', formatReal],
    ['已出库数量', 'alreadyOutQuantity', formatReal],
  ],
});

type HeadFields = readonly Field<OutboundHead>[];

const applyTotals: HeadFields = [
  ['出库仓库', 'warehouseName'],
  ['申请出库数量', 'basicUnitQuantityTotal', formatReal],
  ['已下单数量', 'orderedQuantityTotal', formatReal],
  ['已出库数量', 'alreadyOutQuantityTotal', formatReal],
];
const customer = ['客户编码', 'customerNo'] as const;
const sourceNo = ['来源单据', 'sourceNo'] as const;
const saleLinks: HeadFields = [sourceNo, ['关联订单', 'crmSaleOrderNo'], ['关联项目', 'projectNo']];
const accounting: HeadFields = [
  ['核算类型', 'calculateUnitTypeText'],
  ['核算单位', 'checkUnitName'],
];

const lineInfo = outboundInfo(
  '待下单数量',
  '待出库数量',
  '已出库数量',
  '可用库存',
  '产品编码',
  '产品名称',
  '条形码',
  '规格型号',
  '产品类别',
  '品牌',
  '辅助属性',
  'SKU编码',
  '保质期',
  '保质期单位',
  '辅助单位',
  '辅助单位数量',
  '基本单位',
  '基本单位数量',
  '换算率',
  '出库产品体积',
  '出库产品重量',
);

const lineRows: OutboundOrders['lines']['fields'] = stock => [
  {
    ...outboundQuantityRow,
    places: 2,
    limit: ({ waitOutQuantity: waiting, saved }: OutboundLine) => ({
      max: waiting === null ? null : Math.max(waiting, saved?.quantity ?? 0),
    }),
  },
  ...outboundStockRows(stock),
];

/** Report the proposed number, never a typed one. Save the order even if the report fails. */
const consume: ConsumeNumber = async ({ proposal }, save) => {
  await CodeGenerator.consumeCode(proposal);
  return save();
};
const handler = { departmentTitle: '请选择部门' };
const form = { noticeKind: 'info' } as const;

const saleKeys = [
  'customerId',
  'customerName',
  'customerNo',
  'crmSaleOrderId',
  'crmSaleOrderNo',
  'projectNo',
] as const;

export const { List: SalesOutReceiptPage, Form: SalesOutReceiptPageAdd } = outboundOrders({
  kind: warehouseKinds.saleOrder,
  routes: outboundRoutes('/api/wms/saleOutboundorder'),
  order: SaleOutboundOrder,
  list: {
    search: { hint: '请输入申请单号、关联订单、关联项目编号', name: 'orderNo' },
    fields: [customer, ['出库仓库', 'warehouseName'], ['出库数量', 'outboundQuantity'], ...saleLinks],
  },
  detail: {
    fields: [customer, reviewField, ['指定仓库', 'warehouseName'], ...saleLinks],
    lineFields: outboundInfo('关联订单', '关联项目'),
  },
  source: {
    hint: '请选择来源单据',
    must: '请先选择销售出库的来源单据',
    applyLineKey: 'saleOutboundApplyProductId',
    take: apply => only(apply, saleKeys),
    ...fromApplies({
      name: warehouseKinds.saleApply.name,
      base: outboundApplyPaths.sale,
      as: SaleOutboundApply,
      card: { states: [completionField], fields: [customer, ...applyTotals, sourceNo] },
      lines: {
        as: SaleOutboundOfferedLine,
        searchKey: 'keyWord',
        more: no => ({ no, isPurchaseWarehousingOrder: true, isIncomingMaterialRejectedOrder: false }),
      },
    }),
  },
  rows: [
    { kind: 'shown', label: '客户编码', key: 'customerNo', hint: '客户', hasStar: true },
    outboundWarehouseRow,
  ],
  sends: [...saleKeys, 'warehouseId', 'warehouseName'],
  number: {
    consume,
    from: head => ({
      WarehouseAbbreviation: head.warehouseSurName ?? '',
      WarehouseCode: head.warehouseNo ?? '',
      DeliveryDate: dateInNumber(head.outboundDate),
    }),
  },
  handler,
  form,
  lines: {
    noticeKind: 'error',
    info: [...outboundInfo('是否增品/备品'), ...lineInfo],
    fields: lineRows,
    // The server gets this one quantity as a text.
    sent: (line, number) => ({ ...line, number, basicUnitQuantity: formatReal(line.basicUnitQuantity ?? 0) }),
  },
});

export const { List: OtherOutWarehousingOrderPage, Form: OtherOutWarehousingOrderPageAdd } = outboundOrders({
  kind: warehouseKinds.otherOutboundOrder,
  routes: {
    ...outboundRoutes('/api/wms/otherOutboundOrder'),
    remove: 'DELETE /api/wms/otherOutboundOrder?id={id}',
  },
  order: OtherOutboundOrder,
  list: {
    search: { hint: '请输入出库单号搜索', name: 'orderNo' },
    fields: [
      ...accounting,
      ['出库仓库', 'warehouseName'],
      ['出库数量', 'outboundQuantity', formatReal],
      sourceNo,
    ],
  },
  detail: { fields: [reviewField, ...accounting, ['指定仓库', 'warehouseName'], sourceNo] },
  source: {
    hint: '请选择其他出库的来源申请单',
    must: '请选择其他出库的来源申请单',
    applyLineKey: 'otherOutboundApplyProductId',
    take: (apply, isOpening) => ({
      ...only(apply, ['checkUnitId', 'checkUnitName']),
      calculateUnitType: apply.checkUnitType,
      calculateUnitTypeText: apply.checkUnitTypeText,
      sourceDate: isOpening ? null : apply.outboundDate,
    }),
    ...fromApplies({
      name: warehouseKinds.otherOutboundApply.name,
      base: outboundApplyPaths.other,
      as: OtherOutboundApply,
      card: {
        states: [completionField, reviewField],
        fields: [['核算类型', 'checkUnitTypeText'], ['核算单位', 'checkUnitName'], ...applyTotals],
      },
      lines: { as: OtherOutboundOfferedLine, searchKey: 'filter' },
    }),
  },
  rows: [
    {
      kind: 'shown',
      label: '核算单位类型',
      key: 'calculateUnitTypeText',
      hint: '核算单位类型',
      hasStar: true,
    },
    { kind: 'shown', label: '核算单位', key: 'checkUnitName', hint: '核算单位', hasStar: true },
    outboundWarehouseRow,
  ],
  sends: [
    'calculateUnitTypeText',
    'calculateUnitType',
    'checkUnitName',
    'checkUnitId',
    'warehouseId',
    'warehouseName',
  ],
  number: {
    consume,
    from: head => ({
      WarehouseSurName: head.warehouseSurName ?? '',
      WarehouseCode: head.warehouseNo ?? '',
      OutboundDate: dateInNumber(head.sourceDate ?? head.outboundDate),
    }),
  },
  handler,
  form,
  lines: {
    noticeKind: 'error',
    info: lineInfo,
    fields: lineRows,
  },
});
