import { type ComponentType, type ReactNode, useEffect, useState } from 'react';
import type { Point } from '#/phone/points';
import { TextButton } from '#/ui/buttons/TextButton';
import { Spinner } from '#/ui/page/Spinner';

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

/** Set once its code has been fetched. */
let TileMap: ComponentType<MapProps> | undefined;

/**
 * A map that fills its box. Its tiles come from the server in the setting `mapTiles`.
 *
 *     const [sight, setSight] = useState({ center: place, zoom: 15 });
 *     <MapView sight={sight} onMove={setSight} markers={[{ key: 'place', at: place }]} />
 */
export function MapView(props: MapProps) {
  const [code, setCode] = useState<'wanted' | 'fetched' | 'failed'>(TileMap ? 'fetched' : 'wanted');
  useEffect(() => {
    if (code !== 'wanted') return;
    import('./TileMap')
      .then(file => {
        TileMap = file.default;
        setCode('fetched');
      })
      // The rest of the page works without the map.
      .catch(() => setCode('failed'));
  }, [code]);

  if (TileMap) return <TileMap {...props} />;
  return (
    <div className="grid size-full place-items-center">
      {code === 'failed' ? (
        <TextButton onClick={() => setCode('wanted')}>地图加载失败，点击重试</TextButton>
      ) : (
        <Spinner />
      )}
    </div>
  );
}
