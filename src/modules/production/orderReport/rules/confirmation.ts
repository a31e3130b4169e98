import { amountOf } from '#/core/format/decimal';
import { only, words } from '#/core/words';
import type { OrderOutput, OrderReportHead } from '#/modules/production/orderReport/records/orderReportForm';
import { hasSerials } from '#/modules/stock';
import type { DeliveryLine } from './deliveries';
import { inReportOrder } from './outputs';
import { OUTPUT_QUALITIES, serialsOfOutput } from './qualities';

/** A report while it is confirmed. */
export interface OrderConfirmation extends OrderReportHead {
  reportWorkDeliveryDetails: readonly DeliveryLine[];
  /** The serial numbers that the server rejected last. Sending fills it, and the pickers read it when they open. */
  rejectedSerials: Set<string>;
}

/** This `deliveryMethod` delivers the goods when the report is confirmed. */
const AT_CONFIRMATION = 1;

export const deliversAtConfirmation = ({ deliveryMethod }: OrderReportHead) =>
  deliveryMethod === AT_CONFIRMATION;

/** All pieces begin as good ones. Those with serial numbers count only when their numbers are entered. */
export const outputsToConfirm = (lines: readonly OrderOutput[]): OrderOutput[] =>
  inReportOrder(lines).map(line => ({
    ...line,
    qualifiedQuantity: hasSerials(line) ? 0 : line.reportWorkQuantity,
  }));

/** True if pieces were reported, but none is sorted. A by-product can have no pieces at all. */
export const isUnsortedOutput = (line: OrderOutput) =>
  amountOf(line.reportWorkQuantity) > 0 && OUTPUT_QUALITIES.every(({ key }) => !line[key]);

export function orderConfirmationBody(report: OrderConfirmation) {
  const deliveries = report.reportWorkDeliveryDetails.map((line, index) => sentDelivery(line, index, report));
  return {
    id: report.id,
    isConfirmReportWork: true,
    reportWorkProducts: report.workOrderReportWorkProducts.map(line => ({
      ...only(line, words('productName productId skuId outputType')),
      ...Object.fromEntries(OUTPUT_QUALITIES.map(({ key }) => [key, line[key] ?? 0])),
      productKeyId: line.id,
      reportWorkSequenceNos: serialsOfOutput(line),
    })),
    ...(deliveries.length > 0 && { reportWorkDeliveryDetails: deliveries }),
  };
}

const sentDelivery = (line: DeliveryLine, index: number, report: OrderReportHead) => ({
  ...only(line, [
    ...words('productId productCode skuId skuCode skuName qualifiedType basicUnitId basicUnitName'),
    ...words('warehouseLocationId warehouseLocationName batchNo produceDate expirationDate remark'),
    ...words('qualityGuaranteePeriodUnit qualityGuaranteePeriod deliveryQuantity basicUnitQuantity'),
    'reportWorkDeliverySequenceNos',
  ]),
  ...only(report, words('projectNo orderNo')),
  sort: index + 1,
  workOrderReportWorkId: report.id,
  workOrderReportWorkProductId: line.id,
  workOrderReportWorkProductSort: line.index ?? line.sort ?? 0,
  auxiliaryUnitId: line.basicUnitId,
  auxiliaryUnitName: line.basicUnitName,
  auxiliaryUnitQuantity: line.basicUnitQuantity,
  conversionRate: line.conversionRate || 1,
  deliveryVolume: line.deliveryVolume ?? 0,
  deliveryWeight: line.deliveryWeight ?? 0,
  deliveryMonetaryCost: line.deliveryMonetaryCost ?? 0,
});
