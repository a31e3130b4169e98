import { toast } from '#/core/notices';
import { Store } from '#/core/Store';
import { host } from './host';

type PermissionKind = keyof typeof reasons;

const reasons = {
  camera: {
    title: '拍摄权限说明',
    text: '使用拍摄照片和视频、完成扫码二维码',
    refused: '请在您的手机设置中打开相机权限',
  },
  location: {
    title: '定位权限说明',
    text: '用于完成安全保障服务、基于位置的考勤打卡服务、给程序用于地理位置服务相关功能',
    refused: '请在您的手机设置中打开定位权限',
  },
  phone: {
    title: '电话权限说明',
    text: '允许App拨打电话、查看通话记录等功能',
    refused: '请在您的手机设置中打开电话权限',
  },
};

/** Why the app asks, shown above the page while the system's own question is open. */
export const explanation = new Store<{ shown?: { title: string; text: string } }>({});

/** The permissions that were already explained since the app started. */
const explained = new Set<PermissionKind>();
const granted = new Set<PermissionKind>();

/** Asks for a permission unless it is granted. After a refusal, the user is told where to grant it. */
export async function allow(kind: PermissionKind): Promise<boolean> {
  const { title, text, refused } = reasons[kind];
  const isNew = !explained.has(kind);
  const isGranted = (await stateOf(kind)) === 'granted';
  explained.add(kind);
  if (isGranted) {
    if (kind === 'camera') granted.add(kind); // some browsers open a camera only if nothing is asked before
    return true;
  }
  if (isNew && !explanation.state.shown) explanation.set({ shown: { title, text } });
  try {
    if (await ask[kind]()) {
      granted.add(kind);
      return true;
    }
  } finally {
    explanation.set({ shown: undefined });
  }
  toast(refused);
  return false;
}

/** Checks why there may be no position. The user is not asked. */
export const PermissionLocation = {
  checkPermission: () => stateOf('location'),
  /** A browser can't check this. If the service is off, locating fails later. */
  checkLocationService: async () => (await host.rights?.isLocationOn()) ?? true,
};

async function stateOf(kind: PermissionKind): Promise<PermissionState> {
  // Some browsers say "prompt" again after each use, though they do not ask twice.
  if (granted.has(kind)) return 'granted';
  if (kind === 'phone') return host.rights ? host.rights.state(kind) : 'granted';
  const name = kind === 'location' ? 'geolocation' : kind;
  try {
    return (await navigator.permissions.query({ name: name as PermissionName })).state;
  } catch {
    return 'prompt'; // not every browser supports the query
  }
}

/** Opens the system settings, where the user can grant a permission. False if the app can't open them. */
export async function openSettings(page: 'app' | 'wifi' | 'location'): Promise<boolean> {
  await host.rights?.openSettings(page);
  return !!host.rights;
}

/** A browser asks at the first use. Other failures than a refusal count as granted. */
const ask: Record<PermissionKind, () => Promise<boolean>> = {
  async camera() {
    try {
      const stream = await navigator.mediaDevices.getUserMedia({ video: { facingMode: 'environment' } });
      for (const track of stream.getTracks()) track.stop();
      return true;
    } catch (error) {
      return !(error instanceof DOMException && error.name === 'NotAllowedError');
    }
  },
  location: () =>
    new Promise(answer => {
      // The time-out also runs while the question is open. With a time-out of 0 the user is not asked at all.
      navigator.geolocation.getCurrentPosition(
        () => answer(true),
        error => answer(error.code !== error.PERMISSION_DENIED),
        { maximumAge: Number.POSITIVE_INFINITY, timeout: 30_000 },
      );
      // The answer is often there long before a position.
      navigator.permissions?.query({ name: 'geolocation' }).then(
        status => (status.onchange = () => answer(status.state === 'granted')),
        () => {},
      );
    }),
  phone: async () => host.rights!.ask('phone'),
};
