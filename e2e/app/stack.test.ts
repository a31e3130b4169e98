import { expect, test } from 'vitest';
import { openApp } from '../support/phone';

test('the back button closes one layer after the other, and what was closed stays closed', async () => {
  const { page, back, title, tap, top } = await openApp();
  await expect.poll(title).toBe('消息');
  await top().getByLabel('打开菜单').tap();
  await tap('设置');
  await tap('主题');
  await expect.poll(title).toBe('主题');
  await back();
  await expect.poll(title).toBe('设置');
  await page.goForward();
  await tap('隐私');
  await expect.poll(title).toBe('隐私');
  await top().getByLabel('返回').tap();
  await back();
  await expect.poll(() => top().getByRole('dialog').count()).toBe(1);
  await back();
  await expect.poll(title).toBe('消息');

  await tap('我的');
  await tap('设置');
  await expect.poll(title).toBe('设置');
  await page.reload();
  await expect.poll(title).toBe('消息');
  await back();
  await expect.poll(() => page.getByRole('status').textContent()).toBe('再按一次退出程序');
});

test('a double tap opens one page, and closes one page', async () => {
  const { page, tap, top, title, doubleTap, tapsCount } = await openApp();
  await tap('我的');
  await doubleTap(top().getByText('设置'));
  await expect.poll(title).toBe('设置');
  await tap('主题');
  await expect.poll(title).toBe('主题');
  await doubleTap(top().getByLabel('返回'));
  await tapsCount();
  await expect.poll(() => page.locator('.layer').count()).toBe(2);
  expect(await title()).toBe('设置');
});

test('a double tap on a group of messages does not read the notification that appears under the finger', async () => {
  const { demo, top, back, title, tap, doubleTap, tapsCount } = await openApp();
  await tap('审批助手'); // loads the code, so that the page opens at once next time
  await top().getByText('审批抄送').first().waitFor();
  await back();
  await expect.poll(title).toBe('消息');
  await doubleTap(top().getByText('审批助手'));
  await top().getByText('审批抄送').first().waitFor();
  await tapsCount();
  expect(demo.requests.filter(({ path }) => path.includes('set-read'))).toEqual([]);
  expect(await title()).toBe('审批助手');
});

test('two presses on the home page leave the app, and it can be entered again', async () => {
  const { page, back, title, tap, said } = await openApp();
  await tap('工作台');
  await back();
  await said('再按一次退出程序');
  await page.waitForTimeout(1200);
  // Both presses are made inside the browser. On a busy machine, two steps of the test can be a second apart.
  const hasStayed = await page.evaluate(async () => {
    const moved = () => new Promise(resolve => addEventListener('popstate', resolve, { once: true }));
    history.back(); // too late to count as the second
    await moved();
    await moved(); // the app has restored its entry
    setTimeout(() => history.back());
    return document.querySelector('.layer') !== null;
  });
  expect(hasStayed).toBe(true);
  await expect.poll(() => page.url()).toBe('about:blank');
  await page.goForward();
  await expect.poll(title).toBe('消息');
});

test('a move in the history that arrives late does not close the page that was opened meanwhile', async () => {
  const { page, back, tap, top, opened } = await openApp();
  await tap('我的');
  await tap('设置');
  await tap('主题');
  await opened('主题');
  // The browser is busy: it holds back the next move until the test lets it go.
  const held = await page.evaluateHandle(() => {
    const traverseTo = navigation.traverseTo.bind(navigation);
    const held = { release: () => Promise.resolve<unknown>(undefined) };
    navigation.traverseTo = key => {
      held.release = async () => {
        navigation.traverseTo = traverseTo;
        await traverseTo(key).finished?.catch(() => {});
      };
      return {};
    };
    return held;
  });
  await top().getByLabel('返回').tap();
  await tap('隐私');
  await opened('隐私');
  await page.waitForTimeout(600); // the app has stopped waiting for the move
  await held.evaluate(({ release }) => release());
  await page.waitForTimeout(300);
  await opened('隐私');
  await back();
  await opened('设置');
});

test('after a swipe back nothing slides out a second time, and a changed form still asks', async () => {
  const { page, back, tap, top, opened, openTile, press, tapsCount } = await openApp();
  // Some phones have moved the page away already, and say so. This browser has no swipe.
  const phases = await page.evaluateHandle(() => {
    Object.defineProperty(PopStateEvent.prototype, 'hasUAVisualTransition', { get: () => true });
    const phases = new Set<string | undefined>();
    new MutationObserver(() => {
      for (const { dataset } of document.querySelectorAll<HTMLElement>('.layer')) phases.add(dataset.phase);
    }).observe(document.body, { attributeFilter: ['data-phase'], subtree: true });
    return phases;
  });
  await top().getByLabel('打开菜单').tap();
  await tap('设置');
  await tap('主题');
  await opened('主题');
  await tapsCount();
  await page.evaluate(() => history.go(-2));
  await expect.poll(() => top().getByRole('dialog').count()).toBe(1);
  await back();
  await opened('消息');

  await openTile('外出登记');
  await press('新建');
  await opened('新建外出登记');
  const reason = top().getByLabel('外出描述');
  await reason.fill('送样件');
  await tapsCount();
  await back();
  await top().getByText('离开后不保留已填内容').waitFor();
  expect(await phases.evaluate(phases => [...phases])).not.toContain('leaving');
  await press('取消');
  await opened('新建外出登记');
  expect(await reason.inputValue()).toBe('送样件');
});

test('one way back from a page that came long after the tap closes only that page', async () => {
  const { page, back, tap, top, opened, tapsCount } = await openApp();
  await top().getByLabel('打开菜单').tap();
  await tap('设置');
  await opened('设置');
  await page.evaluate(() =>
    Object.defineProperty(navigator, 'userActivation', { value: { isActive: false } }),
  );
  await tap('主题');
  await opened('主题');
  await tapsCount();
  await page.evaluate(() => history.go(-2)); // what an iPhone then does at one swipe
  await opened('设置');
  await tapsCount();
  // The old entry is back. A new one would have no tap before it, so the next way back would skip more.
  expect(await page.evaluate(() => navigation.canGoForward)).toBe(true);
  await back();
  await expect.poll(() => top().getByRole('dialog').count()).toBe(1);
});
