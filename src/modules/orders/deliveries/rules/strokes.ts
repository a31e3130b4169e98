interface Point {
  x: number;
  y: number;
}

interface Stroke {
  points: Point[];
}

/** The size of a pad on the screen. On a turned pad the writing runs downwards, and its top is at the right. */
export interface PadShape {
  width: number;
  height: number;
  isTurned: boolean;
}

/** Free space around the points of the strokes, so that no stroke is cut off. */
const MARGIN_PX = 3;

const moved = <Own extends Stroke>(strokes: readonly Own[], move: (point: Point) => Point): Own[] =>
  strokes.map(stroke => ({ ...stroke, points: stroke.points.map(point => ({ ...point, ...move(point) })) }));

/** The strokes of a pad as an upright picture that is just large enough for them. There must be a stroke. */
export function uprightPicture<Own extends Stroke>(strokes: readonly Own[], { isTurned }: PadShape) {
  const upright = moved(strokes, ({ x, y }) => (isTurned ? { x: y, y: -x } : { x, y }));
  const points = upright.flatMap(stroke => stroke.points);
  const [xs, ys] = [points.map(({ x }) => x), points.map(({ y }) => y)];
  const [left, top] = [Math.min(...xs), Math.min(...ys)];
  return {
    width: Math.trunc(Math.max(...xs) - left) + 2 * MARGIN_PX,
    height: Math.trunc(Math.max(...ys) - top) + 2 * MARGIN_PX,
    strokes: moved(upright, ({ x, y }) => ({ x: x - left + MARGIN_PX, y: y - top + MARGIN_PX })),
  };
}

/** Puts the strokes into the middle of another pad. They shrink if they don't fit. */
export function strokesOnPad<Own extends Stroke>(strokes: readonly Own[], from: PadShape, to: PadShape) {
  if (!strokes.length) return [];
  const picture = uprightPicture(strokes, from);
  const [across, down] = to.isTurned ? [to.height, to.width] : [to.width, to.height];
  const scale = Math.min(1, across / picture.width, down / picture.height);
  return moved(picture.strokes, point => {
    const x = across / 2 + (point.x - picture.width / 2) * scale;
    const y = down / 2 + (point.y - picture.height / 2) * scale;
    return to.isTurned ? { x: to.width - y, y: x } : { x, y };
  });
}
