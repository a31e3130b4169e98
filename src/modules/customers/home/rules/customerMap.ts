/** The zoom at which each radius fills the map. The last one stands for all customers. */
export const radii = [
  { km: 1, zoom: 15, label: '1KM' },
  { km: 2, zoom: 14, label: '2KM' },
  { km: 5, zoom: 13, label: '5KM' },
  { km: 10, zoom: 12, label: '10KM' },
  { km: 20, zoom: 11, label: '20KM' },
  { km: 999, zoom: 10, label: '全部客户' },
] as const;
export type Radius = (typeof radii)[number];

export const customerDistanceText = (metres: number) =>
  metres < 1000 ? `${Math.round(metres)}m` : `${(metres / 1000).toFixed(1)}km`;

/** The server writes "#RRGGBB", or "AARRGGBB". Undefined for anything else. */
export function markerColour(given: string | null) {
  const [, alpha = '', rgb] = /^#?([\da-f]{2})?([\da-f]{6})$/i.exec(given ?? '') ?? [];
  return rgb && `#${rgb}${alpha}`;
}
