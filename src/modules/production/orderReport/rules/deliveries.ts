import { amountOf, plus } from '#/core/format/decimal';
import { formatReal } from '#/core/format/formats';
import type { LineProblem } from '#/kit/form/definition';
import { changedLine } from '#/kit/form/lines';
import type { OrderOutput, OutputSerial } from '#/modules/production/orderReport/records/orderReportForm';
import { basicQuantity, expiryDate, hasBatches, hasSerials } from '#/modules/stock';
import { type Deliverable, OUTPUT_QUALITIES, serialsOfOutput } from './qualities';

/** Goods of one product and one quality that go to one place of the warehouse. */
export interface DeliveryLine extends Deliverable {
  basicUnitQuantity: number;
  warehouseLocationId: string | null;
  warehouseLocationName: string | null;
  expirationDate: string;
  qualityGuaranteePeriod: string;
  qualityGuaranteePeriodUnit: string | null;
  reportWorkDeliverySequenceNos: readonly OutputSerial[];
  remark: string | null;
}

type Place = Partial<Pick<DeliveryLine, 'warehouseLocationId' | 'warehouseLocationName'>>;
type Goods = Pick<Deliverable, 'skuId' | 'qualifiedType'>;

const TIME_UNITS: Record<number, string> = { 1: '天', 2: '月', 3: '年' };

const fourDigits = () => 1000 + Math.floor(Math.random() * 9000);

export function newDelivery(goods: Deliverable, place?: Place): DeliveryLine {
  const shelfLife = goods.productFeature?.productShelfLife;
  const hasPlace = place?.warehouseLocationId != null;
  return {
    ...goods,
    ...delivering(goods, goods.deliveryQuantity),
    warehouseLocationId: place?.warehouseLocationId ?? null,
    warehouseLocationName: hasPlace ? (place.warehouseLocationName ?? null) : '',
    batchNo: goods.batchNo && hasBatches(goods) ? goods.batchNo + fourDigits() : '',
    produceDate: goods.produceDate ?? '',
    expirationDate: expiryOf(goods) ?? '',
    qualityGuaranteePeriod: String(shelfLife?.shelfLifePeriod ?? ''),
    qualityGuaranteePeriodUnit: TIME_UNITS[shelfLife?.timeUnit ?? 0] ?? null,
    reportWorkDeliverySequenceNos: [],
    remark: null,
  };
}

/** Here every method but 1 counts from the next day, and a missing unit means days. */
function expiryOf({ produceDate, productFeature }: OrderOutput) {
  const rule = productFeature?.productShelfLife;
  if (rule?.expirationCalculationMethod == null) return null;
  const expirationCalculationMethod = rule.expirationCalculationMethod === 1 ? 1 : 2;
  return expiryDate(produceDate, { ...rule, timeUnit: rule.timeUnit ?? 1, expirationCalculationMethod });
}

export const delivering = ({ conversionRate }: OrderOutput, quantity: number | null) => ({
  deliveryQuantity: quantity,
  basicUnitQuantity: basicQuantity(quantity, conversionRate || 1),
});

export const deliveringSerials = (line: OrderOutput, serials: readonly OutputSerial[]) => ({
  ...delivering(line, serials.length),
  reportWorkDeliverySequenceNos: serials,
});

/** The serial numbers that were made of this SKU and this quality. */
export const deliverableSerials = (outputs: readonly OrderOutput[], { skuId, qualifiedType }: Goods) =>
  outputs
    .filter(line => line.skuId === skuId)
    .flatMap(serialsOfOutput)
    .filter(serial => serial.produceProductType === qualifiedType && serial.sequenceNo);

/** Several lines can have the same SKU. */
function madeOf(outputs: readonly OrderOutput[], { skuId, qualifiedType }: Goods) {
  const { key } = OUTPUT_QUALITIES[qualifiedType];
  return amountOf(plus(...outputs.filter(line => line.skuId === skuId).map(line => line[key])));
}

const deliveriesOf = (lines: readonly DeliveryLine[], { skuId, qualifiedType }: Goods) =>
  lines.filter(line => line.skuId === skuId && line.qualifiedType === qualifiedType);

/**
 * When the quantity of a product changes, its delivery changes too, unless the user has split it over several
 * lines. Serial numbers that the product no longer has are removed from the delivery.
 */
export const followingOutputs = (
  lines: readonly DeliveryLine[],
  outputs: readonly OrderOutput[],
  before: readonly OrderOutput[],
) =>
  lines.map(line => {
    if (hasSerials(line)) {
      const made = new Set(deliverableSerials(outputs, line).map(serial => serial.sequenceNo));
      const kept = line.reportWorkDeliverySequenceNos.filter(serial => made.has(serial.sequenceNo));
      return changedLine<DeliveryLine>(line, deliveringSerials(line, kept));
    }
    const quantity = madeOf(outputs, line);
    const follows = quantity !== madeOf(before, line) && deliveriesOf(lines, line).length === 1;
    return follows ? changedLine<DeliveryLine>(line, delivering(line, quantity)) : line;
  });

function missingOf(line: DeliveryLine) {
  if (!line.warehouseLocationId) return '请选择库位';
  if (hasBatches(line) && !line.batchNo) return '请输入批次';
  if (hasSerials(line) && !line.reportWorkDeliverySequenceNos.length) return '请选择序列号';
  if (amountOf(line.deliveryQuantity) <= 0) return '请输入入库数量';
}

/**
 * Once there is a delivery, everything that was made must be delivered, also rework and scrap. Goods with serial
 * numbers always need a delivery. The form proposes none for them, so users easily forget it.
 */
export function deliveryProblem(
  lines: readonly DeliveryLine[],
  outputs: readonly OrderOutput[],
): string | LineProblem<'reportWorkDeliveryDetails'> | undefined {
  const checked = lines.length ? outputs : outputs.filter(hasSerials);
  for (const [index, line] of lines.entries()) {
    const missing = missingOf(line);
    if (missing)
      return {
        message: `产品 ${line.productName ?? ''} ${missing}`,
        index,
        lines: 'reportWorkDeliveryDetails',
      };
  }
  for (const { skuId, productName } of checked)
    for (const { type: qualifiedType, label } of OUTPUT_QUALITIES) {
      const own = deliveriesOf(lines, { skuId, qualifiedType });
      const delivered = amountOf(plus(...own.map(line => line.deliveryQuantity)));
      const made = madeOf(outputs, { skuId, qualifiedType });
      if (delivered !== made)
        return `产品 ${productName ?? ''} 的${label}交货数量(${formatReal(delivered)})与报工数量(${formatReal(made)})不匹配`;
    }
}
