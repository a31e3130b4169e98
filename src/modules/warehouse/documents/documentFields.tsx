import { Fragment, type ReactNode } from 'react';
import type { Field } from '#/kit/detail/Field';
import { recordCard } from '#/kit/list/recordCard';
import { stateField, stateFilter } from '#/kit/status/states';
import type { DocumentTag } from '#/records/DocumentTag';
import { Tags } from '#/ui/labels/Tags';

// What the lists and detail pages of all warehouse documents share.

export const reviewFilter = { toExamineStatus: stateFilter('审核状态', 'WMS.Enums.ToExamineStatusEnum') };

/** For the `list` of an apply. It opens with the applies that are not closed. */
export const applyFilters = {
  filters: {
    completeStatus: stateFilter('完成状态', 'WMS.Enums.CompleteStatusEnum'),
    finishStatus: stateFilter('完结状态', 'WMS.Enums.FinishStatusEnum'),
  },
  startFilter: { finishStatus: 0 },
};

export const reviewField = stateField('wms', '审核状态', 'toExamineStatus');
export const completionField = stateField('wms', '完成状态', 'completeStatus');

export interface Tagged {
  tags: readonly DocumentTag[];
}

export const tagNames = ({ tags }: Tagged) => tags.map(({ tagName }) => tagName ?? '');

/** The last values of every detail page. */
export const tagsAndRemark = [
  ['标签', (document: Tagged) => <Tags tags={tagNames(document)} />],
  ['备注', 'remark'],
] as const;

/** The first values of a line on a detail page. Some kinds have the attributes of the product under `skuName`. */
export const productFields = <Key extends 'auxiliaryAttributeName' | 'skuName'>(attributes: Key) =>
  [
    ['产品编码', 'productCode'],
    ['产品名称', 'productName'],
    ['规格型号', 'specification'],
    ['辅助属性', attributes],
    ['SKU编码', 'skuCode'],
    ['辅助单位', 'auxiliaryUnitName'],
  ] as const;

/** The product fields of a line in a form. They come after the product code. */
export const productInfoFields = [
  ['产品名称', 'productName'],
  ['条形码', 'barcode'],
  ['规格型号', 'specification'],
  ['产品类别', 'productCategory'],
  ['品牌', 'brandName'],
  ['辅助属性', 'auxiliaryAttributeName'],
  ['SKU编码', 'skuCode'],
] as const;

/** The card of a document, in its list and in pickers: its number, its states, some values and its tags. */
export function warehouseCard<Row extends Tagged>(card: {
  no(row: Row): string | null;
  states: readonly (readonly [label: string, pill: (row: Row) => ReactNode])[];
  fields: readonly Field<Row>[];
}) {
  return recordCard<Row>({
    title: card.no,
    states: row => card.states.map(([label, pill]) => <Fragment key={label}>{pill(row)}</Fragment>),
    fields: card.fields,
    tags: tagNames,
  });
}
