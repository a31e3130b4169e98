import type { Browser } from 'playwright-core';
import type { Demo } from '../demo/startDemo';
import { phoneContext } from '../e2e/support/phoneContext';
import { signedInStore } from '../e2e/support/signedInStore';

/** Each measurement gets a browser and a demo back end of its own. */
export interface Bench {
  browser: Browser;
  demo: Demo;
}

export type Phone = Awaited<ReturnType<typeof newPhone>>;

/** A phone with an empty cache. The app is not opened yet. `account: null` means that nobody is signed in. */
export async function newPhone({ browser, demo }: Bench, account: string | null = '13800000001') {
  const store = account
    ? await signedInStore(demo, account)
    : { is_agree_privacy: '1', key_is_guide: 'false' };
  const context = await browser.newContext(phoneContext(demo.url, store));
  const page = await context.newPage();
  const devtools = await context.newCDPSession(page);
  const top = () => page.locator('.layer:not([inert])[data-phase=settled]');
  return {
    browser,
    page,
    devtools,
    /** The topmost page. */
    top,
    /** The list on the topmost page. */
    rows: () => top().locator('.overscroll-contain').filter({ visible: true }).first(),
    /** Makes the processor four times slower. */
    slowDown: () => devtools.send('Emulation.setCPUThrottlingRate', { rate: 4 }),
    /** Touches a text. Playwright's own `tap()` runs checks in the page, which would count as the app's time. */
    async touch(text: string | RegExp) {
      await page.waitForTimeout(1000); // the app ignores taps that follow each other quickly
      await page.locator('.tap-guard').waitFor({ state: 'hidden' });
      const box = (await top().getByText(text).filter({ visible: true }).first().boundingBox())!;
      await page.touchscreen.tap(box.x + box.width / 2, box.y + box.height / 2);
    },
    /** Presses the back button and waits until the page has gone. */
    async back() {
      const count = await page.locator('.layer').count();
      await page.goBack();
      await page.waitForFunction(before => document.querySelectorAll('.layer').length < before, count);
    },
  };
}

/** A phone that shows the workbench of a signed-in user. Most measurements begin here. */
export async function openWorkbench(bench: Bench, account?: string) {
  const phone = await newPhone(bench, account);
  await phone.page.goto(bench.demo.url);
  await phone.touch('工作台');
  await phone.top().getByText('全部应用').waitFor();
  return phone;
}
