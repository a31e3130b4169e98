import type { Point } from '#/phone/points';
import { lazyPage, type Page } from '#/stack';

export interface MapSearchArgs {
  title?: string;
  /** Where the map begins. 0, 0 counts as none. */
  location?: Point;
  /** Without a location and a keyword, this is searched for at once. */
  address?: string | null;
  /** Stands in the search field. Without a location it is searched for at once. */
  keyword?: string | null;
  /** The city or province in which the search looks first. */
  searchRegion?: string | null;
  /** Only places within so many metres of `location` can be picked. */
  fineTuningRange?: number | null;
}

/** Texts that the map does not know are empty. */
export interface PickedPlace {
  /** With six decimals. */
  lat: string;
  lng: string;
  /** Never empty: the coordinates if nothing else is known. */
  address: string;
  abbrAddress: string;
  /** Province, city and district in one. */
  cpd: string;
  adcode: string;
  /** The name of the suggestion that was picked. */
  searchKeyword: string;
}

/** 定位微调. Lets the user pick a place: by searching, by a tap on the map, or where the phone is. */
export const MapSearchPage: Page<MapSearchArgs, PickedPlace> = lazyPage(() => import('./MapSearchPage'));
