import type {
  AttendanceClockLocation,
  AttendanceClockMethod,
  AttendanceClockWifi,
  ClockConfigResponseModel,
  WifiSignalList,
} from '#/modules/attendance/records/clockRules';
import { distance, type Point } from '#/phone/points';
import type { AccessPoint } from '#/phone/wifi';

/** What the phone knows about where it is. */
export interface Surroundings {
  position: Point | 'locating' | 'failed';
  /** Missing in a browser, which can't read Wi-Fi. */
  wifi?: { connected?: { ssid?: string; bssid?: string }; scans?: readonly AccessPoint[] };
}

/** What one way of clocking in found. */
interface Outcome {
  by: 'wifi' | 'place';
  /** off: on no Wi-Fi, or no position. unreadable: this device can't read Wi-Fi. none: nothing was compared. */
  result: 'matched' | 'notMatched' | 'weak' | 'off' | 'unreadable' | 'notSet' | 'none';
  /** The place or network that matched. */
  name?: string;
  bssid?: string;
  /** The networks that were looked for in the scan. */
  findings?: WifiFinding[];
}

export interface ClockMatch extends Outcome {
  /** The clock-in that is possible here. */
  kind: 'office' | 'field' | 'none';
}

interface WifiFinding {
  name: string;
  bssid: string;
  /** The signal that the network must have, not the one that was measured. */
  grade?: WifiSignalList;
  result: 'matched' | 'notMatched' | 'weak';
}

/** Decides whether the user is at work. Undefined as long as that depends on a position that is still to come. */
export function matchClock(config: ClockConfigResponseModel, here: Surroundings): ClockMatch | undefined {
  const method = config.groupInfo?.attendanceClockMethod;
  if (!method) return matchAnywhere(here.position);
  const byWifi = method.enableWifi ? matchWifi(method, config.wifiSignalList ?? [], here.wifi) : undefined;
  if (byWifi?.result === 'matched') return { kind: 'office', ...byWifi };

  if (method.enableLocation) {
    if (here.position === 'locating') return undefined;
    const byPlace = matchPlaces(method.attendanceClockLocations ?? [], here.position);
    if (byPlace.result === 'matched') return { kind: 'office', ...byPlace };
    // When both fail the Wi-Fi's reason is told, unless the user can do more about the place.
    const canUseWifi = byWifi && byWifi.result !== 'unreadable' && byWifi.result !== 'notSet';
    const tellsPlace = byPlace.result === 'off' || (!canUseWifi && byPlace.result !== 'notSet');
    return { kind: 'field', ...(!byWifi || tellsPlace ? byPlace : byWifi) };
  }
  if (byWifi) return { kind: 'field', ...byWifi };
  return method.enablePositionOfMachine
    ? { kind: 'field', by: 'wifi', result: 'none' }
    : { kind: 'none', by: 'wifi', result: 'notSet' };
}

/** A group without a method clocks in anywhere. The record must still say where that was. */
function matchAnywhere(position: Surroundings['position']): ClockMatch | undefined {
  if (position === 'locating') return undefined;
  if (position === 'failed') return { kind: 'field', by: 'place', result: 'off' };
  return { kind: 'office', by: 'wifi', result: 'none' };
}

/** Undefined for a place without coordinates. */
export const metresToPlace = (from: Point, { latitude: lat, longitude: lng }: AttendanceClockLocation) =>
  lat === null || lng === null ? undefined : distance(from, { lat, lng });

function matchPlaces(places: readonly AttendanceClockLocation[], position: Point | 'failed'): Outcome {
  if (!places.length) return { by: 'place', result: 'notSet' };
  if (position === 'failed') return { by: 'place', result: 'off' };
  const place = places.findLast(
    place => place.validRange !== null && (metresToPlace(position, place) ?? Infinity) <= place.validRange,
  );
  return place
    ? { by: 'place', result: 'matched', name: place.title ?? '' }
    : { by: 'place', result: 'notMatched' };
}

const WIFI_MODES = { connected: 1, scanned: 2 };

function matchWifi(
  method: AttendanceClockMethod,
  grades: WifiSignalList[],
  wifi: Surroundings['wifi'],
): Outcome {
  const networks = method.attendanceClockWifis ?? [];
  const mode = method.wifiMode ?? WIFI_MODES.connected;
  if (!networks.length) return { by: 'wifi', result: 'notSet' };
  if (!Object.values(WIFI_MODES).includes(mode)) return { by: 'wifi', result: 'none' };
  if (!wifi) return { by: 'wifi', result: 'unreadable' };
  if (mode === WIFI_MODES.scanned) return verdictOf(findNetworks(networks, grades, wifi.scans ?? []));

  if (!wifi.connected) return { by: 'wifi', result: 'off' };
  const network = networks.findLast(network => hasBssid(network, wifi.connected?.bssid));
  return network
    ? { by: 'wifi', result: 'matched', ...namesOf(network) }
    : { by: 'wifi', result: 'notMatched' };
}

const hasBssid = ({ macAddress }: AttendanceClockWifi, bssid: string | undefined) =>
  !!bssid && macAddress?.toLowerCase() === bssid.toLowerCase();

const namesOf = ({ title, macAddress }: AttendanceClockWifi) => ({
  name: title ?? '',
  bssid: macAddress ?? '',
});

/** A network that needs no certain signal is enough. The others count only when none of those is in reach. */
function findNetworks(
  networks: AttendanceClockWifi[],
  grades: WifiSignalList[],
  scans: readonly AccessPoint[],
): WifiFinding[] {
  const seen = (network: AttendanceClockWifi) => scans.filter(({ bssid }) => hasBssid(network, bssid));
  const plain = networks.find(network => network.isVerificationSignal === false && seen(network).length);
  if (plain) return [{ ...namesOf(plain), result: 'matched' }];

  return networks
    .filter(network => network.isVerificationSignal)
    .flatMap((network): WifiFinding[] => {
      const grade = grades.find(({ wifiSignal }) => wifiSignal === network.wifiSignal);
      const points = seen(network);
      if (!points.length) return [{ ...namesOf(network), grade, result: 'notMatched' }];
      return points.map(({ ssid, bssid, level }) =>
        level >= (grade?.wifiSignalVaule ?? Infinity)
          ? { name: ssid, bssid, grade, result: 'matched' }
          : { ...namesOf(network), grade, result: 'weak' },
      );
    });
}

function verdictOf(findings: WifiFinding[]): Outcome {
  const found = findings.find(({ result }) => result === 'matched');
  if (found) return { by: 'wifi', result: 'matched', name: found.name, bssid: found.bssid, findings };
  const isWeak = findings.some(({ result }) => result === 'weak');
  return { by: 'wifi', result: isWeak ? 'weak' : 'notMatched', findings };
}
