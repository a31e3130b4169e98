/**
 * Rows next to each other share a cell if their keys are equal.
 * Returns the row span of each row's cell, or 0 if a cell from above covers the row.
 */
export function cellRuns(keys: readonly string[]): number[] {
  return keys.map((key, start) => {
    if (keys[start - 1] === key) return 0;
    const end = keys.findIndex((other, index) => index > start && other !== key);
    return (end < 0 ? keys.length : end) - start;
  });
}
