import { compare } from '#/core/format/decimal';
import { formatReal } from '#/core/format/formats';
import type { Field } from '#/kit/detail/Field';
import type { DocumentFormPage, DocumentRoutes } from '#/kit/document/definition';
import type { ListDefinition } from '#/kit/list/definition';
import {
  applyFilters,
  completionField,
  type reviewField,
  tagsAndRemark,
  warehouseCard,
} from '#/modules/warehouse/documents/documentFields';
import type { WarehouseKind } from '#/modules/warehouse/documents/kinds';
import { orderFrom, warehousePages } from '#/modules/warehouse/documents/warehouseDocuments';
import type { Kind } from '#/records/codec';
import { basicUnitFields, type InboundHeadFields } from './inboundFields';
import { type InboundDocument, InboundHead } from './records/documents';

/** What differs between the kinds of inbound apply. */
interface InboundApplies<Line> {
  kind: WarehouseKind;
  routes: DocumentRoutes;
  apply: Kind<InboundDocument<Line>>;
  list: { searchHint: string; Card: ListDefinition<InboundHead>['Card'] };
  detail: {
    /** The name of the kind and "详情" by default. */
    title?: string;
    /** Between the number and the tags. */
    fields: InboundHeadFields;
    lineFields: readonly Field<Line>[];
  };
  /** The form that the button 入库 opens. */
  OrderForm: DocumentFormPage;
  /** Whether the button 入库 is offered. */
  canBeOrdered(apply: InboundHead, place: 'card' | 'detail'): boolean;
  /** Only for applies that are made in this app. */
  Form?: DocumentFormPage;
}

/** The list and the detail page of one kind of inbound apply. */
export function inboundApplies<Line>(applies: InboundApplies<Line>) {
  const { list, detail, OrderForm, canBeOrdered } = applies;
  return warehousePages<InboundHead, Line>(applies.kind, {
    routes: applies.routes,
    Form: applies.Form,
    list: {
      as: InboundHead,
      search: { hint: list.searchHint, name: 'no' },
      ...applyFilters,
      Card: list.Card,
    },
    detail: {
      ...detail,
      as: applies.apply,
      fields: [['申请单号', 'no'], ...detail.fields, ...tagsAndRemark],
      linesTab: '入库产品',
    },
    actions: (apply, place) => [orderFrom(apply, '入库', OrderForm, canBeOrdered(apply, place))],
  });
}

/** The card of an apply, for its list and its picker. */
export const inboundApplyCard = (fields: InboundHeadFields, ...moreStates: (typeof reviewField)[]) =>
  warehouseCard<InboundHead>({ no: ({ no }) => no, states: [completionField, ...moreStates], fields });

/** The quantities of a line on the detail page of an apply. */
export const appliedQuantityFields = [
  ['申请入库数量', 'warehousingQuantity', formatReal],
  ...basicUnitFields,
] as const;

/** Whether less has been ordered than was applied for. */
export const hasRest = (apply: InboundHead, ordered: number | null) =>
  compare(ordered, apply.applyWarehousingQuantity) < 0;
