/*
 * Checks the link built for each map app, which apps are offered, and the way from app to web page
 * to notice. Mocked link functions on a global host stand in for the phone, and each test sets
 * their answers.
 */
import { beforeEach, expect, test, vi } from 'vitest';
import { settings } from '#/core/config/settings';
import { notices } from '#/core/notices';
import { getAvailableMaps, launchMapApp, mapApps } from './navigation';

/**
 * Runs before the imports, so the host is already there when the modules load.
 */
const links = vi.hoisted(() => {
  const links = { canOpen: vi.fn(), open: vi.fn() };
  globalThis.vudaHost = { links };
  return links;
});
beforeEach(() => void vi.resetAllMocks());

const to = { lat: 39.915, lng: 116.404 };
/**
 * The space and the & test the encoding: a bare & would end the parameter early.
 */
const name = '客户 A&B';
const encoded = '%E5%AE%A2%E6%88%B7%20A%26B';

// The number is an index into `mapApps`, so reordering that list breaks these rows.
test.each([
  [0, `amapuri://route/plan/?dlat=39.915&dlon=116.404&dname=${encoded}&dev=0&t=0`],
  // This one has coordinates of its own.
  [
    1,
    'baidumap://map/direction?destination=39.92133699351022,116.41036949371029&mode=driving&src=ruzazuz_voz',
  ],
  [2, `qqmap://map/routeplan?type=drive&to=${encoded}&tocoord=39.915,116.404&referer=ruzazuz_voz`],
  [3, 'google.navigation:q=39.915,116.404'],
])('app %i is told where to go', (app, link) => {
  expect(mapApps[app]!.linkTo(name, to)).toBe(link);
});

test('only apps on the phone are offered', async () => {
  links.canOpen.mockImplementation(async url => /^(google|amap)/.test(url));
  expect((await getAvailableMaps()).map(app => app.name)).toEqual(['高德地图', 'Google 地图']);
});

test('when the phone refuses the link, a web page leads the way', async () => {
  // The first answer is for the app's link, the second for the web page.
  links.open.mockResolvedValueOnce(false).mockResolvedValueOnce(true);
  await launchMapApp(mapApps[0]!, name, { lat: 39.9, lng: 116 });
  expect(links.open).toHaveBeenLastCalledWith(
    `${settings.mapSite}navigation?to=116.0,39.9&toName=${encoded}&mode=car`,
  );
  links.open.mockResolvedValue(false);
  await launchMapApp(mapApps[0]!, name, to);
  expect(notices.state.notice?.text).toBe('无法打开高德地图');
  // A rejection ends in the catch branch, which has its own text.
  links.open.mockRejectedValue(new Error());
  await launchMapApp(mapApps[1]!, name, to);
  expect(notices.state.notice?.text).toBe('打开百度地图失败');
});
