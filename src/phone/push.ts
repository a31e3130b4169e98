import { SPUtils } from '#/core/session/SPUtils';
import { host } from './host';

/** The push service only delivers messages. It collects no data and wakes no other apps. */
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
 * Registers the phone with the push service and stores its id. Call it once at each start, after the user has agreed
 * to the privacy terms. The app also works without the service.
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
    // The old number stays on the icon.
  }
}
