import gcoord from 'gcoord';
import { settings } from '#/core/config/settings';
import { formatReal } from '#/core/format/formats';
import { notice } from '#/core/notices';
import { host } from './host';
import { canOpen, openLink } from './links';
import type { Point } from './points';

/** A map app with navigation for cars. */
interface MapApp {
  name: string;
  /** A link that is used to check whether the app is installed. */
  test: string;
  linkTo(name: string, to: Point): string;
}

const amap: MapApp = {
  name: '高德地图',
  test: 'amapuri://route/plan/?',
  linkTo: (name, { lat, lng }) =>
    `amapuri://route/plan/?dlat=${formatReal(lat)}&dlon=${formatReal(lng)}&dname=${encodeURIComponent(name)}&dev=0&t=0`,
};

/** In the order in which they are offered. */
export const mapApps: readonly MapApp[] = [
  amap,
  {
    name: '百度地图',
    test: 'baidumap://map/direction?',
    linkTo: (_, { lat, lng }) => {
      const [ownLng, ownLat] = gcoord.transform([lng, lat], gcoord.GCJ02, gcoord.BD09);
      return `baidumap://map/direction?destination=${formatReal(ownLat)},${formatReal(ownLng)}&mode=driving&src=ruzazuz_voz`;
    },
  },
  {
    name: '腾讯地图',
    test: 'qqmap://map/routeplan?',
    linkTo: (name, { lat, lng }) =>
      `qqmap://map/routeplan?type=drive&to=${encodeURIComponent(name)}&tocoord=${formatReal(lat)},${formatReal(lng)}&referer=ruzazuz_voz`,
  },
  {
    name: 'Google 地图',
    test: 'google.navigation:q=',
    linkTo: (_, { lat, lng }) => `google.navigation:q=${formatReal(lat)},${formatReal(lng)}`,
  },
];

/** The installed map apps. A browser can't check that, so it offers the one that also has a web page. */
export async function getAvailableMaps(): Promise<MapApp[]> {
  if (!host.links) return [amap];
  const areThere = await Promise.all(mapApps.map(app => canOpen(app.test)));
  return mapApps.filter((_, index) => areThere[index]);
}

/** Starts the navigation in the app, or on its web page if the phone can't open the link. */
export async function launchMapApp(app: MapApp, name: string, to: Point): Promise<void> {
  const query = `to=${formatReal(to.lng)},${formatReal(to.lat)}&toName=${encodeURIComponent(name)}&mode=car`;
  try {
    const isOpen =
      (await openLink(app.linkTo(name, to))) || (await openLink(`${settings.mapSite}navigation?${query}`));
    if (!isOpen) notice.error(`无法打开${app.name}`);
  } catch {
    notice.error(`打开${app.name}失败`);
  }
}
