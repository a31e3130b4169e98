/*
 * Checks how the map service's answers become suggestions and places, partly on plain objects and
 * partly through requests to a local demo server. The last test points `settings.mapService`
 * elsewhere and does not restore it, so tests that need the server must come before it.
 */
import { afterAll, beforeAll, expect, test } from 'vitest';
import { settings } from '#/core/config/settings';
import { type Demo, startDemo } from '../../demo/startDemo';
import { parseSuggestions, places, readPlace } from './places';

let demo: Demo;
beforeAll(async () => {
  demo = await startDemo();
  // The slash at the end is needed, because paths are appended as they are.
  settings.mapService = `${demo.url}api/map-of-test/`;
});
afterAll(() => demo.close());

/**
 * A complete tip, except that the city is missing, which the service shows by an empty list.
 */
const tip = (more: object) => ({
  id: 'B1',
  name: '一号门',
  location: '116.4,39.9',
  address: '工业路1号',
  province: '北京市',
  city: [],
  district: '朝阳区',
  ...more,
});
const read = (...tips: object[]) => parseSuggestions({ tips });

test('only tips that the map can show are offered', () => {
  expect(read(tip({}))).toMatchObject([{ lat: 39.9, lng: 116.4, displayAddress: '北京市朝阳区工业路1号' }]);
  expect(read(tip({ address: [] }))).toMatchObject([
    { displayAddress: '北京市朝阳区', subtitleAddress: '朝阳区' },
  ]);
  // A blank district still counts as text, so the tip stays and its space shows up in the full
  // address.
  expect(read(tip({ district: ' ' }))).toMatchObject([{ subtitleAddress: '北京市 工业路1号' }]);
  // No location, a longitude beyond 180, and no digits: none of these gives a point.
  expect(read(tip({ location: [] }), tip({ location: '200,30' }), tip({ location: ',' }))).toEqual([]);
  expect(read(tip({ name: '' }), tip({ address: [], district: [] }), [])).toEqual([]);
  expect(read(...Array.from({ length: 30 }, () => tip({})))).toHaveLength(20);
});

test('a search asks the city first, then everywhere, and tells the service nothing of the user', async () => {
  const path = '/api/map-of-test/v3/assistant/inputtips';
  // Finds nothing when a city is given, which forces the second search.
  demo.api.get(path, ({ query }) => ({ status: '1', tips: query.city ? [] : [tip({})] }), 'anonymous');
  expect(await places.tips('北京', ' 门 ')).toHaveLength(1);
  const [first, second] = demo.requests;
  expect(first!.query).toMatchObject({ key: settings.mapServiceKey, keywords: '门', city: '北京' });
  expect(second!.query).not.toHaveProperty('city');
  for (const name of ['authorization', 'deviceid']) expect(first!.headers).not.toHaveProperty(name);

  expect(await places.tips('全国', '门')).toHaveLength(1);
  expect(await places.tips(null, '  ')).toEqual([]);
  // Two requests from the first search, one for the whole country, which skips the city step, and
  // none for blank words.
  expect(demo.requests).toHaveLength(3);
});

test('an address has the nearest known thing, or else the street', () => {
  const addressComponent = {
    province: '广东省',
    city: '深圳市',
    district: '南山区',
    citycode: '0755',
    adcode: '440305',
    township: '粤海街道',
    streetNumber: { street: '科苑路', number: '15号' },
  };
  const regeocode = { formatted_address: '广东省深圳市南山区科苑路15号', addressComponent, pois: [] };
  expect(readPlace({ regeocode })).toEqual({
    address: '广东省深圳市南山区科苑路15号',
    abbrAddress: '粤海街道科苑路15号',
    province: '广东省',
    city: '深圳市',
    district: '南山区',
    cpd: '广东省深圳市南山区',
    cityCode: '0755',
    adcode: '440305',
  });
  // A known place replaces the street: its address comes first, then its name, without the
  // township.
  const pois = [{ name: '科兴科学园', address: '科苑路' }];
  expect(readPlace({ regeocode: { ...regeocode, pois } }).abbrAddress).toBe('科苑路科兴科学园');
});

test('without an answer there is no address, and no failure', async () => {
  settings.mapService = 'http://localhost:1/';
  expect(await places.at({ lat: 22, lng: 113.9 })).toMatchObject({ address: '', cityCode: '' });
  // Undefined means that the service failed; an empty list would mean that nothing was found.
  expect(await places.tips('', '门')).toBeUndefined();
});
