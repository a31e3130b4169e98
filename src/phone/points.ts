/** A position in degrees. The whole app uses the coordinates of the map (GCJ-02). */
export interface Point {
  lat: number;
  lng: number;
}

/** "120.618912, 31.245233": shown for a place without an address. */
export const coordinates = ({ lng, lat }: Point) => `${lng.toFixed(6)}, ${lat.toFixed(6)}`;

const EARTH_RADIUS_M = 6_371_000;
const radians = (degrees: number) => (degrees * Math.PI) / 180;

/** The distance between two places in metres. */
export function distance(a: Point, b: Point): number {
  const height = Math.sin(radians(b.lat - a.lat) / 2);
  const width = Math.sin(radians(b.lng - a.lng) / 2);
  const part = height ** 2 + Math.cos(radians(a.lat)) * Math.cos(radians(b.lat)) * width ** 2;
  return 2 * EARTH_RADIUS_M * Math.asin(Math.sqrt(part));
}
