import { SPUtils } from '../core/SPUtils';

/** An id that no other phone has. Made once; a browser tells none. */
export function platformUDID(): string {
  const id = SPUtils.getDeviceId() || randomId();
  SPUtils.setDeviceId(id);
  return id;
}

// `crypto.randomUUID` is missing on plain http, as when a phone opens the demo of a desk in the same network.
const randomId = () =>
  Array.from(crypto.getRandomValues(new Uint8Array(16)), byte => byte.toString(16).padStart(2, '0')).join('');

/** "Xiaomi 14", as far as the browser tells it. */
export function platformModel(): string {
  const agent = globalThis.navigator?.userAgent ?? '';
  return (
    /Android [\d.]+; ([^;)]+)/.exec(agent)?.[1] ??
    /\b(iPhone|iPad|Macintosh|Windows|Linux)/.exec(agent)?.[1] ??
    'Browser'
  );
}

/** "Android14" on a phone. */
export function platformVersion(): string {
  const agent = globalThis.navigator?.userAgent ?? '';
  const [, system, version] = /(Android|iPhone OS|Chrome|Firefox|Safari)[ /]([\d._]+)/.exec(agent) ?? [];
  return system && version ? `${system}${version.replaceAll('_', '.')}` : 'Browser';
}
