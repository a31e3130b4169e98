import { gzipSync } from 'node:zlib';
import { type Browser, type CDPSession, chromium, type Page } from 'playwright-core';
import { startDemo } from '../demo/startDemo';
import { chromiumPath } from '../e2e/chromiumPath';

type Demo = Awaited<ReturnType<typeof startDemo>>;

/** Prints how quick the app is on a slow phone. It judges nothing. */
export async function measure() {
  const demo = await startDemo();
  const browser = await chromium.launch({ executablePath: chromiumPath() });
  try {
    const context = await browser.newContext({
      viewport: { width: 375, height: 812 },
      deviceScaleFactor: 2,
      isMobile: true,
      hasTouch: true,
      locale: 'zh-CN',
      timezoneId: 'Asia/Shanghai',
    });
    const page = await context.newPage();
    const devtools = await context.newCDPSession(page);
    await firstScreen(page, demo);
    await signIn(page);
    await pages(browser, page, devtools);
    await longList(browser, page, devtools, demo);
    await memory(page, devtools);
  } finally {
    await browser.close();
    demo.close();
  }
}

const say = (what: string, value: string | number, aim: string) =>
  console.log(`  ${what.padEnd(52)} ${String(value).padStart(8)}   aim ${aim}`);

async function firstScreen(page: Page, demo: Demo) {
  const scripts = new Map<string, Promise<number>>();
  page.on('response', response => {
    if (response.request().resourceType() !== 'script') return;
    scripts.set(
      response.url(),
      response.body().then(body => gzipSync(body).length),
    );
  });
  await page.addInitScript(() => {
    localStorage.setItem('is_agree_privacy', '1');
    localStorage.setItem('key_is_guide', 'false');
  });
  await page.goto(demo.url);
  await page.getByPlaceholder('请输入账号或手机号').fill('13800000001');
  const sizes = await Promise.all(scripts.values());
  const sum = sizes.reduce((one, other) => one + other, 0);
  say('JavaScript before the sign-in page can be used, KiB', (sum / 1024).toFixed(1), 'at most 150');
}

async function signIn(page: Page) {
  await page.getByPlaceholder('请输入密码').fill('demo1234');
  await page.getByRole('checkbox').tap({ position: { x: 14, y: 14 } });
  await page.getByRole('button', { name: '登录', exact: true }).tap();
  await page.getByText('苏州恒精机械有限公司').tap();
  await page.getByText('工作台').last().tap();
}

const top = (page: Page) => page.locator('.layer:not([inert])[data-phase=settled]');
async function openList(page: Page) {
  await page.waitForTimeout(1000); // an application is opened once a second, however often it is tapped
  const { x, y, width, height } = (await top(page).getByText('外出登记').first().boundingBox())!;
  // A bare touch: what `tap()` looks up in the page beforehand would count as the app's own time.
  await page.touchscreen.tap(x + width / 2, y + height / 2);
}
const rows = (page: Page) => top(page).locator('.overscroll-contain').filter({ visible: true }).first();

async function pages(browser: Browser, page: Page, devtools: CDPSession) {
  await openList(page); // now its code is there, and compiled
  await rows(page).waitFor();
  await leave(page);
  await devtools.send('Emulation.setCPUThrottlingRate', { rate: 4 });

  const waits: number[] = [];
  for (let round = 0; round < 5; round++) {
    await page.evaluate(() => {
      let tapped = 0;
      addEventListener('click', event => (tapped = event.timeStamp), { once: true, capture: true });
      new MutationObserver((_changes, observer) => {
        if (!document.querySelector('.layer[data-phase=entering]')) return;
        observer.disconnect();
        // The frame after the next one begins when the new page has been painted.
        requestAnimationFrame(() =>
          setTimeout(() =>
            document.documentElement.setAttribute('data-wait', String(performance.now() - tapped)),
          ),
        );
      }).observe(document.body, {
        subtree: true,
        childList: true,
        attributes: true,
        attributeFilter: ['data-phase'],
      });
    });
    await openList(page);
    await rows(page).waitFor();
    waits.push(Number(await page.evaluate(() => document.documentElement.getAttribute('data-wait'))));
    await leave(page);
  }
  say('Tap to the first picture of a pushed page, ms', Math.round(median(waits)), '100');

  const slides: number[] = [];
  for (let round = 0; round < 3; round++) {
    slides.push(await framesPerSecond(browser, page, 300, () => openList(page)));
    await leave(page);
  }
  say('Frames a second while a page slides in', Math.round(median(slides)), '55');
}

async function longList(browser: Browser, page: Page, devtools: CDPSession, demo: Demo) {
  const items = Array.from({ length: 5000 }, (_, index) => ({
    id: `outing-${index}`,
    userName: '陈建国',
    typeName: '客户拜访',
    creationTime: '2026-05-01T08:30:00',
    goOutDate: '2026-05-01T08:30:00',
    correlationTypeText: '无',
    address: `江苏省苏州市吴中区吴中大道${index}号`,
    goOutRegistrationImages: [],
  }));
  demo.next('POST /api/gooutregistration/page-noauth', { status: 200, json: { items, totalCount: 5000 } });
  await openList(page);
  const list = rows(page);
  await list.getByText('吴中大道2号').waitFor();
  const drawn = await framesPerSecond(browser, page, 2000, () =>
    list.evaluate(async scroller => {
      performance.mark('move');
      const start = performance.now();
      // 3,000 pixels a second: a strong flick.
      for (let now = start; now - start < 2000; now = await new Promise(requestAnimationFrame))
        scroller.scrollTop = (now - start) * 3;
    }),
  );
  say('Frames a second while 5,000 rows scroll', Math.round(drawn), '55');
  await leave(page);
  await devtools.send('Emulation.setCPUThrottlingRate', { rate: 1 });
}

async function memory(page: Page, devtools: CDPSession) {
  await page.emulateMedia({ reducedMotion: 'reduce' }); // shorter movements
  await openList(page);
  await openRows(page, 10);
  const before = await heap(page, devtools);
  await openRows(page, 50);
  const after = await heap(page, devtools);
  const growth = `${Math.round((after / before - 1) * 100)} %`;
  say(`Memory after 50 pages, against ${before.toFixed(1)} MB before`, growth, 'within 20 %');
}

async function openRows(page: Page, times: number) {
  for (let round = 0; round < times; round++) {
    await rows(page).getByText('外出地点').first().tap();
    await top(page).getByText('外出登记详情').waitFor();
    await leave(page, 2);
  }
}

async function leave(page: Page, remaining = 1) {
  await page.goBack();
  await page.waitForFunction(count => document.querySelectorAll('.layer').length === count, remaining);
}

async function heap(page: Page, devtools: CDPSession) {
  await devtools.send('Performance.enable');
  for (let pass = 0; pass < 3; pass++) {
    await page.waitForTimeout(100); // lets React drop what it holds of the last page
    await devtools.send('HeapProfiler.collectGarbage');
  }
  const { metrics } = await devtools.send('Performance.getMetrics');
  return metrics.find(({ name }) => name === 'JSHeapUsedSize')!.value / 1e6;
}

/** Counts the frames that reached the screen from the start of a movement, whatever the main thread was doing. */
async function framesPerSecond(browser: Browser, page: Page, time: number, move: () => Promise<unknown>) {
  await page.evaluate(() => {
    const mark = ({ target }: Event) => {
      if (!(target as Element).matches('.layer')) return; // a button that was pressed
      removeEventListener('transitionrun', mark);
      performance.mark('move');
    };
    addEventListener('transitionrun', mark);
  });
  await browser.startTracing(page, {
    categories: [
      'blink.user_timing',
      'disabled-by-default-devtools.timeline.frame',
      'devtools.timeline.frame',
    ],
  });
  await move();
  await page.waitForTimeout(600);
  const { traceEvents } = JSON.parse((await browser.stopTracing()).toString()) as {
    traceEvents: { name: string; ts: number }[];
  };
  const start = traceEvents.find(({ name }) => name === 'move')!.ts;
  const drawn = traceEvents.filter(
    ({ name, ts }) => name === 'DrawFrame' && ts > start && ts < start + time * 1000,
  );
  return (drawn.length / time) * 1000;
}

const median = (values: readonly number[]) =>
  [...values].sort((one, other) => one - other)[values.length >> 1]!;
