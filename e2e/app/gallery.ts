import { openApp } from '../support/phone';
import { specialBuild } from '../support/specialBuild';

/** The normal build leaves the gallery out. */
const demoWithGallery = specialBuild({ mode: 'gallery' });

/** Like `openApp`, on one page of the gallery: for widgets and kits in states that no real page shows. */
export async function openGallery(name: string) {
  const app = await openApp({ demo: await demoWithGallery(), query: `?gallery=${name}` });
  await app.page.locator('.layer[data-phase=settled]').nth(1).waitFor();
  return app;
}
