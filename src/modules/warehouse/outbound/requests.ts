import { orIfRefused } from '#/core/http/orIfRefused';
import { XHttp } from '#/core/http/XHttp';
import { listOf } from '#/records/codec';
import type { OutboundLineCore } from './records/lines';
import { ProposedStockGroup } from './records/proposal';
import { isStillToOrder, type LineOrigin } from './rules/outboundLine';
import { proposalRequest, proposedLines } from './rules/proposal';

/** Whether an outside firm may get more than was applied for. False if the server does not tell it. */
export async function loadOverIssuance(signal: AbortSignal) {
  const params = { type: 11, key: 'SCM.OutsourcedMaterialIssuance.OutboundAllowOverIssuanceQty' };
  const answer = await XHttp.getString('/api/system-setting/value', { params, signal }).catch(
    orIfRefused(null, { quiet: true, orBroken: true }),
  );
  return { allowOverIssuance: String(answer).toLowerCase() === 'true' };
}

/** Whether the organisation lets the server choose the stock of new orders. False if the server does not tell it. */
export async function loadProposesStock(signal: AbortSignal) {
  const params = { type: 2, key: 'WMS.OuboundAutoFillingRule' };
  const rule = await XHttp.get('/api/wms/setting/value', { params, signal }).catch(
    orIfRefused(null, { quiet: true, orBroken: true }),
  );
  return Object(rule).isAutoFilling === true;
}

/** The lines of a new order. The server chooses the stock for each open quantity. */
export async function loadLinesWithProposedStock(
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
    { as: listOf(ProposedStockGroup), signal },
  );
  return proposedLines(
    asked,
    groups.flatMap(({ items }) => items),
    origin,
  );
}
