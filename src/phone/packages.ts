import { type Host, host } from './host';

export type Packages = NonNullable<Host['packages']>;

/** Downloads and installs a new version of the app. Undefined in a browser, which has no package to update. */
export const packages: Packages | undefined = host.packages;

/** The version of the running app: "1.4.2" or "1.4.2+37". */
export const appVersion = async (): Promise<string> => (await packages?.version()) ?? __APP_VERSION__;
