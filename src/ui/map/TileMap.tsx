import L from 'leaflet';
import 'leaflet/dist/leaflet.css';
import { type ReactNode, useEffect, useEffectEvent, useRef, useState } from 'react';
import { createPortal } from 'react-dom';
import { settings } from '#/core/config/settings';
import { onNetworkReturn } from '#/phone/life';
import type { Point } from '#/phone/points';
import { IconButton } from '#/ui/buttons/IconButton';
import { LocateIcon, MinusIcon, PinIcon, PlusIcon } from '#/ui/icons';
import type { MapMarker, MapProps, MapSight } from './MapView';
import './TileMap.css';

const ZOOMS = { minZoom: 3, maxZoom: 20 };
/** Servers have no finer tiles. Beyond, the map enlarges them. */
const FINEST_TILES_ZOOM = 19;
/** Leaflet fails when a map is removed while it zooms. No zoom takes longer than this. */
const ZOOM_ANIMATION_MS = 300;
/** More markers than this make zooming slow. Then only those in sight and a little beyond are drawn. */
const MAX_MARKERS = 300;
/** How far beyond the edges, counted in the map's own size. */
const MARGIN = 0.5;

/** The map behind `MapView`. Markers and taps work also when no tile can be loaded. */
export default function TileMap({ sight, onMove, markers = [], me, area, onTap, onLocate }: MapProps) {
  const { box, map, reach, hasFailed, reload } = useMap({ sight, onMove, onTap });
  const drawn = markers.length > MAX_MARKERS ? markers.filter(({ at }) => reach?.contains(at)) : markers;
  return (
    <div className="tile-map relative isolate size-full overflow-hidden">
      <div ref={box} role="application" aria-label="地图" className="isolate size-full" />
      {map && area && <Area map={map} {...area} />}
      {map && me && (
        <Placed map={map} at={me} isOnTop>
          <i
            title="我的位置"
            className="block size-18 translate-y-1/2 rounded-full border-3 border-white bg-brand ring-8 ring-brand/20"
          />
        </Placed>
      )}
      {map &&
        drawn.map(marker => (
          <Placed key={marker.key} map={map} at={marker.at} onTap={marker.onTap}>
            {marker.look ?? <Pin title={marker.title} text={marker.text} />}
          </Placed>
        ))}
      {hasFailed && (
        <button
          className="pressable absolute bottom-30 left-10 h-44 rounded-8 bg-card px-12 text-12 text-soft shadow-card"
          onClick={reload}
        >
          地图加载失败，点击重试
        </button>
      )}
      <p className="pointer-events-none absolute right-10 bottom-2 text-10 text-faint">
        {settings.mapCredit}
      </p>
      <div className="absolute right-10 bottom-20 divide-y divide-line rounded-8 bg-card text-soft shadow-card">
        <IconButton label="放大" onClick={() => map?.zoomIn()}>
          <PlusIcon />
        </IconButton>
        <IconButton label="缩小" onClick={() => map?.zoomOut()}>
          <MinusIcon />
        </IconButton>
        {onLocate && (
          <IconButton label="回到我的位置" onClick={onLocate}>
            <LocateIcon />
          </IconButton>
        )}
      </div>
    </div>
  );
}

function useMap({ sight, onMove, onTap }: Pick<MapProps, 'sight' | 'onMove' | 'onTap'>) {
  const box = useRef<HTMLDivElement>(null);
  const [parts, setParts] = useState<{ map: L.Map; tiles: L.TileLayer }>();
  /** The part in sight, and a little beyond. */
  const [reach, setReach] = useState<L.LatLngBounds>();
  const [hasFailed, setFailed] = useState(false);
  const show = useEffectEvent((map: L.Map) => map.setView(sight.center, sight.zoom, { animate: false }));
  const moved = useEffectEvent((map: L.Map) => {
    if (!shows(map, sight)) onMove({ center: pointOf(map.getCenter()), zoom: map.getZoom() });
  });
  const tapped = useEffectEvent((at: Point) => onTap?.(at));

  useEffect(() => {
    const ground = box.current!.appendChild(document.createElement('div'));
    const options = { zoomControl: false, attributionControl: false, trackResize: false };
    const map = L.map(ground, { ...ZOOMS, ...options, doubleClickZoom: false, worldCopyJump: true });
    show(map);
    L.control.scale({ imperial: false }).addTo(map);
    const tiles = L.tileLayer(settings.mapTiles, {
      ...ZOOMS,
      maxNativeZoom: FINEST_TILES_ZOOM,
      referrerPolicy: 'origin',
    }).addTo(map);
    tiles.on({ loading: () => setFailed(false), tileerror: () => setFailed(true) });
    const measure = () => setReach(map.getBounds().pad(MARGIN));
    measure();
    map.on('moveend', measure);
    map.on({ moveend: () => moved(map), click: ({ latlng }) => tapped(pointOf(latlng)) });
    // A covered page has no size.
    const sizes = new ResizeObserver(() => ground.clientWidth > 0 && map.invalidateSize());
    sizes.observe(ground);
    const stopWaiting = onNetworkReturn(() => tiles.redraw());
    setParts({ map, tiles });
    return () => {
      sizes.disconnect();
      stopWaiting();
      map.off('moveend');
      ground.remove();
      setTimeout(() => map.remove(), ZOOM_ANIMATION_MS);
    };
  }, []);

  useEffect(() => {
    if (parts && !shows(parts.map, sight)) show(parts.map);
  }, [parts, sight]);

  return { box, map: parts?.map, reach, hasFailed, reload: () => parts?.tiles.redraw() };
}

/** The map rounds its middle to whole pixels. */
const shows = (map: L.Map, { center, zoom }: MapSight) =>
  map.getZoom() === zoom && map.project(center).distanceTo(map.project(map.getCenter().wrap())) < 2;

function pointOf(place: L.LatLng): Point {
  const { lat, lng } = place.wrap();
  return { lat, lng };
}

function Area({ map, center: { lat, lng }, metres }: { map: L.Map } & NonNullable<MapProps['area']>) {
  useEffect(() => {
    const look = { className: 'map-area', weight: 1, opacity: 0.5, fillOpacity: 0.12, interactive: false };
    const circle = L.circle({ lat, lng }, { ...look, radius: metres }).addTo(map);
    return () => void circle.remove();
  }, [map, lat, lng, metres]);
  return null;
}

interface PlacedProps {
  map: L.Map;
  at: Point;
  onTap?(): void;
  /** No other marker covers it. */
  isOnTop?: boolean;
  children: ReactNode;
}

/** Stands with the middle of its lower edge on a point of the map. */
function Placed({ map, at: { lat, lng }, onTap, isOnTop, children }: PlacedProps) {
  const [holder] = useState(() => document.createElement('div'));
  const tapped = useEffectEvent(() => onTap?.());
  const interactive = !!onTap;
  useEffect(() => {
    const icon = L.divIcon({ html: holder, className: '', iconSize: [0, 0] });
    const zIndexOffset = isOnTop ? 1000 : 0;
    const marker = L.marker({ lat, lng }, { icon, interactive, zIndexOffset, keyboard: false }).addTo(map);
    marker.on('click', () => tapped());
    return () => void marker.remove();
  }, [map, holder, lat, lng, interactive, isOnTop]);
  return createPortal(
    <div className="absolute bottom-0 left-0 w-max -translate-x-1/2">{children}</div>,
    holder,
  );
}

const Pin = ({ title, text }: Pick<MapMarker, 'title' | 'text'>) => (
  <div className="flex flex-col items-center">
    {(title || text) && (
      <div className="mb-2 max-w-220 rounded-6 bg-card px-10 py-6 text-12 shadow-card">
        {title && <b className="block font-medium">{title}</b>}
        {text && <span className="text-soft">{text}</span>}
      </div>
    )}
    <PinIcon className="size-36 text-danger" />
  </div>
);
