import { type Host, host } from './host';
import { openLink } from './links';

/** How a new version of the app comes onto the phone. A browser has its own way with downloads, and takes over. */
export const packages: NonNullable<Host['packages']> = host.packages ?? {
  version: async () => __APP_VERSION__,
  download: async ({ url }) => url,
  mayInstall: async () => true,
  askToInstall: async () => {},
  install: async url => void (await openLink(url)),
};
