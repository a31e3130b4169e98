import { hasSerials } from '#/modules/stock';
import type { MaterialOutboundApplyLine, OutboundLineCore } from '#/modules/warehouse/outbound/records/lines';
import {
  type LimitedLine,
  type LineOrigin,
  newOutboundLine,
  type OutboundLine,
  openQuantity,
  serialsInUnit,
  stockOfLine,
} from './outboundLine';

/** The most material that a line can issue. With over-issuance only the stock limits it. A missing figure is 0. */
export const mostToIssue = (line: LimitedLine, allowOverIssuance = false) =>
  Math.max(0, Math.min(stockOfLine(line) ?? 0, allowOverIssuance ? Infinity : openQuantity(line)));

/** Compares serial numbers by `serialsInUnit`, because the line's quantity may be rounded up. */
export const issuesTooMuch = (line: OutboundLine, allowOverIssuance?: boolean) =>
  (hasSerials(line) ? serialsInUnit(line.sequenceNo.length, line) : (line.outboundQuantity ?? 0)) >
  mostToIssue(line, allowOverIssuance);

type AppliedMaterial = OutboundLineCore &
  Partial<Pick<MaterialOutboundApplyLine, 'warehouseLocationId' | 'warehouseLocationName'>>;

/** Makes an order line from a line of a material apply. It starts with the place from the apply. */
export function newMaterialLine(applied: AppliedMaterial, origin: LineOrigin): OutboundLine {
  const { warehouseLocationId: id, warehouseLocationName = null } = applied;
  return {
    ...newOutboundLine(applied, origin, mostToIssue(applied)),
    warehouseLocations: id ? [{ warehouseLocationName, id }] : [],
  };
}
