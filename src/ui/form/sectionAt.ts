/** A section is the current one when its title is this near to the top. */
const CURRENT_WITHIN_PX = 106;

/** The section that the user looks at. `tops` holds the distance of each title from the top. */
export function sectionAt(tops: readonly number[]): number {
  const next = tops.findIndex(top => top > CURRENT_WITHIN_PX);
  return next < 0 ? tops.length - 1 : Math.max(0, next - 1);
}
