import { notice } from '#/core/notices';
import { getAvailableMaps, launchMapApp } from '#/phone/navigation';
import type { Point } from '#/phone/points';
import { chooseAction } from '#/ui/overlays/overlays';

/** Opens a map app with the route to a place by car. If the phone has several map apps, the user chooses one. */
export async function openNavigation(name: string, to: Point): Promise<void> {
  if (!to.lat || !to.lng) return notice.error('位置信息不完整');
  const [first, ...others] = await getAvailableMaps();
  if (!first) return notice.error('未检测到可用的地图应用');
  if (!others.length) return launchMapApp(first, name, to);
  const choices = [first, ...others].map(app => ({
    label: app.name,
    run: () => launchMapApp(app, name, to),
  }));
  await chooseAction('选择地图', choices);
}
