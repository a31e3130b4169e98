import { expect, onTestFinished, test } from 'vitest';
import { errorBody } from '../../demo/Api';
import { attendanceBook } from '../../demo/attendance/AttendanceBook';
import { standAtGate } from '../attendance/clocking';
import { openFound, openSalesOrders, openTab } from '../orders/salesSteps';
import { openProcessReports, REPORTS } from '../production/openProcessReports';
import { cameraWith } from '../support/cameraWith';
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

test('a customer and a clock-in are saved before the line breaks: what can’t be loaded then hides neither', async () => {
  const app = await openApp();
  await app.openTile('客户管理');
  await app.tap('我负责的客户');
  await app.press('新建');
  await app.top().getByRole('textbox', { name: '客户名称' }).fill('太仓海岸阀门厂');
  const customerLine = await breakLineAt(app, /create-info/, { isAnswered: true });
  await app.press('提交');
  await app.opened('客户详情');
  expect(await customerLine.notices()).toEqual(['提交成功']);
  await customerLine.mend();
  await app.top().getByText('太仓海岸阀门厂').first().waitFor();

  await app.backTo(/^我负责的客户/, /^客户管理/, '工作台');
  await standAtGate(app.page, 0);
  attendanceBook(app.demo.api).setTime('08:20');
  await app.press('打卡');
  const tab = (name: string) => app.page.getByRole('navigation').getByText(name, { exact: true }).last();
  await tab('统计').tap();
  await app.top().getByText('我的统计').waitFor();
  await tab('打卡').tap();
  const clockLine = await breakLineAt(app, /\/userclock-push/, { isAnswered: true });
  await app.button('上班打卡').tap();
  await app.top().getByText('上班打卡成功').waitFor();
  expect(await clockLine.notices()).toEqual([]);
});

test('without a network a deletion closes nothing, and after a refusal the page and its list show the new state', async () => {
  const app = await openWarehouse();
  const { page, top, act, back, button, said } = app;
  /** Somebody else does the same a moment earlier. */
  const doTwice = (url: RegExp) =>
    app.routeOnce(url, async route => {
      await route.fetch();
      await route.continue();
    });
  await app.find('入库管理', '采购入库', 'CGRK-1001');
  await app.tap('CGRK-1001');
  await page.context().setOffline(true);
  await act('删除');
  await said('网络连接错误，请重试');
  await page.context().setOffline(false);
  expect(await top().getByText('刷新失败').count()).toBe(0);

  await doTwice(/toExamine/);
  await act('审核');
  await said('单据已审核，请勿重复审核');
  await button('反审').waitFor();
  await back();
  await top().getByText('已审核').waitFor();

  await app.searchOne('CGRK-1003');
  await app.tap('CGRK-1003');
  await button('删除').waitFor();
  await doTwice(/purchaseWarehousingOrder\/[^/]+$/);
  await act('删除');
  await said('采购入库单不存在或已被删除');
  await expect.poll(() => button('编辑').count()).toBe(0);
  await back();
  await top().getByText('暂无数据').waitFor();
});

test('the answer to a comment is lost and the line stays down: the warning stays, and the comment comes later', async () => {
  const app = await openApp();
  await app.openTile('拜访记录');
  await app.opened('拜访记录');
  await app.top().locator('h3').first().tap();
  await app.opened('拜访记录详情');
  await app.tap(/^评论记录/);
  await app.top().getByLabel('评论').fill('下周再去一次');
  const line = await breakLineAt(app, /create-comment/);
  await app.press('发送');
  expect(await line.notices()).toEqual([expect.stringContaining('刚才的提交可能已成功')]);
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

test('an order and its open list can’t be loaded again: one line says so, and its button loads both', async () => {
  const app = await openApp();
  await openSalesOrders(app);
  await openFound(app, 'XSDD-1041');
  await openTab(app, '跟进记录');
  await app.top().getByText('跟进内容').first().waitFor();
  const line = await breakLineAt(app, /audit/, { isAnswered: true });
  await app.press('审核');
  await app.press('确定');
  await line.notices();
  const complaints = () =>
    app
      .top()
      .getByText(/刷新失败|加载失败/)
      .filter({ visible: true })
      .count();
  await expect.poll(complaints).toBe(1);
  await app.page.unroute('**/api/**');
  await app.press('重新加载');
  await expect.poll(complaints).toBe(0);
});

test('while a report is still being sent, the next one can be begun, and a refused scan is shown', async () => {
  const camera = await cameraWith('');
  onTestFinished(camera.remove);
  const app = await openProcessReports('工序报工', { args: camera.args });
  await app.newReportOn('SCRW-1008-1');
  await app.field('报工数量').fill('1');
  const { release } = app.demo.next(`POST ${REPORTS}/create`, 'late');
  await app.save();
  await expect.poll(() => app.sent('//create').length).toBe(1);
  await app.back();
  await app.press('确定');
  await app.opened('工序报工');
  await app.press('新增');
  await app.opened('新增工序报工');
  await app.back();
  await app.opened('工序报工');

  await app.press('扫一扫');
  await app.page.getByLabel('相机画面').waitFor();
  release();
  await expect.poll(() => app.sent('consume-code').length).toBe(1);
  await app.page.route(/detail-no/, route => route.fulfill({ status: 403, json: errorBody('没有权限') }));
  await camera.show('SCRW-2001-1');
  await app.said('没有权限');
});

test('the answer to a new phone number or a sheet is lost: the page shows the truth when the line is back', async () => {
  const app = await openApp();
  const { page, top, tap, press, said } = app;
  await tap('人力资源');
  const notification = top().getByText('宁波海锐').locator('xpath=ancestor::*[contains(., "考勤月份")][1]');
  await notification.filter({ hasNotText: '工资月份' }).first().tap();
  const sheetLine = await breakLineAt(app, /user-confirm/);
  await app.button('确认无误').waitFor();
  await app.act('确认无误');
  await top().getByText('刷新失败').waitFor();
  await sheetLine.mend();
  await top().getByText('陈建国的考勤存证').waitFor();

  await app.backTo('人力资源', '消息');
  await page.getByRole('navigation').getByText('我的').tap();
  await tap('安全中心');
  await tap('手机号码');
  await press('获取验证码');
  await app.button(/^已发送/).waitFor();
  await top().getByLabel('点击输入').fill('123456');
  await top().getByPlaceholder('请输入手机号码').fill('13900000003');
  await press('发送验证码');
  await said('短信验证码已发送');
  await top().getByPlaceholder('请输入验证码').fill('123456');
  await top()
    .getByRole('checkbox')
    .tap({ position: { x: 12, y: 22 } });
  const phoneLine = await breakLineAt(app, /update-currenrt/);
  await press('提交');
  expect(await phoneLine.notices()).toEqual([expect.stringContaining('操作可能已生效')]);
  await phoneLine.mend();
  await top().getByText('13900000003').waitFor();
});
