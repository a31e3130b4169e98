import { lazy, type ReactNode, Suspense } from 'react';
import type { Point } from '#/phone/points';
import { Spinner } from './basics';

/** What part of the earth is in sight. Zoom 3 shows a continent, 15 a quarter, 19 a yard. */
export interface MapSight {
  center: Point;
  zoom: number;
}

/** What a map shows until a place is known: Beijing. */
export const UNKNOWN_SIGHT: MapSight = { center: { lat: 39.909187, lng: 116.397451 }, zoom: 10 };

export interface MapMarker {
  key: string;
  at: Point;
  /** Written above the pin. */
  title?: string;
  text?: string;
  /** Stands in place of the pin. The middle of its lower edge points at the place. */
  look?: ReactNode;
  onTap?(): void;
}

export interface MapProps {
  /** Like the value of an input: the page holds it, and moving the map asks for another one. */
  sight: MapSight;
  /** Called when the user has moved or zoomed the map. */
  onMove(sight: MapSight): void;
  markers?: readonly MapMarker[];
  /** Where the user is: a blue dot. */
  me?: Point;
  /** A circle, such as the surroundings within which a place may be chosen. */
  area?: { center: Point; metres: number };
  /** A tap beside the markers. */
  onTap?(at: Point): void;
  /** Adds a button that is to bring the map to where the user is. */
  onLocate?(): void;
}

const TileMap = lazy(() => import('./TileMap'));

/**
 * A map that fills its box. Its tiles come from the server in the setting `mapTiles`.
 *
 *     const [sight, setSight] = useState({ center: place, zoom: 15 });
 *     <MapView sight={sight} onMove={setSight} markers={[{ key: 'place', at: place }]} />
 */
export const MapView = (props: MapProps) => (
  <Suspense fallback={<Spinner />}>
    <TileMap {...props} />
  </Suspense>
);
