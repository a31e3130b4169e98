/*
 * Defines three pages on which the user picks several materials. Two load their rows page by page
 * from the server and share `materialPicker`, which fixes the search, the card and the way rows
 * are requested. The third searches only the lines its caller hands over, so it needs no request
 * and can filter while the user types.
 */
import type { ComponentProps } from 'react';
import type { Field } from '#/kit/detail/Field';
import { localRows } from '#/kit/list/localRows';
import { manyPicker } from '#/kit/list/PickerPage';
import { recordCard } from '#/kit/list/recordCard';
import { pagedRows } from '#/kit/list/serverRows';
import type * as pages from '#/modules/production/pages';
import { showQuantity } from '#/modules/production/shared/ProductRow';
import type { Kind } from '#/records/codec';
import type { MaterialLine } from './records/deductionLines';
import { AllHistoryMaterialListItem, ProduceWorkOrderMaterialItem } from './records/materials';
import { BOM_MATERIALS_PATH } from './requests';

// 选择物料BOM, 选择物料, 选择倒扣料

const search = { hint: '请输入产品名称或产品编码', name: 'filter' };

/**
 * `Row` is the record that the server returns and `Args` is what the opener of the page passes in.
 * `query` turns these arguments into the parameters of the request.
 */
interface MaterialPicker<Row, Args> {
  title: string;
  route: readonly ['GET' | 'POST', string];
  as: Kind<Row>;
  query(args: Args): object;
  fields: readonly Field<Row>[];
}

/**
 * Every row must have a `productName`, as it is the title of the card. The empty `filter` is
 * spread before the result of `query`, so a request carries that parameter even before anything is
 * searched for.
 */
const materialPicker = <Row extends { productName: string | null }, Args extends object>({
  title,
  route: [method, path],
  as,
  query,
  fields,
}: MaterialPicker<Row, Args>) =>
  manyPicker<Row, Args>(
    {
      title,
      search,
      load: pagedRows<Row, Args>(path, as, (args: Args) => ({ filter: '', ...query(args) }), { method }),
      Card: recordCard<Row>({ title: row => row.productName, fields }),
    },
    { countsLoaded: true },
  );

export const SelectMaterialBomPage = materialPicker<
  ProduceWorkOrderMaterialItem,
  ComponentProps<typeof pages.SelectMaterialBomPage>
>({
  title: '选择物料BOM',
  route: ['POST', BOM_MATERIALS_PATH],
  as: ProduceWorkOrderMaterialItem,
  // `current` is taken out so that it is not sent along. `isWorkOrder` stands after the spread and
  // therefore wins over a value in the arguments; `loadOrderDeduction` passes true for the same
  // flag.
  query: ({ current: _, ...process }) => ({ ...process, isWorkOrder: false }),
  fields: [
    ['产品编码', 'productCode'],
    ['规格型号', 'specification'],
    ['类别', 'productCategory'],
    ['品牌', 'brandName'],
    ['辅助属性', 'skuName'],
    ['基本单位', 'basicUnitName'],
    ['BOM编号', 'bomCode'],
    ['BOM标准用量', row => showQuantity(row.workmanshipBomBasicUnitQuantity)],
    ['BOM最大用量', row => showQuantity(row.workmanshipBomMaximumUsage)],
    ['固定损耗量', row => showQuantity(row.materialUsage)],
    ['损耗率（%）', row => showQuantity(row.lossRate)],
    ['BOM单位', 'injectionUnitName'],
  ],
});

export const SelectAllHistoryMaterialPage = materialPicker<
  AllHistoryMaterialListItem,
  ComponentProps<typeof pages.SelectAllHistoryMaterialPage>
>({
  title: '选择物料',
  route: ['GET', '/api/mes/process-report-work/all-history-material-list'],
  as: AllHistoryMaterialListItem,
  // Here too `current` stays out of the request, and the other arguments go to the server
  // unchanged.
  query: ({ current: _, ...process }) => process,
  fields: [
    ['物料编码', 'productCode'],
    ['规格型号', 'specification'],
    ['类别', 'categoryName'],
    ['品牌', 'brandName'],
    ['辅助属性', 'skuName'],
    ['基础单位', 'basicUnitName'],
    ['标准单位用量', row => showQuantity(row.injectionQuantity)],
    ['标准基本单位数量', row => showQuantity(row.basicUnitInjectionQuantity)],
    ['标准物料用量', row => showQuantity(row.standardMaterialQuantity)],
    ['实际物料用量', row => showQuantity(row.realityMaterialQuantity)],
    ['投料单位', 'injectionUnitName'],
  ],
});

/**
 * The lines to choose from. The picker does not check that they are back-flushed;
 * `backFlushSection` filters them before it opens the page.
 */
type Offered = { materials: readonly MaterialLine[] };

/**
 * The caller finds the chosen lines again by identity, so the rows must remain the objects that
 * were passed in, not copies.
 */
export const SelectBackFlushMaterialPage = manyPicker<MaterialLine, Offered>({
  title: '选择倒扣料',
  search: { ...search, live: true },
  emptyText: '无可倒冲扣料的产品',
  // The id of the line comes first; a line without one is told apart by its product.
  keyOf: ({ id, productId }) => id ?? productId ?? '',
  load: localRows(
    ({ materials }: Offered) => materials,
    ({ productCode, productName }) => [productCode, productName],
    { countsHidden: true },
  ),
  Card: recordCard<MaterialLine>({
    // The card is headed by the product code, and the name follows as the first field. In the two
    // server pickers it is the other way round.
    title: row => row.productCode,
    fields: [
      ['产品名称', 'productName'],
      ['规格型号', 'specification'],
      ['产品类别', 'productCategory'],
      ['辅助属性', 'skuName'],
      ['SKU编码', 'skuCode'],
      ['投料单位', 'injectionUnitName'],
      ['标准物料用量', 'standardMaterialQuantity'],
    ],
  }),
});
