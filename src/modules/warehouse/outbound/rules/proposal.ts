import { basicQuantity, batchEntry, hasSerials } from '#/modules/stock';
import type { OutboundLineCore } from '#/modules/warehouse/outbound/records/lines';
import type { ProposedStock } from '#/modules/warehouse/outbound/records/proposal';
import { type LineOrigin, newOutboundLine, type OutboundLine } from './outboundLine';

// An organisation can let the server propose from which places and batches a new order takes its goods.

/** The server's answer names each line by its position in this request. */
export const proposalRequest = (lines: readonly OutboundLineCore[], warehouseId: string) => ({
  warehouseId,
  items: lines.map((line, index) => ({
    number: index + 1,
    skuId: line.skuId,
    auxiliaryUnitId: line.auxiliaryUnitId,
    outboundQuantity: line.waitOrderQuantity,
    conversionRate: line.conversionRate,
    basicUnitId: line.basicUnitId,
    basicUnitQuantity: basicQuantity(line.waitOrderQuantity, line.conversionRate),
  })),
});

/** One line for each proposed stock, then the lines for which the server has found none. */
export function proposedLines(
  asked: readonly OutboundLineCore[],
  proposals: readonly ProposedStock[],
  origin: LineOrigin,
): OutboundLine[] {
  const found = proposals.flatMap(proposal => {
    const line = asked[Number(proposal.number) - 1];
    return line && line.skuId === proposal.skuId ? [{ line, proposal }] : [];
  });
  const served = new Set(found.map(({ line }) => line));
  return [
    ...found.map(({ line, proposal }) => lineOfProposal(line, proposal, origin)),
    ...asked.filter(line => !served.has(line)).map(line => newOutboundLine(line, origin)),
  ];
}

function lineOfProposal(applied: OutboundLineCore, stock: ProposedStock, origin: LineOrigin): OutboundLine {
  const { outboundQuantity, warehouseLocationId: id, warehouseLocationName, batchNo } = stock;
  if (typeof outboundQuantity !== 'number') throw new Error('Missing allocation quantity');
  const conversionRate = stock.conversionRate ?? applied.conversionRate;
  const line = newOutboundLine({ ...applied, conversionRate }, origin, outboundQuantity);
  return {
    ...line,
    auxiliaryUnitId: stock.auxiliaryUnitId ?? line.auxiliaryUnitId,
    basicUnitId: stock.basicUnitId ?? line.basicUnitId,
    basicUnitQuantity: hasSerials(line) ? 0 : (stock.basicUnitQuantity ?? line.basicUnitQuantity),
    warehouseId: stock.warehouseId ?? line.warehouseId,
    warehouseAreaId: stock.warehouseAreaId,
    warehouseAreaName: stock.warehouseAreaName,
    warehouseLocations: id === null ? [] : [{ id, warehouseLocationName }],
    batchNo: batchNo ? [batchEntry({ id: stock.stockId ?? '', no: batchNo })] : [],
    produceDate: dayOf(stock.produceDate),
    expirationDate: dayOf(stock.expirationDate),
    qualityGuaranteePeriod: stock.qualityGuaranteePeriod,
    qualityGuaranteePeriodUnit: stock.qualityGuaranteePeriodUnit,
    availableStockCount: stock.availableStockCount ?? line.availableStockCount,
  };
}

/** The day as the server wrote it, whatever the zone of the phone. */
const dayOf = (date: string | null) => /^\d{4}-\d\d-\d\d/.exec(date ?? '')?.[0] ?? null;
