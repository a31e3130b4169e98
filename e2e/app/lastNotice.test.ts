import { expect, test } from 'vitest';
import { openProcessReports } from '../production/openProcessReports';
import { type App, openApp } from '../support/phone';
import { openWarehouse } from '../warehouse/openWarehouse';

/** The server does the work of the next request to this address. Then the line is down until `mend` is called. */
async function breakLineAt({ page }: App, address: RegExp, { isAnswered = false } = {}) {
  let isDown = false;
  let failures = 0;
  await page.route('**/api/**', async route => {
    if (isDown) {
      failures++;
      return route.abort();
    }
    if (!address.test(route.request().url())) return route.continue();
    const response = await route.fetch();
    isDown = true;
    return isAnswered ? route.fulfill({ response }) : route.abort();
  });
  return {
    /** What is on the screen after a later request has failed too. */
    async notices() {
      await expect.poll(() => failures).toBeGreaterThan(0);
      await page.waitForTimeout(300);
      return page.getByRole('status').allInnerTexts();
    },
    async mend() {
      await page.unroute('**/api/**');
      await page.evaluate(() => dispatchEvent(new Event('online')));
    },
  };
}

test('a report is saved before the line breaks: the user is told so, and nothing else', async () => {
  const app = await openProcessReports();
  await app.newReportOn('SCRW-1008-1');
  await app.field('报工数量').fill('1');
  const line = await breakLineAt(app, /process-report-work\/\/create/, { isAnswered: true });
  await app.save();
  expect(await line.notices()).toEqual(['添加成功']);
  await app.shows(/^刷新失败/);
  await line.mend();
  await expect
    .poll(() =>
      app
        .top()
        .getByText(/^刷新失败/)
        .count(),
    )
    .toBe(0);
});

test('the answer to a comment is lost and the line stays down: the warning stays, and the comment comes later', async () => {
  const app = await openApp();
  await app.openTile('拜访记录');
  await app.opened('拜访记录');
  await app.top().locator('.shadow-card').first().tap();
  await app.opened('拜访记录详情');
  await app.tap(/^评论记录/);
  await app.top().getByLabel('评论').fill('下周再去一次');
  const line = await breakLineAt(app, /create-comment/);
  await app.press('发送');
  expect(await line.notices()).toEqual([expect.stringContaining('上次提交可能已成功')]);
  await line.mend();
  await app.top().locator('p').getByText('下周再去一次').waitFor();
});

test('the answer to a review is lost and the line stays down: the page says that it may be old', async () => {
  const app = await openWarehouse();
  await app.find('入库管理', '采购入库', 'CGRK-1001');
  await app.tap('CGRK-1001');
  const line = await breakLineAt(app, /toExamine/);
  await app.act('审核');
  expect(await line.notices()).toEqual([expect.stringContaining('操作可能已生效')]);
  await app.top().getByText('刷新失败').waitFor();
  await line.mend();
  await app.button('反审').waitFor();
});
