/** How a picture lies in its frame: moved from the middle, and enlarged. */
export interface PictureView {
  x: number;
  y: number;
  scale: number;
}

export interface ScreenPoint {
  x: number;
  y: number;
}

export const wholePicture: PictureView = { x: 0, y: 0, scale: 1 };
const MAX_SCALE = 5;

/** Enlarges round a point, which stays where it is. Points are measured from the middle of the frame. */
export function zoomedAt(view: PictureView, point: ScreenPoint, scale: number): PictureView {
  const newScale = Math.max(1, Math.min(scale, MAX_SCALE));
  const growth = newScale / view.scale;
  return {
    x: point.x - (point.x - view.x) * growth,
    y: point.y - (point.y - view.y) * growth,
    scale: newScale,
  };
}

/** Stops a move at the edge of the picture. `size` is that of the picture when it is not enlarged. */
export function keptInSight({ x, y, scale }: PictureView, size: BoxSize, frame: BoxSize): PictureView {
  const within = (place: number, length: number, room: number) => {
    const spare = Math.max(0, (length * scale - room) / 2);
    return Math.max(-spare, Math.min(place, spare));
  };
  return { x: within(x, size.width, frame.width), y: within(y, size.height, frame.height), scale };
}

interface BoxSize {
  width: number;
  height: number;
}
