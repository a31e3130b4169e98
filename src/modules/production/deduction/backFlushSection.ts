/*
 * Describes the form section for materials that are taken from stock by back-flushing: which rows
 * it shows, which fields each row has and how new rows are added. `add` offers the back-flushed
 * materials in a picker and turns the chosen ones into rows through `loadBackFlushRows`. `rowsFor`
 * combines the shared stock fields with a quantity and a remark, and lets the rows see each other
 * so that serial numbers are not used twice. `DeductionKind` supplies the property names in which
 * the two kinds of report differ.
 */
import type { Field } from '#/kit/detail/Field';
import type { FormField } from '#/kit/form/fields';
import { lineKey } from '#/kit/form/lines';
import type { LineSection } from '#/kit/form/sections';
import { busyHere } from '#/kit/load/busyHere';
import { SelectBackFlushMaterialPage } from '#/modules/production/pages';
import { placesOfMaterial } from '#/modules/production/shared/units';
import { hasSerials, stockRows } from '#/modules/stock';
import { push } from '#/stack';
import type { DeductionKind, DeductionValues } from './Deduction';
import { loadBackFlushRows } from './loadDeduction';
import type { BackFlushRow } from './records/deductionLines';
import { backFlushMapping, batchNoOf, quantitiesOf } from './rules/backFlushRows';
import { isBackFlushed } from './rules/usage';

const info: readonly Field<BackFlushRow>[] = [
  ['产品编码', 'productCode'],
  ['产品名称', 'productName'],
  ['条形码', 'barcode'],
  ['规格型号', 'specification'],
  ['产品类别', row => row.productCategory ?? row.categoryName],
  ['品牌', 'brandName'],
  ['辅助属性', 'skuName'],
  ['SKU编码', 'skuCode'],
  ['是否赠品/备品', row => (row.isGift ? '是' : '否')],
  [
    '可用库存',
    row => (row.availableInventory == null ? null : `${row.availableInventory} ${row.basicUnitName ?? ''}`),
  ],
  ['保质期', 'qualityGuaranteePeriod'],
  ['保质期单位', 'qualityGuaranteePeriodUnit'],
  ['辅助单位数量', 'auxiliaryUnitQuantity'],
  ['辅助单位', 'auxiliaryUnitName'],
  ['基本单位数量', 'basicUnitQuantity'],
  ['基本单位', 'basicUnitName'],
  ['换算率', 'conversionRate'],
];

const quantityRow: FormField<BackFlushRow> = {
  kind: 'quantity',
  label: '出库数量',
  key: 'outBoundQuantity',
  hint: '请输入',
  hasStar: true,
  // Rows with serial numbers have no quantity field.
  isFor: row => !hasSerials(row),
  places: placesOfMaterial,
  unit: row => row.injectionUnitName,
  // A cleared field counts as 0, so the quantities that depend on it are recalculated instead of
  // keeping their old values.
  follow: (row, quantity) => quantitiesOf(row, quantity ?? 0),
};

function rowsFor(
  kind: DeductionKind,
  { backFlushingWarehouseId, reportId }: DeductionValues,
  allRows: () => readonly BackFlushRow[],
): FormField<BackFlushRow>[] {
  // Collects the serial numbers held by the other rows of the same SKU. If one row holds S1 and
  // S2, a second row of that SKU gets both as occupied, while the first row does not see its own
  // as taken. `allRows` is called at the time of the question, not when the fields are built.
  const serialsOfOthers = (row: BackFlushRow) =>
    allRows()
      .filter(other => other.skuId === row.skuId && lineKey(other) !== lineKey(row))
      .flatMap(other => other[kind.rowSerials] ?? [])
      .flatMap(({ sequenceNo }) => sequenceNo ?? []);
  const { place, batch, produceDate, expirationDate, serials } = stockRows(backFlushMapping(kind), {
    warehouseId: backFlushingWarehouseId ?? '',
    orderId: reportId,
    hidesNewLineId: true,
    needsPlace: row => !!row.productFeature?.isWarehouseArea,
    datesQuery: row => ({
      batchNo: batchNoOf(row),
      saleOutboundOrderProductId: row.id,
      conversionRate: row.conversionRate,
      auxiliaryUnitName: row.auxiliaryUnitName,
    }),
    serialsQuery: row => ({ batchNos: [batchNoOf(row)] }),
    serialRules: row => ({ occupiedSequenceNos: new Set(serialsOfOthers(row)) }),
  });
  // Each form checks these rows itself, in its own order.
  const choices = [place, batch, produceDate, expirationDate, serials];
  // The spread comes first so that `must` is really removed from the stock fields, while their
  // star stays visible.
  return [
    quantityRow,
    ...choices.map(row => ({ ...row, must: undefined, hasStar: true })),
    { kind: 'text', label: '备注', key: 'remark', hint: '请输入', limit: 500 },
  ];
}

/** The section 倒扣料 of a report form. */
export const backFlushSection = (kind: DeductionKind) =>
  ({
    title: '倒扣料',
    // Depends on the materials and not on the rows, so the section is there to add the first row
    // and disappears when no material is back-flushed.
    isShown: ({ materials }: DeductionValues) => materials.some(isBackFlushed),
    lines: 'backFlushRows',
    info,
    fields: (values, allRows) => rowsFor(kind, values, allRows),
    addText: '选择倒扣料',
    emptyText: '暂无数据',
    async add(values) {
      const materials = values.materials.filter(isBackFlushed);
      const chosen = await push(SelectBackFlushMaterialPage, { materials });
      // Leaving the picker or choosing nothing ends here, before any request.
      if (!chosen?.length) return undefined;
      // Keeps the order of the materials whatever the order of choosing: from A, B, C, choosing C
      // and then A gives A, C. `includes` compares by identity, so the picker has to return the
      // very objects it was offered.
      const inOrder = materials.filter(material => chosen.includes(material));
      return busyHere(loadBackFlushRows(kind, inOrder, values));
    },
  }) satisfies LineSection<DeductionValues, 'backFlushRows', BackFlushRow> & Record<string, unknown>;
