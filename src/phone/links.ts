import { host } from './host';

const WEB = ['https:', 'http:'];
const APPS = ['tel:', 'mailto:'];
const MAP_APPS = ['amapuri:', 'baidumap:', 'qqmap:', 'google.navigation:'];

/** Opens a web address, telephone, mail or map link outside the app. Returns whether it worked. */
export async function openLink(url: string): Promise<boolean> {
  const scheme = schemeOf(url);
  if (!scheme) return false;
  if (host.links) return host.links.open(url);
  // A browser can't know whether the map app is installed, and would show its own error page.
  if (MAP_APPS.includes(scheme)) return false;
  const link = document.createElement('a');
  link.href = url;
  link.rel = 'noopener noreferrer';
  if (WEB.includes(scheme)) link.target = '_blank';
  link.click();
  return true;
}

/** Whether the phone has an app for the link. A browser knows this only for web, telephone and mail links. */
export async function canOpen(url: string): Promise<boolean> {
  const scheme = schemeOf(url);
  if (!scheme) return false;
  return host.links ? host.links.canOpen(url) : !MAP_APPS.includes(scheme);
}

/** Opens the phone's dialler with the number. */
export const dial = (number: string) => openLink(`tel:${dialled(number)}`);

/**
 * Without signs such as "*" and "#", which could change the settings of the user's line. A comma stays: the phone waits
 * there before it dials the extension.
 */
export const dialled = (number: string) => number.replace(/[^\d+,]/g, '');

/** The scheme of the link, if it is an allowed one. */
function schemeOf(url: string) {
  const scheme = /^[a-z][a-z.]*:/i.exec(url)?.[0].toLowerCase();
  return scheme && [...WEB, ...APPS, ...MAP_APPS].includes(scheme) ? scheme : undefined;
}
