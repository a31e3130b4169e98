import { setTimeout as delay } from 'node:timers/promises';
import type { Browser, Locator, Route } from 'playwright-core';
import { afterAll, expect, onTestFinished } from 'vitest';
import { type Demo, startDemo } from '../../demo/startDemo';
import { launchChromium } from './launchChromium';
import { phoneContext } from './phoneContext';
import { signedInStore } from './signedInStore';

/** Longer than the fading of a page with reduced motion, so that no animation hides a fault. */
const DOUBLE_TAP_GAP_MS = 220;

let browser: Promise<Browser> | undefined;
afterAll(async () => (await browser)?.close());

interface Options {
  /** Who is signed in already, in the first organisation. Null: nobody, as in a newly installed app. */
  account?: string | null;
  /** Which of the account's organisations is the current one, counted from 0. */
  organisation?: number;
  /** Further entries of the app's store. */
  store?: Record<string, string>;
  /** A demo that runs already: this is another phone at the same back end. */
  demo?: Demo;
  /** Further switches of the browser, such as those of a camera. */
  args?: string[];
  /** Added to the app's address: "?gallery=form". */
  query?: string;
}

/** The built app on a phone of its own, with a demo back end of its own. Both end with the test. */
export async function openApp({
  account = '13800000001',
  organisation,
  store,
  demo,
  args,
  query = '',
}: Options = {}) {
  const back = demo ?? (await newDemo());
  const phone = await (args ? launchChromium(args) : (browser ??= launchChromium()));
  if (args) onTestFinished(() => phone.close());
  const entries: Record<string, string> = {
    ...(account && (await signedInStore(back, account, organisation))),
    ...store,
  };
  const context = await phone.newContext({ ...phoneContext(back.url, entries), reducedMotion: 'reduce' });
  context.setDefaultTimeout(30_000);
  onTestFinished(() => context.close());
  const page = await context.newPage();
  const crashes: Error[] = [];
  page.on('pageerror', crash => crashes.push(crash));
  onTestFinished(() => expect(crashes).toEqual([]));
  await page.goto(back.url + query);

  /** The topmost page or dialog, the only one that takes taps. */
  const top = () => page.locator('.layer:not([inert])[data-phase=settled]');
  // A time limit only says what did not appear. This says what was there instead.
  onTestFinished(async ({ task }) => {
    if (task.result?.state !== 'fail') return;
    const shown = await page.locator('body').innerText().catch(String);
    console.error(`The app of ${account ?? 'nobody'} showed:\n${shown}`);
  });
  /**
   * Waits until taps count again after a page or an overlay has opened or closed. Playwright's own `tap()` and
   * `click()` wait by themselves; call this before `page.touchscreen` or `page.mouse`.
   */
  const tapsCount = () => page.evaluate(untilTapsCount);
  // Without this, Playwright would scroll the page between its attempts to tap.
  await page.addLocatorHandler(page.locator('.tap-guard'), () => tapsCount().catch(() => {}), {
    noWaitAfter: true,
  });
  const title = () => top().locator('h1').filter({ visible: true }).first().textContent();
  const inSight = page.locator(':not([inert] *)').filter({ visible: true });
  /** The buttons in sight with exactly this name. Tabs that are not selected stay on the page, but don't count. */
  const button = (name: string | RegExp, within = top()) =>
    within.getByRole('button', { name, exact: true }).and(inSight);
  const press = (name: string | RegExp, within?: Locator) => button(name, within).first().tap();
  /** Waits until the page with this title is on top. */
  const opened = (text: string | RegExp) =>
    typeof text === 'string' ? expect.poll(title).toBe(text) : expect.poll(title).toMatch(text);
  /** Presses the phone's back button. */
  const goBack = () => page.evaluate(() => history.back());
  /** The requests whose path ends with this text, or fits this pattern. */
  const sent = (path: string | RegExp) =>
    back.requests.filter(one => (typeof path === 'string' ? one.path.endsWith(path) : path.test(one.path)));
  return {
    demo: back,
    title,
    button,
    /** Taps the first button with exactly this name. */
    press,
    /** Does an action that asks first. */
    async act(name: string) {
      await press(name);
      await press('确定');
    },
    /** Searches the list or the picker in sight. */
    async search(text: string) {
      const field = top().getByRole('searchbox').and(inSight);
      await field.fill(text);
      await field.press('Enter');
    },
    /** The label of a form's row, with or without its star. */
    row: (label: string, within = top()) => within.getByText(new RegExp(`^\\*?${label}\\*?$`)).last(),
    /** A line of a form, by its heading: `line(2)` is 产品分录2. */
    line: (number: number, name = '产品分录') =>
      top().getByRole('region', { name: `${name}${number}`, exact: true }),
    /** Waits for a notice. */
    said: (text: string | RegExp) => page.getByRole('status').getByText(text).first().waitFor(),
    opened,
    sent,
    /** The bodies of these requests. */
    bodies: (path: string | RegExp) => sent(path).map(({ body }) => body),
    /** Handles the next such request. Don't use `times: 1`: when Playwright removes its last route, a request may hang. */
    routeOnce(url: string | RegExp, handle: (route: Route) => unknown) {
      let requests = 0;
      return page.route(url, route => (requests++ ? route.fallback() : handle(route)));
    },
    /** Opens a tile of the tab 工作台. */
    async openTile(name: string) {
      await page.getByRole('navigation').getByText('工作台').tap();
      await top().getByText(name, { exact: true }).filter({ visible: true }).first().tap();
    },
    tapsCount,
    page,
    top,
    /** Taps the first visible element with this text. */
    tap: (text: string | RegExp) => top().getByText(text).filter({ visible: true }).first().tap(),
    /** Two real touches on the same spot. The second does not wait for anything that the first one causes. */
    async doubleTap(target: Locator) {
      await target.tap({ trial: true });
      const { x, y, width, height } = (await target.boundingBox())!;
      const touch = () => page.touchscreen.tap(x + width / 2, y + height / 2);
      await tapsCount();
      await Promise.all([touch(), delay(DOUBLE_TAP_GAP_MS).then(touch)]);
    },
    /** Pulls the page down with a finger, to refresh it. */
    async pullDown() {
      await tapsCount();
      const devtools = await context.newCDPSession(page);
      const touch = (type: 'touchStart' | 'touchMove' | 'touchEnd', y?: number) =>
        devtools.send('Input.dispatchTouchEvent', { type, touchPoints: y ? [{ x: 6, y }] : [] });
      await touch('touchStart', 300);
      for (const y of [340, 420, 500]) await touch('touchMove', y);
      await touch('touchEnd');
    },
    back: goBack,
    /** Goes back once for each title, and waits for the page with that title. */
    async backTo(...titles: (string | RegExp)[]) {
      for (const text of titles) {
        await tapsCount();
        await goBack();
        await opened(text);
      }
    },
  };
}

export type App = Awaited<ReturnType<typeof openApp>>;

/** Runs in the browser. */
async function untilTapsCount() {
  while (document.querySelector('.tap-guard:not([hidden])')) await new Promise(requestAnimationFrame);
}

async function newDemo() {
  const demo = await startDemo();
  onTestFinished(demo.close);
  return demo;
}
