// 销售出库申请, 销售出库申请详情
// 其他出库申请, 其他出库申请详情
// 生产领料出库申请, 生产领料出库申请详情
// 委外领料出库申请, 委外领料出库申请详情

import { showDate } from '#/core/format/dates';
import { formatReal } from '#/core/format/formats';
import { only, words } from '#/core/words';
import type { Field } from '#/kit/detail/Field';
import type { DocumentFormPage, DocumentRoutes } from '#/kit/document/definition';
import { handledBy } from '#/kit/document/handledBy';
import { pagedRows } from '#/kit/list/serverRows';
import {
  applyFilters,
  completionField,
  productFields,
  reviewField,
  tagsAndRemark,
  warehouseCard,
} from '#/modules/warehouse/documents/documentFields';
import { type WarehouseKind, warehouseKinds } from '#/modules/warehouse/documents/kinds';
import { managerKeys, orderFrom, warehousePages } from '#/modules/warehouse/documents/warehouseDocuments';
import {
  OtherOutboundApplyAdd,
  OtherOutWarehousingOrderPageAdd,
  OutsourceMaterialOutboundOrderAdd,
  ProductionMaterialOutboundOrderAdd,
  SalesOutReceiptPageAdd,
} from '#/modules/warehouse/pages';
import type { Kind } from '#/records/codec';
import { outboundApplyPaths } from './outboundRoutes';
import {
  MaterialOutboundApply,
  OtherOutboundApply,
  type OutboundDocument,
  OutboundHead,
  SaleOutboundApply,
} from './records/documents';
import type { OutboundLineCore } from './records/lines';
import { canIssueMaterial, canIssueOther, hasRestToIssue } from './rules/outboundApply';

/** A line of an outbound apply of any kind. */
type OutboundApplyLine = OutboundLineCore & {
  basicUnitQuantity: number | null;
  crmSaleOrderNo?: string | null;
  stockSaleOrderNo?: string | null;
  projectNo?: string | null;
};

/** What differs between the kinds of outbound apply. */
interface OutboundApplies {
  kind: WarehouseKind;
  base: `/${string}`;
  as: Kind<OutboundDocument<OutboundApplyLine>>;
  detailTitle?: string;
  /** Whom the goods are for. */
  receiver?: readonly Field<OutboundHead>[];
  /** The key of the related order. A kind without one has no source and no project either. */
  relatedOrder?: 'crmSaleOrderNo' | 'stockSaleOrderNo';
  /** How the card shows a total. With ".0" unless said otherwise. */
  showTotal?(total: number): string;
  /** The label of the applied total on the detail page, if it is not "申请出库数量". */
  appliedLabel?: string;
  /** The form that the button 出库 opens. `canIssue` says whether the button is offered. */
  OrderForm: DocumentFormPage;
  canIssue(apply: OutboundHead): boolean;
  /** For a kind that is made and reviewed in this app. */
  written?: { Form: DocumentFormPage; routes: Pick<DocumentRoutes, 'review' | 'unreview' | 'remove'> };
}

const applicant = handledBy(managerKeys, { role: '申请' });

/** How many rows to load when searching for an apply. The search also finds longer numbers that contain its number. */
const SEARCHED_ROWS = 50;
const totalKeys = words('basicUnitQuantityTotal orderedQuantityTotal alreadyOutQuantityTotal');

/**
 * The server sends the totals of an apply only in the list.
 * So the detail page first takes them from the row that opened it.
 * When the page loads again, it searches the list for the new totals.
 */
function totalsFromList(listPath: string) {
  const search = pagedRows(listPath, OutboundHead);
  const usedRows = new WeakSet<OutboundHead>();

  async function currentRow(row: OutboundHead, signal: AbortSignal) {
    if (!usedRows.has(row)) {
      usedRows.add(row);
      return row;
    }
    const body = { maxResultCount: SEARCHED_ROWS, skipCount: 0, orderNo: row.orderNo };
    const { items } = await search({ body, signal }, {});
    return items.find(({ id }) => id === row.id) ?? row;
  }

  return async <Apply>(apply: Apply, row: OutboundHead | undefined, signal: AbortSignal) =>
    row ? { ...apply, ...only(await currentRow(row, signal), totalKeys) } : apply;
}

/** The list of one kind of outbound apply, with its detail page. */
function outboundApplies(applies: OutboundApplies) {
  const { base, receiver = [], relatedOrder, written } = applies;
  const related = relatedOrder
    ? ([
        ['关联订单', relatedOrder],
        ['关联项目', 'projectNo'],
      ] as const)
    : [];
  const first: Field<OutboundHead>[] = [['申请出库日期', 'outboundDate', showDate], ...receiver];
  const last = (show: (total: number) => string, appliedLabel = '申请出库数量'): Field<OutboundHead>[] => [
    [appliedLabel, 'basicUnitQuantityTotal', show],
    ['已下单数量', 'orderedQuantityTotal', show],
    ['已出库数量', 'alreadyOutQuantityTotal', show],
    ...(relatedOrder ? [['来源单据', 'sourceNo'] as const] : []),
    ...related,
    ...applicant.shown,
  ];
  return warehousePages<OutboundHead, OutboundApplyLine>(applies.kind, {
    routes: { list: `${base}/list`, load: `GET ${base}/{id}/details`, ...written?.routes },
    Form: written?.Form,
    list: {
      as: OutboundHead,
      search: {
        hint: relatedOrder ? '请输入申请单号、关联订单、关联项目编号' : '请输入申请单号搜索',
        name: 'orderNo',
      },
      ...applyFilters,
      Card: warehouseCard<OutboundHead>({
        no: ({ orderNo }) => orderNo,
        states: written ? [completionField, reviewField] : [completionField],
        fields: [...first, ['出库仓库', 'warehouseName'], ...last(applies.showTotal ?? formatReal)],
      }),
    },
    detail: {
      as: applies.as,
      title: applies.detailTitle,
      completed: totalsFromList(`${base}/list`),
      fields: [
        ['申请单号', 'orderNo'],
        ...first,
        completionField,
        ['指定仓库', 'warehouseName'],
        ...last(formatReal, applies.appliedLabel),
        ...tagsAndRemark,
      ],
      linesTab: '出库产品',
      lineFields: [
        ...productFields('auxiliaryAttributeName'),
        ['申请出库数量', 'outboundQuantity', formatReal],
        ['基本单位', 'basicUnitName'],
        ['基本单位数量', 'basicUnitQuantity', formatReal],
        ...related,
      ],
    },
    actions: apply => [orderFrom(apply, '出库', applies.OrderForm, applies.canIssue(apply))],
  }).List;
}

export const SalesWarehousingApplyPage = outboundApplies({
  kind: warehouseKinds.saleApply,
  base: outboundApplyPaths.sale,
  as: SaleOutboundApply,
  detailTitle: '销售出库申请单详情',
  receiver: [['客户编码', 'customerNo']],
  relatedOrder: 'crmSaleOrderNo',
  showTotal: String,
  OrderForm: SalesOutReceiptPageAdd,
  canIssue: hasRestToIssue,
});

const material = {
  as: MaterialOutboundApply,
  relatedOrder: 'stockSaleOrderNo',
  canIssue: canIssueMaterial,
} as const;

export const ProductionMaterialOutboundApplyPage = outboundApplies({
  ...material,
  kind: warehouseKinds.productionMaterialApply,
  base: outboundApplyPaths.productionMaterial,
  OrderForm: ProductionMaterialOutboundOrderAdd,
});

export const OutsourceMaterialWarehouseApplyPage = outboundApplies({
  ...material,
  kind: warehouseKinds.outsourcedMaterialApply,
  base: outboundApplyPaths.outsourcedMaterial,
  receiver: [['供应商', 'supplierName']],
  OrderForm: OutsourceMaterialOutboundOrderAdd,
});

const { other } = outboundApplyPaths;

export const OtherOutboundApplyPage = outboundApplies({
  kind: warehouseKinds.otherOutboundApply,
  base: other,
  as: OtherOutboundApply,
  receiver: [
    ['核算类型', 'checkUnitTypeText'],
    ['核算单位', 'checkUnitName'],
  ],
  appliedLabel: '申请出库库数量',
  OrderForm: OtherOutWarehousingOrderPageAdd,
  canIssue: canIssueOther,
  written: {
    Form: OtherOutboundApplyAdd,
    routes: {
      review: `PUT ${other}/batch-apply-review`,
      unreview: `PUT ${other}/batch-counter-review`,
      remove: `DELETE ${other}?id={id}`,
    },
  },
});
