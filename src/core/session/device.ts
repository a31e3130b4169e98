import { SPUtils } from './SPUtils';

/** What the native shell says of the phone: see `phone/host.ts`. */
const shell = globalThis.vudaHost?.device;

/** The unique id of this phone. A browser has none, so a random one is made and stored. */
export function platformUDID(): string {
  const id = shell?.id || SPUtils.getDeviceId() || randomId();
  if (id !== SPUtils.getDeviceId()) SPUtils.setDeviceId(id);
  return id;
}

// `crypto.randomUUID` is missing on plain http, for example when a phone opens the demo in the local network.
const randomId = () =>
  Array.from(crypto.getRandomValues(new Uint8Array(16)), byte => byte.toString(16).padStart(2, '0')).join('');

/** "Xiaomi 14", if the browser knows it. */
export const platformModel = () => shell?.model || hints.model || modelIn(agent);

/** "Android14" on a phone. */
export const platformVersion = () =>
  shell?.version ||
  (hints.platform === 'Android' && `Android${Number.parseInt(hints.platformVersion, 10)}`) ||
  systemIn(agent);

const agent = globalThis.navigator?.userAgent ?? '';

interface Hints {
  model: string;
  platform: string;
  platformVersion: string;
}

/** Newer browsers give these only on request. Their user agent calls every phone "K" with Android 10. */
let hints: Hints = { model: '', platform: '', platformVersion: '' };

declare global {
  interface Navigator {
    userAgentData?: { getHighEntropyValues(names: string[]): Promise<Hints> };
  }
}

globalThis.navigator?.userAgentData?.getHighEntropyValues(Object.keys(hints)).then(
  told => (hints = told),
  () => {},
);

export function modelIn(agent: string): string {
  const phone = /Android [\d.]+; ([^;)]+)/.exec(agent)?.[1];
  if (phone) return phone === 'K' ? 'Android' : phone;
  return /\b(iPhone|iPad|Macintosh|Windows|Linux)/.exec(agent)?.[1] ?? 'Browser';
}

export function systemIn(agent: string): string {
  const [, system, version] = /(Android|iPhone OS|Chrome|Firefox|Safari)[ /]([\d._]+)/.exec(agent) ?? [];
  return system && version ? `${system}${version.replaceAll('_', '.')}` : 'Browser';
}
