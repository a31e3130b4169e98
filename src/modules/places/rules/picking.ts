import type { MapSearchArgs, PickedPlace } from '#/modules/places/pages';
import type { Place } from '#/phone/places';
import { distance, type Point } from '#/phone/points';

/** The opener's point, unless it only stands for "none". */
export const startingPoint = ({ location }: MapSearchArgs) =>
  location && Number.isFinite(location.lat + location.lng) && (location.lat || location.lng)
    ? location
    : undefined;

/** What the search field holds at first. */
export function startingWords(args: MapSearchArgs): string {
  const keyword = args.keyword?.trim() ?? '';
  if (keyword || startingPoint(args)) return keyword;
  const region = args.searchRegion?.trim();
  let words = args.address?.trim() ?? '';
  while (region && words.startsWith(region) && words !== region)
    words = words.slice(region.length).trimStart();
  return words;
}

/** With a range but without a point to measure from, nothing may be picked. */
export function isWithinRange(point: Point, args: MapSearchArgs): boolean {
  const [start, range] = [startingPoint(args), args.fineTuningRange ?? 0];
  return range <= 0 || (!!start && distance(start, point) <= range);
}

/** `otherAddress` stands in when the map knows no address for the point. */
export function pickedPlace(point: Point, place: Place, searchKeyword = '', otherAddress = ''): PickedPlace {
  const [lat, lng] = [point.lat.toFixed(6), point.lng.toFixed(6)];
  const address = place.address.trim() || otherAddress.trim() || searchKeyword.trim() || `${lng},${lat}`;
  return {
    lat,
    lng,
    address,
    abbrAddress: place.abbrAddress,
    cpd: place.cpd,
    adcode: place.adcode,
    searchKeyword,
  };
}
