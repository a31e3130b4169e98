import { host } from './host';

export interface AccessPoint {
  /** The name; empty for a hidden network. */
  ssid: string;
  /** The address of the transmitter. */
  bssid: string;
  /** In dBm, so -50 is strong and -90 weak. */
  level: number;
}

/** The Wi-Fi around the phone. A browser cannot see it: `isThere` is false then, and nothing is ever found. */
export const wifi = {
  isThere: !!host.wifi,
  /** The network in use, or undefined. */
  connected: async (): Promise<{ ssid?: string; bssid?: string } | undefined> =>
    (await host.wifi?.connected()) ?? undefined,
  /** What the last scan found, or undefined when that may not be read. */
  scans: async (): Promise<AccessPoint[] | undefined> => (await host.wifi?.scans()) ?? undefined,
};
