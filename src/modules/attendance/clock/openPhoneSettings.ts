import { openSettings } from '#/phone/permissions';
import { confirm } from '#/ui/overlays/overlays';

const ways = {
  app: '请在浏览器的网站设置中允许获取位置，并确认手机定位已开启。',
  location: '请在手机设置中开启定位服务。',
  wifi: '请在手机设置中开启并连接 WiFi。',
};

/** A browser can't open the phone's settings. There the user reads what to do. */
export async function openPhoneSettings(page: keyof typeof ways): Promise<void> {
  if (!(await openSettings(page))) await confirm(ways[page], { ok: '知道了', cancel: false });
}
