import type { Route } from 'playwright-core';
import { expect, test } from 'vitest';
import { type App, openApp } from '../support/phone';

const NO_START = '启动失败，请检查网络后重试';

async function openDateWheels(app: App) {
  await app.openTile('仓储管理');
  await app.tap('新增采购入库单');
  await app.row('入库日期').tap();
  await app.button('完成').waitFor();
}
const turnWheel = ({ top }: App) =>
  top()
    .locator('.snap-y')
    .first()
    .evaluate(wheel => wheel.scrollBy(0, -80));

test('the app works without the functions that older browsers lack', async () => {
  const app = await openApp();
  await app.page.addInitScript(() => {
    const remove = (from: object, names: string) => {
      for (const name of names.split(' ')) Reflect.deleteProperty(from, name);
    };
    remove(Screen.prototype, 'orientation');
    remove(Object, 'hasOwn');
    remove(Array.prototype, 'findLast findLastIndex toReversed toSorted toSpliced with');
    remove(AbortSignal.prototype, 'reason throwIfAborted');
    remove(HTMLElement.prototype, 'inert');
  });
  await app.page.reload();
  await openDateWheels(app);
  await turnWheel(app);
  await app.press('完成');
  await app
    .top()
    .getByText(`${new Date().getFullYear() - 2}-`)
    .waitFor();
});

test('a sheet that crashes closes, and the form stays', async () => {
  const app = await openApp();
  await app.openTile('仓储管理');
  await app.tap('新增采购入库单');
  const remark = app.top().locator('textarea').first();
  await remark.fill('轻拿轻放');
  await app.page.evaluate(() =>
    Object.defineProperty(Element.prototype, 'scrollTop', {
      set() {
        if (this.matches('.snap-y')) throw new Error('A fault in the wheel');
      },
    }),
  );
  await app.row('入库日期').tap();
  await app.said('出现问题，请重试');
  expect(await remark.inputValue()).toBe('轻拿轻放');
});

test.each<[string, (route: Route) => Promise<void>]>([
  ['was lost', route => route.abort()],
  ['was replaced by the sign-in page of a Wi-Fi', route => route.fulfill({ contentType: 'text/html' })],
])('a page whose code %s opens when the line is back', async (_, spoil) => {
  const app = await openApp();
  await app.page.getByRole('navigation').getByText('工作台').tap();
  await app.top().getByText('外出登记').waitFor();
  await app.page.route('**/assets/*', spoil);
  await app.tap('面试');
  await app.said('网络连接错误，请重试');
  await app.page.unrouteAll();
  await app.page.getByText('网络连接错误，请重试').waitFor({ state: 'hidden' }); // a quicker tap counts as a double tap
  await app.tap('面试');
  await app.opened(/面试/);
});

test.each(['面试', '扫一扫'])('after an update, an open app asks to be loaded again: %s', async opens => {
  const app = await openApp();
  await app.page.getByRole('navigation').getByText('工作台').tap();
  await app.top().getByText('外出登记').waitFor();
  const gone = opens === '扫一扫' ? '**/codeReader-*.js' : '**/assets/*';
  await app.page.route(gone, route => route.fulfill({ status: 404, contentType: 'text/html' }));
  await app.press(opens);
  const banner = app.page.getByRole('alert', { name: '应用已更新' });
  await banner.waitFor();
  await app.page.unrouteAll();
  await app.press('刷新', banner);
  await app.opened('消息');
  await expect.poll(() => banner.count()).toBe(0);
});

test.each(['index-*.js', 'app-*.js', 'home-*.js', '*.css'])(
  'a start without %s says so, and can be repeated',
  async file => {
    const { page, opened } = await openApp();
    await opened('消息');
    await page.route(`**/assets/${file}`, route => route.abort());
    await page.reload();
    await page.getByText(NO_START).waitFor();
    await page.unrouteAll();
    await page.getByRole('alert').getByText('重试', { exact: true }).tap();
    await page.getByText(NO_START).waitFor({ state: 'detached' });
    await opened('消息');
  },
);

test('a browser that is too old is told so', async () => {
  const { page } = await openApp();
  await page.addInitScript(() => void Object.assign(CSS, { supports: () => false }));
  await page.reload();
  await page.getByText('浏览器版本过低').waitFor();
});
