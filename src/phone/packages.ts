import { type Host, host } from './host';

export type Packages = NonNullable<Host['packages']>;

const LOWEST_ANDROID_LEVEL = 16;
/** Taken when the shell does not say: Android 9, whose rules are the stricter ones. */
const ASSUMED_ANDROID_LEVEL = 28;

/** What the shell does for an update of the app. Undefined in a browser, which has no package to update. */
export const packages: Packages | undefined = host.packages;

/** The version of the running app: "1.4.2" or "1.4.2+37". */
export const appVersion = async (): Promise<string> =>
  (await packages?.getAppVersion().catch(() => null)) ?? __APP_VERSION__;

/** The same without its build number, as users and the version history know it. */
export const releaseVersion = async () => (await appVersion()).split('+')[0]!;

export async function androidLevel(shell: Packages) {
  const level = Math.trunc(Number(await shell.getAndroidSdkVersion().catch(() => 0)));
  return level >= LOWEST_ANDROID_LEVEL ? level : ASSUMED_ANDROID_LEVEL;
}
