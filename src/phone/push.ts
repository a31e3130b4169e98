import { SPUtils } from '#/core/SPUtils';
import { host } from './host';

/** The push service runs for this app and does nothing else: it collects nothing and wakes nothing. */
const options = {
  channel: 'theChannel',
  production: true,
  debug: false,
  auth: true,
  smartPush: false,
  geofence: false,
  autoWakeup: false,
  linkMerge: false,
  dataInsights: false,
  collect: {
    imsi: false,
    mac: false,
    wifi: false,
    bssid: false,
    ssid: false,
    imei: false,
    cell: false,
    gps: false,
  },
  authority: { alert: true, badge: true, sound: true },
};

/**
 * Makes the phone known to the push service and keeps the id that it gets there. To be called once a start,
 * after the user has agreed to the privacy terms. Without the service the app works as before.
 */
export async function registerPush(): Promise<void> {
  try {
    const id = await host.push?.register(options);
    if (id) SPUtils.setRegistrationId(id);
  } catch {
    // The id of an earlier start stays.
  }
}

/** Calls back when the user opens the app by tapping a notification. */
export function onPushOpened(listener: () => void) {
  host.push?.onOpened(() => {
    clearBadge();
    listener();
  });
}

/** Takes the number off the app's icon. */
export function clearBadge() {
  try {
    if (host.push) host.push.setBadge(0);
    else void navigator.clearAppBadge?.().catch(() => {});
  } catch {
    // An old number on the icon harms nobody.
  }
}
