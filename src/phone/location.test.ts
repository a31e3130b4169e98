import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { location } from './location';
import { places } from './places';
import { distance } from './points';

const measure = vi.fn();

beforeEach(() => {
  vi.useFakeTimers();
  vi.stubGlobal('navigator', { geolocation: { getCurrentPosition: measure } });
  vi.spyOn(places, 'at').mockResolvedValue({ address: '福中三路' } as Awaited<ReturnType<typeof places.at>>);
});
afterEach(() => {
  vi.useRealTimers();
  vi.unstubAllGlobals();
});

const at = (latitude: number, longitude: number) => (found: PositionCallback) =>
  found({ coords: { latitude, longitude } } as GeolocationPosition);

test('positions are those of the map, which lie hundreds of metres from what satellites say', async () => {
  measure.mockImplementation(at(39.9, 116.4));
  const fix = await location.current();
  expect(fix.address).toBe('福中三路');
  expect(distance(fix, { lat: 39.9014, lng: 116.40624 })).toBeLessThan(10);
});

test('0, 0 is not a position', async () => {
  measure.mockImplementation(at(0, 0));
  await expect(location.current()).rejects.toMatchObject({ reason: 'unavailable' });
  measure.mockImplementation(at(0, 113.9));
  await expect(location.current()).resolves.toMatchObject({ lng: 113.9 });
});

test('a phone that never answers has no position', async () => {
  measure.mockImplementation(() => {});
  const position = expect(location.measure()).rejects.toMatchObject({ reason: 'timeout' });
  await vi.advanceTimersByTimeAsync(60_000);
  await position;
});

test('each caller has a watch of its own, which goes on after a failure and is silent once it is over', async () => {
  const [first, second] = [
    { fix: vi.fn(), fail: vi.fn() },
    { fix: vi.fn(), fail: vi.fn() },
  ];
  measure.mockImplementationOnce((_: unknown, fail: (error: { code: number }) => void) => fail({ code: 3 }));
  measure.mockImplementation(at(39.9, 116.4));
  const stopFirst = location.watch({ everyMs: 2000 }, first);
  location.watch({ everyMs: 2000 }, second);
  await vi.advanceTimersByTimeAsync(2100);
  expect(first.fail).toHaveBeenCalledTimes(1);
  expect(first.fix).toHaveBeenCalledTimes(1);
  expect(second.fix).toHaveBeenCalledTimes(2);

  stopFirst();
  await vi.advanceTimersByTimeAsync(2000);
  expect(first.fix).toHaveBeenCalledTimes(1);
  expect(second.fix).toHaveBeenCalledTimes(3);
});
