import { type Amount, ceilToDecimal, over, plus, times } from '#/core/format/decimal';
import { changedLine, lineKey } from '#/kit/form/lines';
import type { Deduction, DeductionKind } from '#/modules/production/deduction/Deduction';
import type { BackFlushRow, MaterialLine } from '#/modules/production/deduction/records/deductionLines';
import { hasSerials } from '#/modules/stock';

/** With this issue limit the losses are part of the usage. With 0 and 1 they are not. */
const WITH_LOSSES = 2;

export const isBackFlushed = (material: MaterialLine) => material.isReversePunchingMaterial === true;

/** Usage is always rounded up. */
const roundedUp = (amount: Amount, { injectionUnitDecimalPlaces }: MaterialLine) =>
  Math.max(0, ceilToDecimal(amount, injectionUnitDecimalPlaces ?? 0));

/** Undefined if the issue limit has no formula. */
function computedUsage(material: MaterialLine, standard: Amount, limit: number | null | undefined) {
  if (limit === 0 || limit === 1) return roundedUp(standard, material);
  if (limit !== WITH_LOSSES) return undefined;
  const loss = times(standard, over(material.lossRate, 100));
  return roundedUp(plus(standard, loss, material.materialUsage), material);
}

/** The materials for a new report quantity. A material with serial numbers keeps its usage. */
export const recountedMaterials = (
  materials: readonly MaterialLine[],
  quantity: Amount,
  materialIssueLimit: number | null | undefined,
) =>
  materials.map(material => {
    const standard = times(quantity, material.injectionQuantity);
    const computed = hasSerials(material) ? undefined : computedUsage(material, standard, materialIssueLimit);
    const usage = computed ?? material.realityMaterialQuantity ?? 0;
    return changedLine(material, {
      standardMaterialQuantity: roundedUp(standard, material),
      realityMaterialQuantity: usage,
      cacheRealityMaterialQuantity: usage,
    });
  });

/** A serial number stands for one basic unit. */
export const usageOfSerials = (material: MaterialLine, count: number) =>
  roundedUp(over(count, material.conversionRate || 1), material);

export const outboundOf = (row: BackFlushRow) => row.outboundQuantity ?? row.outBoundQuantity ?? 0;

export const rowsOfSku = (rows: readonly BackFlushRow[], skuId: string | null | undefined) =>
  rows.filter(row => row.skuId === skuId);

/** The usage and the serial numbers of a material, taken from its back-flush rows. */
export function usageFromRows(kind: DeductionKind, material: MaterialLine, rows: readonly BackFlushRow[]) {
  const all = rows.flatMap(row => row[kind.rowSerials] ?? []).filter(serial => serial.sequenceNo);
  const serials = [...new Map(all.map(serial => [serial.sequenceNo, serial])).values()];
  const usage = hasSerials(material)
    ? usageOfSerials(material, serials.length)
    : Number(plus(...rows.map(outboundOf)));
  return { usage, serials };
}

/** The materials of these SKUs get their usage from their back-flush rows. */
export const withUsageOfRows = (
  kind: DeductionKind,
  { materials, backFlushRows }: Deduction,
  skuIds: readonly (string | null)[],
) =>
  materials.map(material => {
    if (!material.skuId || !skuIds.includes(material.skuId)) return material;
    const { usage, serials } = usageFromRows(kind, material, rowsOfSku(backFlushRows, material.skuId));
    return changedLine(material, { realityMaterialQuantity: usage, [kind.materialSerials]: serials });
  });

/**
 * For the `follow` of a form. Updates the usage when a back-flush row gets another quantity or is deleted.
 * A new place, batch or remark does not update it, because the row's quantity may be out of date.
 */
export function followBackFlushRows(kind: DeductionKind, now: Deduction, before: Deduction) {
  // If both lists have changed, another task or order was chosen.
  if (now.backFlushRows === before.backFlushRows || now.materials !== before.materials) return {};
  const taken = (row: BackFlushRow) =>
    JSON.stringify([outboundOf(row), row[kind.rowSerials]?.map(serial => serial.sequenceNo) ?? []]);
  const takenByLine = ({ backFlushRows }: Deduction) =>
    new Map(backFlushRows.map(row => [lineKey(row), taken(row)]));
  const [takenNow, takenBefore] = [takenByLine(now), takenByLine(before)];
  // After the last row of a material was deleted, its usage is 0. A row that replaces it must set the usage again.
  const setsUsage = ({ skuId }: BackFlushRow) =>
    kind.newRowsSetUsage || now.materials.some(one => one.skuId === skuId && !one.realityMaterialQuantity);
  const changed = [
    ...before.backFlushRows.filter(row => takenNow.get(lineKey(row)) !== taken(row)),
    ...now.backFlushRows.filter(row => !takenBefore.has(lineKey(row)) && setsUsage(row)),
  ];
  const skuIds = changed.map(row => row.skuId);
  return skuIds.length ? { materials: withUsageOfRows(kind, now, skuIds) } : {};
}

/** The two lists of a saved report, ready for a form. */
export const savedDeduction = (
  materials: readonly MaterialLine[] = [],
  backFlushRows: readonly BackFlushRow[] = [],
): Deduction => ({
  materials: materials.map(one => ({ ...one, cacheRealityMaterialQuantity: one.realityMaterialQuantity })),
  backFlushRows,
});
