import { settings } from '#/core/config/settings';
import { notice } from '#/core/notices';
import { openLink } from './links';

/** Opens the public register in which this app is listed. */
export async function launchURL(): Promise<void> {
  if (!(await openLink(settings.filingSite))) notice.error(`暂不能处理这条链接:${settings.filingSite}`);
}
