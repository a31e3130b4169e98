import { Store } from '#/core/Store';
import { LocationFailed, location } from '#/phone/location';
import { allow, PermissionLocation } from '#/phone/permissions';
import type { Point } from '#/phone/points';
import { wifi } from '#/phone/wifi';
import type { ClockPlace } from './rules/clockRequest';
import type { ClockSituation } from './rules/clockView';
import type { Surroundings } from './rules/matchClock';

/** An older position does not count for a clock-in. */
const MAX_POSITION_AGE_MS = 120_000;
/** A clock-in waits so long for the address of its position. Then it goes with the coordinates. */
const ADDRESS_TIMEOUT_MS = 3000;

export interface WhereaboutsState extends Surroundings, Pick<ClockSituation, 'blocked'> {
  /** The position with its address, which comes a little later. */
  place?: ClockPlace;
  /** False until the rights are checked and the Wi-Fi is read. */
  isStarted: boolean;
  isLooking: boolean;
}

/** Where the phone is, and which Wi-Fi it sees. */
export class Whereabouts extends Store<WhereaboutsState> {
  private measuredAt = 0;
  private looking?: Promise<void>;

  constructor() {
    super({ position: 'locating', isStarted: false, isLooking: false });
  }

  /** Looks anew, unless it is looking already. Never fails: the state tells what went wrong. */
  look = (): Promise<void> => {
    if (this.isOld()) this.set({ position: 'locating', place: undefined });
    // Indoors the position can take half a minute. The Wi-Fi need not wait for it.
    if (this.looking) void this.readWifi();
    this.looking ??= this.lookOnce().finally(() => {
      this.looking = undefined;
      this.set({ isLooking: false });
    });
    return this.looking;
  };

  /** Makes sure that the state is true now, and waits until `isEnough` says that more is not needed. */
  async confirm(isEnough: (state: WhereaboutsState) => boolean): Promise<void> {
    if (this.isOld()) void this.look();
    await this.readWifi();
    await this.until(state => !state.isLooking || isEnough(state));
  }

  /** The position with its address, if that comes soon. Undefined without a position. */
  async placeToSend(): Promise<ClockPlace | undefined> {
    const { position, place } = this.state;
    if (typeof position === 'string' || place?.address) return place;
    await Promise.race([this.describe(position), new Promise(done => setTimeout(done, ADDRESS_TIMEOUT_MS))]);
    return this.state.place;
  }

  private isOld = () => Math.abs(Date.now() - this.measuredAt) > MAX_POSITION_AGE_MS;

  private async lookOnce() {
    this.set({ isLooking: true });
    const blocked = await findBlock();
    if (blocked) return this.lose({ blocked });
    if (this.state.blocked) this.set({ blocked, isStarted: false });
    const measuring = this.measure();
    await this.readWifi();
    this.set({ isStarted: true });
    await measuring;
  }

  private async measure() {
    try {
      const position = await location.measure();
      this.measuredAt = Date.now();
      this.set({ position, place: { ...position, address: '', cpd: '' } });
      void this.describe(position);
    } catch (error) {
      if (error instanceof LocationFailed && error.reason === 'refused') this.lose({ blocked: 'permission' });
      else if (this.isOld()) this.lose({});
    }
  }

  private lose({ blocked }: Pick<WhereaboutsState, 'blocked'>) {
    this.measuredAt = 0;
    this.set({ blocked, position: 'failed', place: undefined, isStarted: true });
  }

  private async describe(position: Point) {
    const { address, cpd } = await location.placeAt(position);
    if (address && this.state.position === position) this.set({ place: { ...position, address, cpd } });
  }

  private async readWifi() {
    if (!wifi.isThere) return;
    const none = () => undefined;
    const [connected, scans] = await Promise.all([wifi.connected().catch(none), wifi.scans().catch(none)]);
    this.set({ wifi: { connected, scans } });
  }
}

async function findBlock(): Promise<WhereaboutsState['blocked']> {
  const [isOn, permission] = await Promise.all([
    PermissionLocation.checkLocationService().catch(() => true),
    PermissionLocation.checkPermission(),
  ]);
  if (!isOn) return 'service';
  const isAllowed = permission === 'granted' || (permission === 'prompt' && (await allow('location')));
  return isAllowed ? undefined : 'permission';
}
