import { showDate } from '#/core/dates';
import { formatReal } from '#/core/formats';
import type { Field } from '#/kit/detail/Field';
import type { DocumentFormPage } from '#/kit/document/definition';
import { handledBy } from '#/kit/document/handledBy';
import type { EnteringLine } from '#/modules/stock';
import {
  applyFilters,
  completionField,
  productFields,
  reviewField,
  reviewFilter,
  tagsAndRemark,
  warehouseCard,
} from '#/modules/warehouse/documents/documentFields';
import { sourcePicker } from '#/modules/warehouse/documents/sourcePickers';
import { orderFrom, warehousePages } from '#/modules/warehouse/documents/warehouseDocuments';
import type { InboundApplyLine, InboundOrderLine, InboundWay, ShownInboundLine } from './InboundWay';
import { attributesOfLine } from './inboundFields';
import { inboundForm } from './inboundForm';
import { InboundHead } from './records/documents';

type Way = InboundWay<InboundApplyLine, InboundOrderLine, EnteringLine>;

/** The lists, detail pages and the form of one way into the warehouse. */
export function inboundDocuments<
  ApplyLine extends InboundApplyLine,
  OrderLine extends InboundOrderLine,
  Line extends EnteringLine,
>(definition: InboundWay<ApplyLine, OrderLine, Line>) {
  // The compiler has checked the way against its own lines. From here on only what all lines have is used.
  const way = definition as unknown as Way;
  const { hides, button, ...applies } = way.form.applies;
  const SelectApplyPage = sourcePicker({ ...applies, Card: applyCard(way, { hides }) }, button);
  const Form = inboundForm(way, SelectApplyPage);
  return { Apply: applyPages(way, Form), Order: orderPages(way, Form), Form };
}

const relatedFields = ({ relatedOrder }: Way) =>
  relatedOrder
    ? ([
        ['关联订单', relatedOrder],
        ['关联项目', 'projectNo'],
      ] as const)
    : [];

const searchHint = ({ relatedOrder }: Way, what: string) =>
  relatedOrder ? `请输入${what}单号、关联订单、关联项目编号` : `请输入${what}单号搜索`;

/** The values of an apply. The detail page puts its `state` among them. */
const applyFields = (
  way: Way,
  showQuantity: (quantity: number) => string,
  ...state: Field<InboundHead>[]
): Field<InboundHead>[] => [
  ['申请入库日期', head => showDate(head[way.apply.date])],
  ...way.partner.shown,
  ...state,
  ['指定仓库', 'warehouseName'],
  ['申请入库数量', 'applyWarehousingQuantity', showQuantity],
  ['已下单数量', way.apply.ordered, showQuantity],
  ['已入库数量', way.apply.received, showQuantity],
  ...(way.relatedOrder ? [['来源单据', 'sourceNo'] as const] : []),
  ...relatedFields(way),
  ['申请人', 'applyUserName'],
  ['申请部门', way.apply.department],
];

type CardOptions = Pick<Way['form']['applies'], 'hides'> & Pick<Way['apply'], 'showQuantity'>;

const applyCard = (way: Way, { hides = [], showQuantity = formatReal }: CardOptions) =>
  warehouseCard<InboundHead>({
    no: ({ no }) => no,
    states: way.apply.Form ? [completionField, reviewField] : [completionField],
    fields: applyFields(way, showQuantity).filter(([label]) => !hides.includes(label)),
  });

const basicUnitFields: readonly Field<ShownInboundLine>[] = [
  ['基本单位', 'basicUnitName'],
  ['基本单位数量', 'basicUnitQuantity', formatReal],
];

function applyPages(way: Way, OrderForm: DocumentFormPage) {
  const { kind, as, routes, detailTitle, canBeOrdered, Form } = way.apply;
  return warehousePages<InboundHead, InboundApplyLine>(kind, {
    routes,
    Form,
    list: {
      as: InboundHead,
      search: { hint: searchHint(way, '申请'), name: 'no' },
      ...applyFilters,
      Card: applyCard(way, way.apply),
    },
    detail: {
      as,
      title: detailTitle,
      fields: [['申请单号', 'no'], ...applyFields(way, formatReal, completionField), ...tagsAndRemark],
      linesTab: '入库产品',
      lineFields: [
        ...productFields(attributesOfLine),
        ['申请入库数量', 'warehousingQuantity', formatReal],
        ...basicUnitFields,
        ...relatedFields(way),
      ],
    },
    actions: (apply, place) => [orderFrom(apply, '入库', OrderForm, canBeOrdered(apply, place))],
  });
}

function orderPages(way: Way, Form: DocumentFormPage) {
  const { partner, order } = way;
  const {
    cardFigures = [['入库数量', 'warehousingQuantity', formatReal]],
    detailFigures = [],
    lineFigures = [['辅助单位数量', 'warehousingQuantity', formatReal], ...basicUnitFields],
  } = order;
  const lastFields = [...relatedFields(way), ...handledBy(order.handlerKeys).shown];
  return warehousePages<InboundHead, InboundOrderLine>(order.kind, {
    routes: order.routes,
    Form,
    list: {
      as: InboundHead,
      search: { hint: order.searchHint ?? searchHint(way, '入库'), name: 'no' },
      filters: { ...order.filters, ...reviewFilter },
      Card: warehouseCard<InboundHead>({
        no: ({ no }) => no,
        states: [reviewField],
        fields: [
          ['入库日期', 'warehousingDate', showDate],
          ...partner.shown,
          ['指定仓库', 'warehouseName'],
          ...cardFigures,
          ['来源单据', 'sourceNo'],
          ...lastFields,
        ],
      }),
    },
    detail: {
      as: order.as,
      fields: [
        ['入库单号', 'no'],
        ['入库日期', 'warehousingDate', showDate],
        ...(order.showsStateFirst ? [reviewField, ...partner.shown] : [...partner.shown, reviewField]),
        ['指定仓库', 'warehouseName'],
        ['来源单据', 'sourceNo'],
        ...detailFigures,
        ...lastFields,
        ...tagsAndRemark,
      ],
      linesTab: '入库产品',
      lineFields: [
        ...productFields(attributesOfLine),
        ...lineFigures,
        ['指定库位', 'warehouseLocationName'],
        ['批次号', 'batchNo'],
        ['序列号', ({ sequenceNos }) => sequenceNos.length || undefined],
        ['生产日期', 'produceDate', showDate],
        ['到期日', 'expirationDate', showDate],
        ...relatedFields(way),
      ],
    },
  });
}
