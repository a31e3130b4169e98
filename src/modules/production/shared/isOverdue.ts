import { parseDate } from '#/core/format/dates';

/** Work that is not over, although its planned end has passed. */
export const isOverdue = (plannedEnd: string | null, isOver: boolean) =>
  !isOver && plannedEnd !== null && parseDate(plannedEnd).getTime() < Date.now();
