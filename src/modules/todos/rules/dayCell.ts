const MAX_CELL_ROWS = 5;

/** What fits into a day of the calendar. If not all entries fit, the last row tells how many are `hidden`. */
export function dayCellRows<Entry>(entries: readonly Entry[]) {
  const shown = entries.length > MAX_CELL_ROWS ? entries.slice(0, MAX_CELL_ROWS - 1) : entries;
  return { shown, hidden: entries.length - shown.length };
}
