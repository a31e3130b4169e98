import { ServerConfigUtil } from '#/core/config/ServerConfigUtil';
import { busy, notice } from '#/core/notices';
import { lazyPage, showOverlay } from '#/stack';
import { chooseServer } from './chooseServer';

const BrandSheet = lazyPage(() => import('./BrandSheet'));

/** Lets the user choose whose installation of the platform to sign in to. Answers whether they did. */
export async function chooseBrand() {
  // Without a network, the stored list is used.
  const isFresh = await busy(ServerConfigUtil.getServerConfigs());
  const brands = ServerConfigUtil.getLocalServerConfigs();
  if (!isFresh && !brands.length) return notice.error('品牌列表获取失败，请重试');
  const brand = await showOverlay(BrandSheet, { brands });
  if (!brand) return;
  const { brandName, protocol, domain } = brand;
  const at = (part: string) => `${protocol}://${part}.${domain}/`;
  chooseServer('custom', { name: brandName, api: at('api'), web: at('h5') });
  notice.success(`设置成功：${brandName}`);
  return true;
}
