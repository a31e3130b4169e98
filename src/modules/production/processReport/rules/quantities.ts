import { type Amount, fixed, minus, over, plus, rounded, times } from '#/core/format/decimal';
import { changedLine } from '#/kit/form/lines';
import { recountedMaterials } from '#/modules/production/deduction/rules/usage';
import type { ReportedTask } from '#/modules/production/processReport/ProcessReport';
import type { OutputLine } from '#/modules/production/processReport/records/processForm';
import { MAIN_PRODUCT } from '#/modules/production/shared/codes';
import { placesOfProduct } from '#/modules/production/shared/units';

const NO_SHARE = -1;
const YIELD_PLACES = 4;

type WithProducts = Pick<ReportedTask, 'products'>;
type WithRatio = Pick<ReportedTask, 'products' | 'conversionRatio'>;

export const mainOutputOf = ({ products }: WithProducts) =>
  products.find(line => line.outputType === MAIN_PRODUCT);

/** The decimal places of the report quantity and of the piece-rate quantity. */
export const reportPlacesOf = (report: WithProducts) => placesOfProduct(mainOutputOf(report) ?? {});

/** Such a product does not follow the report quantity. The user types any figures. */
export const hasNoShare = (line: OutputLine) =>
  line.outputRatio === NO_SHARE || line.reportWorkQuantity === NO_SHARE;

export const gradesSumOf = (line: OutputLine) =>
  plus(line.qualifiedQuantity, line.reworkQuantity, line.scrapQuantity);

export const yieldRateOf = (line: OutputLine) =>
  rounded(over(line.qualifiedQuantity, gradesSumOf(line)), YIELD_PLACES);

/** The share of a product in the report quantity. All of it counts as good. */
export function withShareOf(quantity: Amount, line: OutputLine) {
  if (line.outputRatio === NO_SHARE) return changedLine(line, { reportWorkQuantity: NO_SHARE });
  const share = rounded(times(quantity, over(line.outputRatio, 100)), placesOfProduct(line));
  const grades = { qualifiedQuantity: share, reworkQuantity: 0, scrapQuantity: 0 };
  return changedLine(line, { reportWorkQuantity: share, ...grades });
}

/** The report quantity in the piece-rate unit. */
export function pieceRateOf(report: WithRatio, quantity: Amount, ifZero = '0') {
  const pieces = times(quantity, report.conversionRatio);
  return Number(pieces) > 0 ? fixed(pieces, reportPlacesOf(report)) : ifZero;
}

export const quantityOfPieceRate = (report: WithRatio, pieces: Amount) =>
  Math.max(0, rounded(over(pieces, report.conversionRatio), reportPlacesOf(report)));

/** The values that change with the report quantity. Back-flush rows stay: the user must say which goods were taken. */
export const recounted = (report: ReportedTask) => ({
  products: report.products.map(line => withShareOf(report.reportWorkQuantity, line)),
  materials: recountedMaterials(report.materials, report.reportWorkQuantity, report.materialIssueLimit),
  pieceRateAuxiliaryUnitQuantity: pieceRateOf(report, report.reportWorkQuantity),
});

/** Proposes the good quantity: all pieces that are neither rework nor scrap. */
export function proposedForConfirming(line: OutputLine): OutputLine {
  if (line.productFeature?.isSerialNumberManagementEnabled !== false || hasNoShare(line)) return line;
  const rest = minus(line.reportWorkQuantity, plus(line.reworkQuantity, line.scrapQuantity));
  return { ...line, qualifiedQuantity: Math.max(0, Number(rest)) };
}
