import type { WarehouseAge } from '#/modules/cockpit/stock/records/stockFigures';

/** Which stock a list shows: 0 what came in today, 1 what went out today, 2 an age group. */
export type WarehouseDetailQuery =
  { type: 0 | 1 } | { type: 2; start: number; end?: number; timeType?: number };

/** The oldest group has no end: the server leaves it out, or sends one that lies before the start. */
export const ageQuery = ({
  start,
  end,
  timeType,
}: Pick<WarehouseAge, 'start' | 'end' | 'timeType'>): WarehouseDetailQuery => ({
  type: 2,
  start,
  ...(end !== null && end >= start && { end }),
  ...(timeType !== null && { timeType }),
});
