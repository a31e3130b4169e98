import type { MaterialLine } from '#/modules/production/deduction/records/deductionLines';
import type { ProduceWorkOrderMaterialItem } from '#/modules/production/deduction/records/materials';
import { placesOfMaterial } from '#/modules/production/shared/units';

type Text = string | null | undefined;

export interface ReportedOrder {
  productionWorkOrderId?: Text;
  productionWorkOrderNo?: Text;
  producePlanId?: Text;
  producePlanNo?: Text;
}

export interface MainProduct {
  reportWorkQuantity?: number | null;
  orderId?: Text;
  orderNo?: Text;
  producePlanProductId?: Text;
}

/** Each material line repeats these values of its report. */
export const reportKeysOfLine = (order: ReportedOrder, main: MainProduct | undefined) => ({
  productionWorkOrderId: order.productionWorkOrderId ?? null,
  productionWorkOrderNo: order.productionWorkOrderNo ?? null,
  producePlanId: order.producePlanId ?? null,
  producePlanNo: order.producePlanNo ?? null,
  orderId: main?.orderId ?? null,
  orderNo: main?.orderNo ?? null,
  producePlanProductId: main?.producePlanProductId ?? null,
});

/** Makes a line from an entry of the bill of materials. It has no usage yet. */
export const lineOfBomMaterial = (item: ProduceWorkOrderMaterialItem): MaterialLine => ({
  ...item,
  injectionUnitDecimalPlaces: placesOfMaterial(item),
  basicUnitDecimalPlaces: item.basicUnitDecimalPlaces ?? 0,
  workmanshipProcessMaterialId: item.id,
  basicUnitInjectionQuantity: item.basicUnitQuantity,
  processReportWorkMaterialSequenceNos: [],
  workOrderReportWorkMaterialSequenceNos: [],
  realityMaterialQuantity: 0,
});
