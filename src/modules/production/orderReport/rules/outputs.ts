import { formatDate } from '#/core/format/dates';
import { type Amount, amountOf, fixed, over, plus, rounded, times } from '#/core/format/decimal';
import { changedLine } from '#/kit/form/lines';
import type { UnitEnableUnitsResponseModel } from '#/modules/production/deduction/records/UnitEnableUnitsResponseModel';
import { OrderOutput } from '#/modules/production/orderReport/records/orderReportForm';
import type { ReworkOrderProduct, WorkOrderProductLine } from '#/modules/production/orders/records/orders';
import { MAIN_PRODUCT } from '#/modules/production/shared/codes';
import { placesOfProduct, unitOfReport } from '#/modules/production/shared/units';

/** The ratio of a product whose quantity does not follow the main product. */
const NO_RATIO = -1;
const CAPACITY_PLACES = 2;
/** By `workingHoursUnit`. All other values mean hours. */
const UNITS_PER_HOUR: Record<number, number> = { 1: 60, 2: 3600 };

export const isMainOutput = ({ outputType }: OrderOutput) => outputType === MAIN_PRODUCT;

/** True if the user enters the quantity of this product. Other products follow the main product. */
export const isEnteredOutput = (line: OrderOutput) =>
  isMainOutput(line) || (line.outputRatio ?? NO_RATIO) === NO_RATIO;

export const produceTime = (day: string | Date) => formatDate(day, 'yyyy-MM-ddTHH:mm:ss') ?? null;

/** Sorts the lines. The quantity -1 means "no limit", and is reported as 0. */
export const inReportOrder = (lines: readonly OrderOutput[]) =>
  lines
    .map(line => (amountOf(line.reportWorkQuantity) < 0 ? { ...line, reportWorkQuantity: 0 } : line))
    .sort((one, other) => (one.index ?? 0) - (other.index ?? 0));

/** A new report proposes the whole planned quantity. */
export function outputOfOrderLine(
  planned: WorkOrderProductLine | ReworkOrderProduct,
  units: readonly UnitEnableUnitsResponseModel[],
  now: Date,
): OrderOutput {
  return OrderOutput.fromJson({
    ...planned,
    index: planned.sort,
    producePlanProductId: planned.productionPlanProductId,
    orderId: planned.saleOrderId,
    orderNo: planned.saleOrderNo,
    jointNo: planned.jointProductionNo,
    ...unitOfReport(planned, units),
    conversionRate: 1,
    outputType: planned.producedProductType,
    outputTypeText: planned.producedProductTypeText,
    outputRatio: planned.proportionOfOutput,
    costSharingRatio: planned.sharingRatio,
    reportWorkQuantity: planned.productionQuantity,
    produceDate: produceTime(now),
  });
}

/** The products that have a ratio get their share of the main product's quantity. */
export const followingMainOutput = (lines: readonly OrderOutput[], quantity: Amount) =>
  lines.map(line => {
    if (line.outputType === null || isEnteredOutput(line)) return line;
    const share = over(times(quantity, line.outputRatio), 100);
    return changedLine(line, { reportWorkQuantity: rounded(share, placesOfProduct(line)) });
  });

/** A sum has the decimal places of the main product. Without a main product it is not rounded. */
function sumOf(counted: readonly OrderOutput[], all: readonly OrderOutput[]) {
  const main = all.find(isMainOutput);
  const places = main ? placesOfProduct(main) : Math.max(0, ...all.map(placesOfProduct));
  return fixed(plus(...counted.map(line => line.reportWorkQuantity)), places);
}

/** The server takes it as a text. */
export const reportedTotal = (lines: readonly OrderOutput[]) => sumOf(lines, lines);

/** What is compared with the order's quantity. Products without a ratio don't count. */
export const totalOfPlanned = (lines: readonly OrderOutput[]) =>
  Number(
    sumOf(
      lines.filter(line => line.outputRatio !== NO_RATIO),
      lines,
    ),
  );

const ratio = (one: Amount, other: Amount) =>
  amountOf(one) > 0 && amountOf(other) > 0 ? rounded(over(one, other), CAPACITY_PLACES) : 0;

/** How fast the main product was made, and how that compares with its standard. */
export function capacityFigures(line: OrderOutput, hours: number | null) {
  const hasStandard = amountOf(line.standCapacityQualify) > 0;
  const perHour = (hasStandard && UNITS_PER_HOUR[line.workingHoursUnit ?? 0]) || 1;
  const actualWorkingHours = rounded(times(hours, perHour), CAPACITY_PLACES);
  const actualCapacity = ratio(line.reportWorkQuantity, actualWorkingHours);
  const standCapacity = ratio(line.standCapacityQualify, line.standCapacityHours);
  const engineeringProductivity = ratio(actualCapacity, standCapacity);
  return { actualWorkingHours, actualCapacity, standCapacity, engineeringProductivity };
}
