import { expect, test } from 'vitest';
import { ClockConfigResponseModel } from '#/modules/attendance/records/clockRules';
import { matchClock, type Surroundings } from './matchClock';

const gate = { lat: 31.24, lng: 120.63 };
const north = (metres: number) => ({ ...gate, lat: gate.lat + metres / 111_194.93 });
const site = (title: string, validRange: number | null = 300) => ({
  title,
  latitude: gate.lat,
  longitude: gate.lng,
  validRange,
});
const network = (title: string, isVerificationSignal?: boolean, wifiSignal = 1) => ({
  title,
  macAddress: `aa:${title}`,
  isVerificationSignal,
  wifiSignal,
});

const byPlace = (...sites: object[]) => ({ enableLocation: true, attendanceClockLocations: sites });
const byWifi = (wifiMode: number | null, ...networks: object[]) => ({
  enableWifi: true,
  wifiMode,
  attendanceClockWifis: networks,
});
const both = { ...byPlace(site('一厂')), ...byWifi(1, network('a')) };

const on = (bssid?: string) => ({ wifi: { connected: { bssid } } });
const seeing = (levels: Record<string, number>) => ({
  wifi: {
    scans: Object.entries(levels).map(([name, level]) => ({
      ssid: `seen-${name}`,
      bssid: `AA:${name}`,
      level,
    })),
  },
});

test.each<[string, object | null, Partial<Surroundings>, string | undefined]>([
  ['no method', null, { position: gate }, 'office wifi none'],
  ['no method, position to come', null, { position: 'locating' }, undefined],
  ['no method, no position', null, { position: 'failed' }, 'field place off'],
  ['only a machine', { enablePositionOfMachine: true }, {}, 'field wifi none'],
  ['nothing switched on', {}, {}, 'none wifi notSet'],

  ['just in range', byPlace(site('一厂')), { position: north(299.9) }, 'office place matched 一厂'],
  ['exactly at the range', byPlace(site('一厂', 0)), { position: gate }, 'office place matched 一厂'],
  ['just out of range', byPlace(site('一厂')), { position: north(300.1) }, 'field place notMatched'],
  [
    'the last place names it',
    byPlace(site('一厂'), site('二厂'), site('无', null), { validRange: 9 }),
    { position: gate },
    'office place matched 二厂',
  ],
  ['no places', byPlace(), {}, 'field place notSet'],
  ['position to come', byPlace(site('一厂')), { position: 'locating' }, undefined],
  ['no position', byPlace(site('一厂')), { position: 'failed' }, 'field place off'],

  ['connected, other letter case', byWifi(null, network('a')), on('AA:A'), 'office wifi matched a'],
  ['connected to another', byWifi(1, network('a')), on('aa:b'), 'field wifi notMatched'],
  ['no address on either side', byWifi(1, { title: 'a' }), on(), 'field wifi notMatched'],
  ['on no Wi-Fi', byWifi(1, network('a')), {}, 'field wifi off'],
  ['no networks', byWifi(1), {}, 'field wifi notSet'],
  ['unknown mode', byWifi(7, network('a')), on('aa:a'), 'field wifi none'],
  ['in a browser', byWifi(1, network('a')), { wifi: undefined }, 'field wifi unreadable'],

  ['signal at the minimum', byWifi(2, network('a', true)), seeing({ a: -70 }), 'office wifi matched seen-a'],
  ['signal one below', byWifi(2, network('a', true)), seeing({ a: -71 }), 'field wifi weak'],
  ['unknown grade', byWifi(2, network('a', true, 9)), seeing({ a: -30 }), 'field wifi weak'],
  [
    'one missing, one weak',
    byWifi(2, network('a', true), network('b', true)),
    seeing({ b: -90 }),
    'field wifi weak',
  ],
  [
    'any signal will do',
    byWifi(2, network('a', true), network('b', false)),
    seeing({ a: -30, b: -99 }),
    'office wifi matched b',
  ],
  ['neither kind of network', byWifi(2, network('a')), seeing({ a: -30 }), 'field wifi notMatched'],
  ['scan not readable', byWifi(2, network('a', true)), {}, 'field wifi notMatched'],

  [
    'Wi-Fi does not wait for the position',
    both,
    { ...on('aa:a'), position: 'locating' },
    'office wifi matched a',
  ],
  ['the place stands in for Wi-Fi', both, { position: gate }, 'office place matched 一厂'],
  ['both fail', both, {}, 'field wifi off'],
  [
    'Wi-Fi without networks, out of range',
    { ...byPlace(site('一厂')), ...byWifi(1) },
    {},
    'field place notMatched',
  ],
  ['both fail in a browser', both, { wifi: undefined }, 'field place notMatched'],
])('%s', (_, attendanceClockMethod, here, expected) => {
  const config = ClockConfigResponseModel.fromJson({
    groupInfo: { attendanceClockMethod },
    wifiSignalList: [{ wifiSignal: 1, wifiSignalVaule: -70 }],
  });
  const match = matchClock(config, { position: north(5000), wifi: {}, ...here });
  expect(match && [match.kind, match.by, match.result, match.name].join(' ').trim()).toBe(expected);
});
