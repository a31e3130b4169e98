/**
 * Neighbours with the same key share one cell. Gives, for each row, how many rows the cell that begins there
 * covers: 0 where a cell from above goes on.
 */
export function cellRuns(keys: readonly string[]): number[] {
  return keys.map((key, start) => {
    if (keys[start - 1] === key) return 0;
    const end = keys.findIndex((other, index) => index > start && other !== key);
    return (end < 0 ? keys.length : end) - start;
  });
}
