import { writeFile } from 'node:fs/promises';
import type { Browser } from 'playwright-core';
import { type Demo, startDemo } from '../../demo/startDemo';
import { standAtGate } from '../../e2e/attendance/clocking';
import { launchChromium } from '../../e2e/support/launchChromium';
import { phoneContext } from '../../e2e/support/phoneContext';
import { signedInStore } from '../../e2e/support/signedInStore';
import { scenes } from './scenes';

/** The clock of the demo and of the phones: a working day, just before the shift. */
const NOW = Date.parse('2026-11-18T08:21:30+08:00');
/** Time for a page to load and end its animations. */
const REST_MS = 1_200;
const WEBP_QUALITY = 0.86;

/** Photographs the built app, and puts the pictures side by side. The machine needs a Chinese font. */
export async function makeStrip(file: string) {
  setClock(NOW);
  const demo = await startDemo();
  const browser = await launchChromium();
  try {
    const store = await signedInStore(demo, '13800000001');
    const pictures = await Promise.all(scenes.map(scene => photograph(browser, demo, store, scene)));
    await writeFile(file, await sideBySide(browser, pictures));
    console.log(`${file} is new.`);
  } finally {
    await browser.close();
    demo.close();
  }
}

async function photograph(
  browser: Browser,
  demo: Demo,
  store: Record<string, string>,
  { steps, ready }: (typeof scenes)[number],
) {
  const page = await browser.newPage({
    ...phoneContext(demo.url, store),
    viewport: { width: 375, height: 760 },
    reducedMotion: 'reduce',
  });
  await page.addInitScript(setClock, NOW);
  await standAtGate(page);
  await page.goto(demo.url);
  const top = page.locator('.layer:not([inert])[data-phase=settled]');
  const inSight = page.locator(':not([inert] *)').filter({ visible: true });
  for (const step of steps) {
    if (typeof step === 'object' && 'search' in step) {
      await top.getByRole('searchbox').and(inSight).fill(step.search);
      await page.keyboard.press('Enter');
    } else {
      const named = top.getByText(step, { exact: true }).or(top.getByLabel(step, { exact: true }));
      await named.and(inSight).first().tap();
    }
    await page.waitForTimeout(REST_MS);
  }
  await top.getByText(ready).and(inSight).first().waitFor();
  await page.waitForTimeout(REST_MS);
  return page.screenshot();
}

async function sideBySide(browser: Browser, pictures: Buffer[]) {
  const page = await browser.newPage({ viewport: { width: 1800, height: 700 }, deviceScaleFactor: 1.25 });
  const figures = pictures.map(
    (picture, index) =>
      `<figure><img src="${addressOf(picture)}"><figcaption>${scenes[index]!.caption}</figcaption></figure>`,
  );
  await page.setContent(`<style>
    body { margin: 0 }
    main { display: flex; gap: 22px; padding: 36px 34px 24px; border-radius: 24px;
           background: linear-gradient(120deg, #dfe8ff, #eef2fb 55%, #dff3ee) }
    figure { flex: 1; min-width: 0; margin: 0 }
    img { display: block; box-sizing: border-box; width: 100%; border: 5px solid #1d2433; border-radius: 26px;
          box-shadow: 0 12px 24px #1d243333 }
    figcaption { margin-top: 18px; text-align: center; font: 600 24px 'Open Sans', sans-serif; color: #1d2433 }
  </style><main>${figures.join('')}</main>`);
  const strip = await page.locator('main').screenshot({ omitBackground: true });
  const webp = await page.evaluate(toWebp, [addressOf(strip), WEBP_QUALITY] as const);
  return Buffer.from(webp.split(',')[1]!, 'base64');
}

/** Starts the clock at this moment. Playwright's own clock would also change the times of taps. */
function setClock(now: number) {
  const realNow = Date.now;
  const shift = now - realNow();
  Date.now = () => realNow() + shift;
  globalThis.Date = new Proxy(Date, {
    construct: (real, args) => Reflect.construct(real, args.length ? args : [Date.now()]),
  });
}

const addressOf = (png: Buffer) => `data:image/png;base64,${png.toString('base64')}`;

/** Runs in the browser. */
async function toWebp([src, quality]: readonly [string, number]) {
  const image = Object.assign(new Image(), { src });
  await image.decode();
  const canvas = Object.assign(document.createElement('canvas'), {
    width: image.width,
    height: image.height,
  });
  canvas.getContext('2d')!.drawImage(image, 0, 0);
  return canvas.toDataURL('image/webp', quality);
}
