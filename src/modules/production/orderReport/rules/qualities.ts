import { amountOf } from '#/core/format/decimal';
import type { OrderOutput, OutputSerial } from '#/modules/production/orderReport/records/orderReportForm';

export const GOOD = 0;

/** `type` is the `produceProductType` of a serial number, and the `qualifiedType` of a delivery. */
export const OUTPUT_QUALITIES = [
  { type: GOOD, label: '合格品', key: 'qualifiedQuantity' },
  { type: 1, label: '返工品', key: 'reworkQuantity' },
  { type: 2, label: '报废品', key: 'scrapQuantity' },
] as const;
export type OutputQuality = (typeof OUTPUT_QUALITIES)[number];

/** Those that were just entered, else those of the saved report. */
export const serialsOfOutput = (line: OrderOutput): readonly OutputSerial[] =>
  line.reportWorkSequenceNos ?? line.reportWorkProductSequenceNos ?? [];

/** So much of a product, of one quality, can be delivered. */
export interface Deliverable extends OrderOutput {
  qualifiedType: OutputQuality['type'];
  deliveryQuantity: number | null;
}

export const deliverablesOf = (lines: readonly OrderOutput[]): Deliverable[] =>
  lines.flatMap(line =>
    OUTPUT_QUALITIES.filter(({ key }) => amountOf(line[key]) > 0).map(({ type, key }) => ({
      ...line,
      qualifiedType: type,
      deliveryQuantity: line[key],
    })),
  );

export const deliverableKey = ({ id, productId, qualifiedType }: Deliverable) =>
  `${id ?? productId ?? ''}-${qualifiedType}`;

export const qualityLabel = ({ qualifiedType }: Deliverable) => OUTPUT_QUALITIES[qualifiedType].label;
