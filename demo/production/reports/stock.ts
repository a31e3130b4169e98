import { batchNumbersIn, dayOf, listed } from '../../warehouse/drafts';
import type { DocumentKind } from '../../warehouse/kinds';
import { placeById, places, type Warehouse } from '../../warehouse/places';
import type { Sku, Unit } from '../../warehouse/products';
import { exact } from '../../warehouse/Stock';
import { type Draft, type DraftLine, type Keys, refuse } from '../../warehouse/Store';
import { materialSent, purposeOf } from '../keys';
import { goodsWarehouse, materialWarehouse } from '../orders/orderReplies';
import type { Plant, Report } from '../Plant';
import { backFlushKind, deliveryKind } from './kinds';

/** Forms round the quantity in the basic unit to four places. */
const ROUNDING = 0.0001;

export const serialsIn = (entries: unknown): string[] => listed<any>(entries).map(entry => entry.sequenceNo);

function lineOf(sku: Sku, unit: Unit, sent: Keys, quantity: number, serials: string[]): DraftLine {
  const count = exact(quantity * unit.rate);
  if (!(Math.abs(Number(sent.basicUnitQuantity) - count) <= ROUNDING))
    refuse(`${sku.name}的基本单位数量与换算率不符`);
  return {
    sku,
    unit,
    quantity,
    count,
    from: [],
    batchNo: sku.hasBatches ? batchNumbersIn(sent.batchNo)[0] : undefined,
    produceDay: sku.shelfLife && dayOf(sent.produceDate),
    expiryDay: sku.shelfLife && dayOf(sent.expirationDate),
    serials: sku.hasSerials ? serials : [],
    kept: sent,
  };
}

function draftOf(report: Report, kind: DocumentKind, warehouse: Warehouse, lines: DraftLine[]): Draft {
  const { id, no, day, kept, order } = report;
  return { id, no, day, kind, warehouse, lines, kept, about: purposeOf(order), tagIds: [], files: [] };
}

/** Locks the goods of a report's back-flush rows, and frees those that it had locked before. */
export function lockBackFlush({ store }: Plant, report: Report, rows: Keys[]) {
  const lines = rows.map(row => {
    const material = materialSent(report.order, row, report.kind.prefix);
    if (!report.usages.some(usage => usage.material === material && material.isBackFlushed))
      refuse('倒扣料不在扣料清单中');
    const serials = serialsIn(row[`${report.kind.prefix}BackFlushMaterialSeqNos`]);
    const place = placeById(row.warehouseLocationId);
    const anywhere = material.needsNoPlace ? places.filter(one => one.warehouse === materialWarehouse) : [];
    const line = lineOf(material.sku, material.unit, row, Number(row.outBoundQuantity), serials);
    return { ...line, from: place ? [place] : anywhere };
  });
  if (lines.length > 0)
    return store.save(draftOf(report, backFlushKind, materialWarehouse, lines), report.backFlush);
  if (report.backFlush) store.remove(report.backFlush);
}

/** Puts the goods of a confirmation's delivery rows into the warehouse. */
export function deliver({ store }: Plant, report: Report, rows: Keys[]) {
  if (rows.length === 0) return;
  const lines = rows.map(row => {
    const { sku } =
      report.order.craft.outputs.find(({ sku }) => sku.id === row.skuId) ?? refuse('交货产品不属于该工单');
    const serials = serialsIn(row.reportWorkDeliverySequenceNos);
    const line = lineOf(sku, sku.basicUnit, row, Number(row.deliveryQuantity), serials);
    return { ...line, to: placeById(row.warehouseLocationId) };
  });
  const document = store.save(draftOf(report, deliveryKind, goodsWarehouse, lines));
  try {
    store.review(document);
  } catch (error) {
    store.remove(document);
    throw error;
  }
}
