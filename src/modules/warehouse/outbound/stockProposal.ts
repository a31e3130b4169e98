import { XHttp } from '#/core/XHttp';
import type { OutboundLineCore } from '#/modules/warehouse/records/outboundLines';
import { ProposedStockGroup } from '#/modules/warehouse/records/ProposedStock';
import { isStillToOrder, type LineOrigin } from '#/modules/warehouse/rules/outboundLine';
import { proposalRequest, proposedLines } from '#/modules/warehouse/rules/proposal';
import { listOf } from '#/records/codec';

/** Whether the organisation lets the server choose the stock of new orders. False if that can't be found out. */
export async function proposesStock(signal: AbortSignal) {
  const params = { type: 2, key: 'WMS.OuboundAutoFillingRule' };
  const rule = await XHttp.get('/api/wms/setting/value', { params, signal, quiet: true }).catch(() => null);
  return Object(rule).isAutoFilling === true;
}

/** The lines of a new order, with the stock that the server has chosen for what is still to order. */
export async function linesWithProposedStock(
  applied: readonly OutboundLineCore[],
  origin: LineOrigin,
  signal: AbortSignal,
) {
  if (!origin.warehouseId) throw new Error('Missing warehouse');
  const asked = applied.filter(isStillToOrder);
  if (!asked.length) return [];
  const groups = await XHttp.postJson(
    '/api/wms/warehousesstocksquery/sku-atuo-outbound',
    proposalRequest(asked, origin.warehouseId),
    { as: listOf(ProposedStockGroup), signal, quiet: true },
  );
  return proposedLines(
    asked,
    groups.flatMap(({ items }) => items),
    origin,
  );
}
