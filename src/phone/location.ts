import gcoord from 'gcoord';
import { type Place, places, readPlace } from './places';
import { distance, type Point } from './points';

/** The phone's position, with the address that the map has for it. */
export interface Fix extends Point, Place {}

export class LocationFailed extends Error {
  constructor(readonly reason: 'refused' | 'unavailable' | 'timeout') {
    super(`No position: ${reason}`);
  }
}

/** `measure` and `placeAt` are the two halves of `current`, for a page that must not wait for the address. */
export const location = { current, watch, measure, placeAt };

/** The current position, never a cached one. Fails with `LocationFailed`. */
async function current(): Promise<Fix> {
  const point = await measure();
  return { ...point, ...(await placeAt(point)) };
}

interface Watcher {
  fix(fix: Fix): void;
  fail(error: unknown): void;
}

export interface WatchOptions {
  everyMs: number;
  /** The address stays empty, so the position does not wait for the network. */
  withoutAddress?: boolean;
}

/** Reports the position at once and then every `everyMs`, until the returned function is called. */
function watch({ everyMs, withoutAddress }: WatchOptions, { fix, fail }: Watcher): () => void {
  const find = withoutAddress ? async () => ({ ...(await measure()), ...readPlace(undefined) }) : current;
  let isOver = false;
  let timer: ReturnType<typeof setTimeout>;
  const unlessOver =
    <Value>(tell: (value: Value) => void) =>
    (value: Value) =>
      isOver || tell(value);

  async function look() {
    await find().then(unlessOver(fix), unlessOver(fail));
    if (!isOver) timer = setTimeout(look, everyMs);
  }
  void look();
  return () => {
    isOver = true;
    clearTimeout(timer);
  };
}

/** The browser's own time limit. Some phones never answer at all, so the app stops waiting a little later. */
const MEASURE_TIMEOUT_MS = 30_000;

function measure() {
  return new Promise<Point>((answer, fail) => {
    setTimeout(() => fail(new LocationFailed('timeout')), MEASURE_TIMEOUT_MS + 5000);
    const reasons = { 1: 'refused', 2: 'unavailable', 3: 'timeout' } as const;
    navigator.geolocation.getCurrentPosition(
      ({ coords: { latitude, longitude } }) => {
        // Some phones report 0, 0 when they have no position.
        if (latitude === 0 && longitude === 0) return fail(new LocationFailed('unavailable'));
        const [lng, lat] = gcoord.transform([longitude, latitude], gcoord.WGS84, gcoord.GCJ02);
        answer({ lat, lng });
      },
      ({ code }) => fail(new LocationFailed(reasons[code as 1 | 2 | 3])),
      { enableHighAccuracy: true, maximumAge: 0, timeout: MEASURE_TIMEOUT_MS },
    );
  });
}

let last: { point: Point; place: Place } | undefined;

/** The address is asked for again only when the phone has moved: some pages locate every two seconds. */
async function placeAt(point: Point) {
  if (last && distance(last.point, point) < 20) return last.place;
  const place = await places.at(point);
  if (place.address) last = { point, place };
  return place;
}
