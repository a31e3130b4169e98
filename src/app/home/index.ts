import { MessagePage } from '#/modules/messages';
import { lazyPage, type Page } from '#/stack';

/** Its code is fetched together with that of its first tab. */
export const MainHomePage: Page = lazyPage(async () => {
  const [home] = await Promise.all([import('./MainHomePage'), MessagePage.load?.()]);
  return home;
});
