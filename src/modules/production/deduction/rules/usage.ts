import { type Amount, ceilToDecimal, over, plus, times } from '#/core/format/decimal';
import { changedLine, lineKey } from '#/kit/form/lines';
import type { Deduction, DeductionKind } from '#/modules/production/deduction/Deduction';
import type { BackFlushRow, MaterialLine } from '#/modules/production/deduction/records/deductionLines';
import { placesOfMaterial } from '#/modules/production/shared/units';
import { hasSerials } from '#/modules/stock';

/** With this issue limit the losses are part of the usage. With 0 and 1 they are not. */
const WITH_LOSSES = 2;

export const isBackFlushed = (material: MaterialLine) => material.isReversePunchingMaterial === true;

/** Usage is always rounded up. */
const roundedUp = (amount: Amount, material: MaterialLine) =>
  Math.max(0, ceilToDecimal(amount, placesOfMaterial(material)));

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

/**
 * The materials whose usage a back-flush row can change. The row counts for the first of them.
 * If a SKU stands on several lines of the bill, the row belongs to the line that it names. If it names none, it
 * counts for the first back-flushed line, and the others get nothing from it.
 */
function materialsOfRow(kind: DeductionKind, materials: readonly MaterialLine[], row: BackFlushRow) {
  const lines = materials.filter(line => line.skuId === row.skuId);
  if (lines.length < 2) return lines;
  const backFlushed = lines.filter(isBackFlushed);
  // Without a relation id, a new row still has the id of its line.
  const named = row[kind.relationId] ?? row.id;
  // A saved line may name its place in the bill only with `workmanshipProcessMaterialId`.
  const own = backFlushed.find(
    line => named && [line[kind.relationId], line.workmanshipProcessMaterialId, line.id].includes(named),
  );
  return own ? [own] : backFlushed;
}

/** Finds the back-flush rows that count for a material. */
export function rowsByMaterial(kind: DeductionKind, { materials, backFlushRows }: Deduction) {
  const counted = new Map(backFlushRows.map(row => [row, materialsOfRow(kind, materials, row)[0]]));
  return (material: MaterialLine) => backFlushRows.filter(row => counted.get(row) === material);
}

/** The usage and the serial numbers of a material, taken from its back-flush rows. */
export function usageFromRows(kind: DeductionKind, material: MaterialLine, rows: readonly BackFlushRow[]) {
  const all = rows.flatMap(row => row[kind.rowSerials] ?? []).filter(serial => serial.sequenceNo);
  const serials = [...new Map(all.map(serial => [serial.sequenceNo, serial])).values()];
  const usage = hasSerials(material)
    ? usageOfSerials(material, serials.length)
    : Number(plus(...rows.map(outboundOf)));
  return { usage, serials };
}

/** The materials of the changed rows get their usage from all their back-flush rows. */
export function withUsageOfRows(
  kind: DeductionKind,
  deduction: Deduction,
  changedRows: readonly BackFlushRow[],
) {
  const { materials } = deduction;
  const changed = new Set(changedRows.flatMap(row => materialsOfRow(kind, materials, row)));
  const rowsOf = rowsByMaterial(kind, deduction);
  return materials.map(material => {
    if (!material.skuId || !changed.has(material)) return material;
    const { usage, serials } = usageFromRows(kind, material, rowsOf(material));
    return changedLine(material, { realityMaterialQuantity: usage, [kind.materialSerials]: serials });
  });
}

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
  const setsUsage = (row: BackFlushRow) =>
    kind.newRowsSetUsage || !materialsOfRow(kind, now.materials, row)[0]?.realityMaterialQuantity;
  const changed = [
    ...before.backFlushRows.filter(row => takenNow.get(lineKey(row)) !== taken(row)),
    ...now.backFlushRows.filter(row => !takenBefore.has(lineKey(row)) && setsUsage(row)),
  ];
  return changed.length ? { materials: withUsageOfRows(kind, now, changed) } : {};
}

/**
 * The two lists of a saved report, ready for a form.
 * If a SKU stands on several lines of the bill, older versions have saved the sum of its rows on each line. So there
 * the usage is taken from the rows again. Otherwise the report could not be saved.
 */
export function savedDeduction(
  kind: DeductionKind,
  materials: readonly MaterialLine[] = [],
  backFlushRows: readonly BackFlushRow[] = [],
): Deduction {
  const onSeveralLines = ({ skuId }: BackFlushRow) =>
    materials.filter(line => line.skuId === skuId).length > 1;
  const counted = withUsageOfRows(kind, { materials, backFlushRows }, backFlushRows.filter(onSeveralLines));
  return {
    materials: counted.map(one => ({ ...one, cacheRealityMaterialQuantity: one.realityMaterialQuantity })),
    backFlushRows,
  };
}
