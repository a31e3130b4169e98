import { type PointerEvent, type ReactNode, useEffect, useLayoutEffect, useRef, useState } from 'react';
import { drawGround } from './drawGround';
import { LocateIcon, MinusIcon, PinIcon, PlusIcon } from './icons';
import type { MapMarker, MapProps, MapSight } from './MapView';
import { limitedZoom, metresPerPixel, pointAt, pulled, type Spot, scaleOf, spotOf } from './mapSight';

/** A finger that moves less than this has tapped. */
const TREMOR = 8;

/**
 * A map that needs no network: places, distances and directions are right, streets and parks only hint at
 * a town, which it says.
 */
export default function DrawnMap({ sight, onMove, markers = [], me, area, onTap, onLocate }: MapProps) {
  const box = useRef<HTMLDivElement>(null);
  const ground = useRef<HTMLCanvasElement>(null);
  const [size, setSize] = useState({ width: 0, height: 0 });
  const { moving, handlers } = useFingers(sight, onMove, box);
  const shown = moving ?? sight;
  const scale = scaleOf(shown);

  useEffect(() => {
    const watcher = new ResizeObserver(([entry]) => {
      const { width, height } = entry!.contentRect;
      if (width > 0) setSize({ width, height }); // a covered page has no size
    });
    watcher.observe(box.current!);
    return () => watcher.disconnect();
  }, []);

  useLayoutEffect(() => {
    const circle = area && {
      ...spotOf(area.center, shown),
      radius: area.metres / metresPerPixel({ ...shown, center: area.center }),
    };
    if (size.width > 0) drawGround(ground.current!, size, shown, circle);
  }, [shown, size, area]);

  const zoomBy = (steps: number) => onMove({ ...shown, zoom: limitedZoom(Math.round(shown.zoom) + steps) });

  return (
    <div ref={box} className="relative size-full touch-none overflow-hidden bg-[#f3f1ec]" {...handlers}>
      <canvas
        ref={ground}
        role="img"
        aria-label="地图"
        className="size-full"
        onClick={event => onTap?.(pointAt(fromMiddle(event, box.current!), shown))}
      />
      {me && (
        <Placed at={spotOf(me, shown)}>
          <i
            title="我的位置"
            className="block size-18 translate-y-1/2 rounded-full border-3 border-white bg-brand shadow-[0_0_0_8px_rgb(73_119_252/18%)]"
          />
        </Placed>
      )}
      {markers.map(marker => (
        <Placed key={marker.key} at={spotOf(marker.at, shown)} onTap={marker.onTap}>
          {marker.look ?? <Pin title={marker.title} text={marker.text} />}
        </Placed>
      ))}
      {/* The ground is light by night too. */}
      <p className="pointer-events-none absolute bottom-8 left-10 text-11 text-[#5d6778]">
        <span className="mb-3 block border-x border-b" style={{ width: scale.width, height: 5 }} />
        {scale.text} · 示意图
      </p>
      <div className="absolute right-10 bottom-20 divide-y divide-line rounded-8 bg-white text-soft shadow-card">
        <Control name="放大" onClick={() => zoomBy(1)}>
          <PlusIcon />
        </Control>
        <Control name="缩小" onClick={() => zoomBy(-1)}>
          <MinusIcon />
        </Control>
        {onLocate && (
          <Control name="回到我的位置" onClick={onLocate}>
            <LocateIcon />
          </Control>
        )}
      </div>
    </div>
  );
}

/** Stands with the middle of its lower edge on a spot of the map. */
function Placed({ at, onTap, children }: { at: Spot; onTap?(): void; children: ReactNode }) {
  return (
    <div
      className={`absolute top-1/2 left-1/2 ${onTap ? 'cursor-pointer' : 'pointer-events-none'}`}
      style={{ transform: `translate(${at.x}px, ${at.y}px) translate(-50%, -100%)` }}
      onClick={onTap}
    >
      {children}
    </div>
  );
}

const Pin = ({ title, text }: Pick<MapMarker, 'title' | 'text'>) => (
  <div className="flex flex-col items-center">
    {(title || text) && (
      <div className="mb-2 w-max max-w-220 rounded-6 bg-white px-10 py-6 text-12 shadow-card">
        {title && <b className="block font-medium">{title}</b>}
        {text && <span className="text-soft">{text}</span>}
      </div>
    )}
    <PinIcon className="size-36 text-danger" />
  </div>
);

const Control = ({ name, onClick, children }: { name: string; onClick(): void; children: ReactNode }) => (
  <button aria-label={name} className="pressable grid size-44 place-items-center" onClick={onClick}>
    {children}
  </button>
);

/** Moves the map with one finger, stretches it with two, and zooms with a mouse wheel. */
function useFingers(
  sight: MapSight,
  onMove: MapProps['onMove'],
  box: React.RefObject<HTMLDivElement | null>,
) {
  const [moving, setMoving] = useState<MapSight>();
  const fingers = useRef(new Map<number, Spot>());
  /** The map and the fingers as they were when the last finger came or went. */
  const start = useRef({ sight, fingers: [] as Spot[] });

  const begin = () => {
    start.current = { sight: moving ?? sight, fingers: [...fingers.current.values()] };
  };

  function follow(event: PointerEvent) {
    if (!fingers.current.has(event.pointerId)) return;
    fingers.current.set(event.pointerId, fromMiddle(event, box.current!));
    const now = [...fingers.current.values()];
    const before = start.current.fingers;
    if (!moving && now.length === 1 && apart(now[0]!, before[0]!) < TREMOR) return;
    // From here on the fingers belong to the map, so that letting go taps nothing.
    box.current!.setPointerCapture(event.pointerId);
    const stretch = now.length > 1 ? Math.log2(apart(now[0]!, now[1]!) / apart(before[0]!, before[1]!)) : 0;
    const { sight: from } = start.current;
    setMoving(pulled(from, middleOf(before), middleOf(now), from.zoom + stretch));
  }

  function letGo(event: PointerEvent) {
    if (!fingers.current.delete(event.pointerId)) return;
    begin();
    if (fingers.current.size > 0 || !moving) return;
    onMove(moving);
    setMoving(undefined);
  }

  return {
    moving,
    handlers: {
      onPointerDown(event: PointerEvent) {
        if (fingers.current.size === 2) return;
        fingers.current.set(event.pointerId, fromMiddle(event, box.current!));
        begin();
      },
      onPointerMove: follow,
      onPointerUp: letGo,
      onPointerCancel: letGo,
      onWheel(event: React.WheelEvent) {
        const spot = fromMiddle(event, box.current!);
        onMove(pulled(sight, spot, spot, sight.zoom - Math.sign(event.deltaY) / 2));
      },
    },
  };
}

function fromMiddle({ clientX, clientY }: { clientX: number; clientY: number }, box: HTMLElement): Spot {
  const { left, top, width, height } = box.getBoundingClientRect();
  return { x: clientX - left - width / 2, y: clientY - top - height / 2 };
}

const apart = (a: Spot, b: Spot) => Math.hypot(a.x - b.x, a.y - b.y);
const middleOf = ([a, b = a]: Spot[]): Spot => ({ x: (a!.x + b!.x) / 2, y: (a!.y + b!.y) / 2 });
