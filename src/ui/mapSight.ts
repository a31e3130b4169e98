import type { Point } from '#/phone/points';
import type { MapSight } from './MapView';

/** A place on the screen, or on the flat map of the whole world at some zoom; both in pixels. */
export interface Spot {
  x: number;
  y: number;
}

/** The parallels where the flat map of the world ends. */
const EDGE = 85.0511;
export const worldSide = (zoom: number) => 256 * 2 ** zoom;
export const limited = (value: number, least: number, most: number) => Math.min(Math.max(value, least), most);
export const limitedZoom = (zoom: number) => limited(zoom, 3, 20);

export function toWorld({ lat, lng }: Point, zoom: number): Spot {
  const height = Math.sin((limited(lat, -EDGE, EDGE) * Math.PI) / 180);
  const side = worldSide(zoom);
  return {
    x: (lng / 360 + 0.5) * side,
    y: (0.5 - Math.log((1 + height) / (1 - height)) / (4 * Math.PI)) * side,
  };
}

export function fromWorld({ x, y }: Spot, zoom: number): Point {
  const side = worldSide(zoom);
  const lng = (x / side - 0.5) * 360;
  return {
    lat: limited((Math.atan(Math.sinh((0.5 - y / side) * 2 * Math.PI)) * 180) / Math.PI, -EDGE, EDGE),
    lng: ((((lng + 180) % 360) + 360) % 360) - 180,
  };
}

/** Where a place lies, counted from the middle of the map. */
export function spotOf(point: Point, { center, zoom }: MapSight): Spot {
  const [place, middle] = [toWorld(point, zoom), toWorld(center, zoom)];
  return { x: place.x - middle.x, y: place.y - middle.y };
}

/** What place lies at a spot counted from the middle of the map. */
export function pointAt({ x, y }: Spot, { center, zoom }: MapSight): Point {
  const middle = toWorld(center, zoom);
  return fromWorld({ x: middle.x + x, y: middle.y + y }, zoom);
}

/** The map pulled and stretched: what lay under one spot lies under another, at a new zoom. */
export function pulled(sight: MapSight, from: Spot, to: Spot, newZoom = sight.zoom): MapSight {
  const zoom = limitedZoom(newZoom);
  const held = toWorld(pointAt(from, sight), zoom);
  return { center: fromWorld({ x: held.x - to.x, y: held.y - to.y }, zoom), zoom };
}

export const metresPerPixel = ({ center, zoom }: MapSight) =>
  (Math.cos((center.lat * Math.PI) / 180) * 40_075_017) / worldSide(zoom);

/** The longest round distance that takes no more than 80 pixels. */
export function scaleOf(sight: MapSight): { text: string; width: number } {
  const longest = 80 * metresPerPixel(sight);
  const power = 10 ** Math.floor(Math.log10(longest));
  const metres = [5, 2, 1].map(digit => digit * power).find(length => length <= longest)!;
  return {
    text: metres < 1000 ? `${metres}米` : `${metres / 1000}公里`,
    width: metres / metresPerPixel(sight),
  };
}
