import { showDate } from '#/core/dates';
import { formatReal } from '#/core/formats';
import type { Field } from '#/kit/detail/Field';
import type { DocumentFormPage, DocumentRoutes } from '#/kit/document/definition';
import { handledBy } from '#/kit/document/handledBy';
import { type WarehouseKind, warehouseKinds } from '#/modules/warehouse/kinds';
import {
  OtherOutboundApplyAdd,
  OtherOutWarehousingOrderPageAdd,
  OutsourceMaterialOutboundOrderAdd,
  ProductionMaterialOutboundOrderAdd,
  SalesOutReceiptPageAdd,
} from '#/modules/warehouse/pages';
import {
  MaterialOutboundApply,
  OtherOutboundApply,
  type OutboundDocument,
  OutboundHead,
  SaleOutboundApply,
} from '#/modules/warehouse/records/outboundDocuments';
import {
  canIssueMaterial,
  canIssueOther,
  hasRestToIssue,
  type OutboundApplyLine,
  outboundApplyTotals,
} from '#/modules/warehouse/rules/outboundApply';
import {
  applyFilters,
  completionField,
  productFields,
  reviewField,
  tagsAndRemark,
  warehouseCard,
} from '#/modules/warehouse/shown';
import { managerKeys, orderFrom, warehousePages } from '#/modules/warehouse/warehouseDocuments';
import type { Kind } from '#/records/codec';

/** What one kind of outbound apply has of its own. */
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
  /** The label of the applied total on the detail page, where it differs from that on the card. */
  appliedLabel?: string;
  /** The form of the order that carries it out, and when that is offered. */
  OrderForm: DocumentFormPage;
  canIssue(apply: OutboundHead): boolean;
  /** For a kind that is made and reviewed in this app. */
  written?: { Form: DocumentFormPage; routes: Pick<DocumentRoutes, 'review' | 'unreview' | 'remove'> };
}

const applicant = handledBy(managerKeys, { role: '申请' });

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
      completed: (apply, row) => ({ ...apply, ...outboundApplyTotals(apply, row) }),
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
  base: '/api/wms/saleOutboundapply',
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
  base: '/api/wms/productionMaterialOutboundApply',
  OrderForm: ProductionMaterialOutboundOrderAdd,
});

export const OutsourceMaterialWarehouseApplyPage = outboundApplies({
  ...material,
  kind: warehouseKinds.outsourcedMaterialApply,
  base: '/api/wms/outSourceMaterialOutboundApply',
  receiver: [['供应商', 'supplierName']],
  OrderForm: OutsourceMaterialOutboundOrderAdd,
});

const other = '/api/wms/other-outbound-apply';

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
