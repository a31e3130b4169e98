/** A section counts as read from when its head has come this near to the top. */
const MARK = 106;

/** The section that the user looks at, told by how far the head of each lies below the top. */
export function sectionAt(tops: readonly number[]): number {
  const next = tops.findIndex(top => top > MARK);
  return next < 0 ? tops.length - 1 : Math.max(0, next - 1);
}
