import { expect, test } from 'vitest';
import { openApp } from '../support/phone';

const POINTS = '/api/customer/query-customer-Point-list';

test('the map with another radius, to the page of a customer', async () => {
  const app = await openApp();
  const { demo, page, top, tap, press, opened, bodies } = app;
  await page.context().grantPermissions(['geolocation']);
  await page.context().setGeolocation({ longitude: 120.629, latitude: 31.242 });
  // The map needs no address, so it does not wait for one.
  await page.route(/geocode/, () => {});
  await page.clock.install();
  await app.openTile('客户管理');
  await tap('菜单');
  await press('我管理的客户');
  demo.next(`POST ${POINTS}`, 'drop');
  await press('客户地图');
  await app.button('重新加载').waitFor();
  // Later positions don't repeat the failed request.
  await page.clock.runFor(5000);
  expect(bodies(POINTS)).toMatchObject([{ radiusKm: 10, queryType: 3, skipCount: 0 }]);

  // The answer for the old radius is still on its way when the new one is chosen.
  const { release } = demo.next(`POST ${POINTS}`, 'late');
  await press('重新加载');
  // After a full page the next one is loaded.
  demo.next(`POST ${POINTS}`, { status: 200, json: { items: Array(100).fill({}) } });
  await press(/^展示附近/);
  await press('5KM');
  await expect.poll(() => bodies(POINTS)).toHaveLength(4);
  await press(/^展示附近/);
  await press('2KM');
  const bubbles = top().getByText(/^\/[\d.]+k?m$/);
  await expect
    .poll(() => bodies(POINTS).slice(2))
    .toMatchObject([
      { radiusKm: 5, skipCount: 0 },
      { radiusKm: 5, skipCount: 100 },
      { radiusKm: 2, skipCount: 0 },
    ]);
  release();
  await top().getByText('加载中...').waitFor({ state: 'hidden' });
  const distances = await bubbles.allTextContents();
  expect(distances.length).toBeGreaterThan(10);
  expect(distances.filter(text => text.endsWith('km') && Number.parseFloat(text.slice(1)) > 2)).toEqual([]);

  await top()
    .getByText(/^杭州联创/)
    .dispatchEvent('click');
  await top()
    .getByText(/^距离：\d+m$/)
    .waitFor();
  await press('详情');
  await opened('客户详情');
  await top()
    .getByText(/^杭州联创/)
    .first()
    .waitFor();
});

test('the quick entries in another order', async () => {
  const app = await openApp();
  const { page, top, press, opened } = app;
  const entries = () => top().getByText(/^新增/).allTextContents();
  await app.openTile('客户管理');
  await press('快捷新建设置');
  await press('移除新增拜访记录');

  const middleOf = async (title: string) => {
    const { x, y, width, height } = (await top().getByText(title).boundingBox())!;
    return { x: x + width / 2, y: y + height / 2 };
  };
  const [from, to] = [await middleOf('新增联系人'), await middleOf('新增跟进记录')];
  const devtools = await page.context().newCDPSession(page);
  await app.tapsCount();
  await devtools.send('Input.dispatchTouchEvent', { type: 'touchStart', touchPoints: [from] });
  await top().locator('[data-drag][style*=translate]').waitFor();
  for (const point of [{ x: from.x - 40, y: from.y - 40 }, to])
    await devtools.send('Input.dispatchTouchEvent', { type: 'touchMove', touchPoints: [point] });
  await devtools.send('Input.dispatchTouchEvent', { type: 'touchEnd', touchPoints: [] });

  // Going back without 保存 shows the new order too, and so does the next start.
  await app.back();
  await opened('客户管理工作台');
  const first = ['新增联系人', '新增跟进记录', '新增负责客户'];
  await expect.poll(async () => (await entries()).slice(0, 3)).toEqual(first);
  await page.reload();
  await app.openTile('客户管理');
  await opened('客户管理工作台');
  expect((await entries()).slice(0, 3)).toEqual(first);
  await press('新增联系人');
  await opened('新建联系人');
});
