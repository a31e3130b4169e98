/*
 * Builds the materials and back-flush rows that a report starts with. For a work-order report the
 * steps depend on each other: the bill's lines are loaded, their usage is counted from the
 * reported quantity, rows are made from those counted lines, and the rows' usage is then carried
 * back into the materials. Adding rows by hand in `backFlushSection` uses only the step that makes
 * rows.
 */
import {
  type Deduction,
  type DeductionHead,
  type DeductionKind,
  NO_DEDUCTION,
  orderDeduction,
} from './Deduction';
import type { MaterialLine } from './records/deductionLines';
import { loadBomMaterials, loadProposedPlaces } from './requests';
import { newBackFlushRow } from './rules/backFlushRows';
import {
  lineOfBomMaterial,
  type MainProduct,
  type ReportedOrder,
  reportKeysOfLine,
} from './rules/materialLines';
import { isBackFlushed, recountedMaterials, withUsageOfRows } from './rules/usage';

/** One new row for each of the materials that is back-flushed, at the place that the warehouse proposes. */
export async function loadBackFlushRows(
  kind: DeductionKind,
  materials: readonly MaterialLine[],
  head: DeductionHead,
  signal?: AbortSignal,
) {
  const backFlushed = materials.filter(isBackFlushed);
  // A material without a SKU is left out of the question but still gets its row below.
  const skuIds = backFlushed.flatMap(({ skuId }) => skuId ?? []);
  const warehouseId = head.backFlushingWarehouseId;
  // Without a warehouse or any SKU no request is made, and the rows are built from an empty list
  // of places.
  const places = warehouseId && skuIds.length ? await loadProposedPlaces(warehouseId, skuIds, signal) : [];
  return backFlushed.map(material => newBackFlushRow(kind, material, head, places));
}

/** What a new work-order report deducts for its main product. It fails if the materials can't be loaded. */
export async function loadOrderDeduction(
  head: DeductionHead & ReportedOrder,
  main: MainProduct | undefined,
  signal?: AbortSignal,
): Promise<Deduction> {
  // Without a main product there is nothing to count for, so no request goes out.
  if (!main) return NO_DEDUCTION;
  const items = await loadBomMaterials(head, { isWorkOrder: true }, signal);
  const lines = items.map(item => ({
    ...lineOfBomMaterial(item),
    ...reportKeysOfLine(head, main),
    workOrderReportWorkMaterialRelationId: item.id,
    processManageNumber: item.number,
  }));
  const materials = recountedMaterials(lines, main.reportWorkQuantity, head.materialIssueLimit);
  const backFlushRows = await loadBackFlushRows(orderDeduction, materials, head, signal);
  const deduction = { materials, backFlushRows };
  return { materials: withUsageOfRows(orderDeduction, deduction, backFlushRows), backFlushRows };
}
