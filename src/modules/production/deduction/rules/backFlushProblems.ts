import { rounded } from '#/core/format/decimal';
import type { LineProblem } from '#/kit/form/definition';
import {
  type Deduction,
  type DeductionKind,
  orderDeduction,
  processDeduction,
} from '#/modules/production/deduction/Deduction';
import type { BackFlushRow } from '#/modules/production/deduction/records/deductionLines';
import { placesOfMaterial } from '#/modules/production/shared/units';
import { hasBatches, hasSerials, hasShelfLife, stockInUnit } from '#/modules/stock';
import { batchNoOf } from './backFlushRows';
import { outboundOf, rowsByMaterial, usageFromRows } from './usage';

type Problem = LineProblem<'backFlushRows'> | undefined;
type Named = { productName?: string | null };

const nameOf = ({ productName }: Named) => productName ?? '--';
const namesOf = (lines: readonly Named[], between = ',') => lines.map(nameOf).join(between);
const serialCountOf = (kind: DeductionKind, row: BackFlushRow) => row[kind.rowSerials]?.length ?? 0;

/** Makes a message about one row. The form scrolls to that row. */
const about = ({ backFlushRows }: Deduction, row: BackFlushRow | undefined, message: string): Problem =>
  row && { message, index: backFlushRows.indexOf(row), lines: 'backFlushRows' };

function firstFault(deduction: Deduction, faultOf: (row: BackFlushRow) => string | false | undefined) {
  const row = deduction.backFlushRows.find(faultOf);
  return row && about(deduction, row, `产品 ${nameOf(row)} ${faultOf(row)}`);
}

function exceedsStock(kind: DeductionKind, row: BackFlushRow) {
  const stock = row.availableInventory ?? 0;
  return hasSerials(row)
    ? serialCountOf(kind, row) > stock
    : outboundOf(row) > stockInUnit(stock, row.conversionRate);
}

/** A material without back-flush rows is not compared. */
function disagreement(kind: DeductionKind, deduction: Deduction): Problem {
  const rowsOf = rowsByMaterial(kind, deduction);
  const wrong = deduction.materials.filter(material => {
    const rows = rowsOf(material);
    if (!rows.length) return false;
    const { usage } = usageFromRows(kind, material, rows);
    const said = material.realityMaterialQuantity ?? 0;
    return said !== usage && said !== rounded(usage, placesOfMaterial(material));
  });
  const row = wrong[0] && rowsOf(wrong[0])[0];
  return about(deduction, row, `产品 ${namesOf(wrong)} 倒扣料数量与实际用量不一致，请检查`);
}

/** Why the back-flush rows of a process report can't be saved. An unknown stock is no limit. */
export function processBackFlushProblem(deduction: Deduction): Problem {
  const kind = processDeduction;
  const emptyRow = (row: BackFlushRow) =>
    hasSerials(row)
      ? !serialCountOf(kind, row) && '请选择序列号'
      : outboundOf(row) <= 0 && '出库数量必须大于0';
  const tooMuch = (row: BackFlushRow) =>
    (row.availableInventory ?? 0) > 0 && exceedsStock(kind, row) && '出库数量不能大于可用库存';
  return firstFault(deduction, emptyRow) ?? firstFault(deduction, tooMuch) ?? disagreement(kind, deduction);
}

function missingChoice(row: BackFlushRow) {
  if (!row.warehouseLocationId) return '请选择库位';
  if (hasBatches(row) && !batchNoOf(row)) return '请选择批次';
  if (hasShelfLife(row) && !row.produceDate) return '请选择生产日期';
  if (hasShelfLife(row) && !row.expirationDate) return '请选择过期日';
  return hasSerials(row) && !serialCountOf(orderDeduction, row) && '请选择序列号';
}

/** Why the back-flush rows of a work-order report can't be saved. An unknown stock counts as 0. */
export function orderBackFlushProblem(deduction: Deduction): Problem {
  const empty = deduction.backFlushRows.filter(row => outboundOf(row) <= 0);
  const tooMuch = deduction.backFlushRows.filter(row => exceedsStock(orderDeduction, row));
  const emptyMessage =
    empty.length > 1
      ? `以下产品出库数量必须大于0：${namesOf(empty, ', ')}`
      : `产品 ${namesOf(empty)} 出库数量必须大于0`;
  return (
    about(deduction, empty[0], emptyMessage) ??
    firstFault(deduction, missingChoice) ??
    disagreement(orderDeduction, deduction) ??
    about(deduction, tooMuch[0], `倒扣料 ${namesOf(tooMuch)} 的出库数量大于可用库存，请检查`)
  );
}
