import { expect, test } from 'vitest';
import { errorBody } from '../../demo/Api';
import { daysAgo } from '../../demo/moments';
import { type App, openApp } from '../support/phone';

async function openCockpit(tab?: string) {
  const app = await openApp();
  await app.openTile('经营驾驶舱');
  await app.opened('经营看板');
  if (tab) await openTab(app, tab);
  return app;
}

const openTab = ({ top }: App, name: string) => top().getByRole('tab', { name }).tap();
const shownTab = ({ top }: App) => top().locator('.snap-start:not([inert])');
const amount = (app: App, label: string) =>
  shownTab(app).getByRole('img', { name: new RegExp(`^${label}，`) });
const scrollDown = (app: App, within = shownTab(app)) =>
  within.locator('.overscroll-contain').evaluate(box => void (box.scrollTop = box.scrollHeight));

test('each tab asks when it is first shown; hidden amounts are not in the page; a help bubble closes on scrolling', async () => {
  const app = await openCockpit();
  const { page, press, sent } = app;
  await expect.poll(() => amount(app, '财务资产总值').textContent()).toMatch(/^\*+$/);
  const hidden = await page.content();
  await press('显示资产金额');
  await expect.poll(() => amount(app, '财务资产总值').textContent()).toMatch(/^\d+\.\d+$/);
  expect(hidden).not.toContain(await amount(app, '财务资产总值').textContent());
  expect(await amount(app, '现金账户总额').textContent()).toBe('48250.0');
  expect(await amount(app, '今日付款变化率').textContent()).toBe('较昨日0.0%');
  const stockValue = Number(await amount(app, '库存总值').textContent());

  await press('今日收款说明');
  await page.getByRole('tooltip').getByText('正数上升').waitFor();
  await scrollDown(app);
  await page.getByRole('tooltip').waitFor({ state: 'detached' });
  expect(sent(/\/mcs\//)).toHaveLength(1);

  await openTab(app, '销采');
  await shownTab(app).getByText('86000.00').waitFor();
  expect(app.bodies(/sales-procure/)).toEqual(['', '']);

  await openTab(app, '仓库');
  await expect.poll(() => amount(app, '库存总值').textContent()).toMatch(/^\*+$/);
  await press('显示库存金额');
  await expect
    .poll(() => amount(app, '库存总值').textContent())
    .toBe(stockValue.toLocaleString('en-US', { minimumFractionDigits: 2 }));
  await press('今日出库总值明细');
  await app.opened('出入库');
  await shownTab(app).getByText('720.00').first().waitFor();
  expect(app.bodies('/data-details')).toEqual([{ type: 1, skipCount: 0, maxResultCount: 20 }]);
});

test('the oldest age group opens without an end, and another one is read to the end of its list', async () => {
  const app = await openCockpit('仓库');
  const { top, press } = app;
  await press(/^180天以上 明细/);
  await app.opened('库龄详情');
  await top().getByText('暂无数据').waitFor();
  await press('180天以上');
  await press('0-30天');
  await top().getByRole('heading', { level: 3 }).first().waitFor();
  await expect.poll(() => scrollDown(app, top()).then(() => top().getByText('没有更多了').count())).toBe(1);
  const asked = { type: 2, timeType: 1, maxResultCount: 20 };
  expect(app.bodies('/data-details')).toEqual([
    { ...asked, start: 181, skipCount: 0 },
    { ...asked, start: 0, end: 30, skipCount: 0 },
    { ...asked, start: 0, end: 30, skipCount: 20 },
  ]);
});

test('a report of another day leads to its costs, its product, its work order and its sales order', async () => {
  const app = await openCockpit('生产');
  const { top, press, opened, back } = app;
  await shownTab(app)
    .getByText(/^（\d\d）$/)
    .waitFor();
  const [today, yesterday] = [0, 1].map(days => daysAgo(days).slice(0, 10)) as [string, string];
  await press(`日期 ${today}`);
  for (const [index, unit] of ['年', '月', '日'].entries())
    await top()
      .getByText(new RegExp(`^0?${Number(yesterday.split('-')[index])}${unit}$`))
      .tap();
  await press('完成');
  await app.button(`日期 ${yesterday}`).waitFor();
  expect(app.sent('/production-gross').at(-1)!.query).toEqual({ date: `${yesterday}T00:00:00+08:00` });
  expect(app.bodies('/report-work/list').at(-1)).toEqual({
    maxResultCount: 10,
    skipCount: 0,
    startDate: `${yesterday}T00:00:00+08:00`,
  });

  await press('生产产值日报表');
  for (const [link, title, text] of [
    [/^报工单编号：/, '报工单详情', '物料成本'],
    [/^主产品：/, '产品详情', '产品附件'],
    [/^关联工单：/, /工单|SCGD/, /SCGD-/],
    [/^关联订单： ?XSDD/, '销售订单详情', /XSDD-/],
  ] as const) {
    await press(link);
    await opened(title);
    await top().getByText(text).first().waitFor();
    await back();
    await opened('经营看板');
  }
});

test('a failed refresh keeps the figures and says so; a failed first load can be tried again', async () => {
  const app = await openCockpit();
  const { demo, top, press } = app;
  const banner = top().getByText('刷新失败，当前展示上次成功数据');
  await amount(app, '今日收款').waitFor();
  demo.next('GET /api/mcs/funds/data', { status: 403, json: errorBody('正在结账') });
  await app.pullDown();
  await app.said('正在结账');
  await banner.waitFor();
  expect(await amount(app, '今日收款').textContent()).toMatch(/^[1-9]/);
  await press('重试');
  await banner.waitFor({ state: 'detached' });

  demo.next('GET /api/mcs/production/report-work/production-gross', 'drop');
  await openTab(app, '生产');
  await app.said('网络连接错误');
  await app.button(/^日期 /).waitFor();
  await press('重新加载');
  await shownTab(app).getByText('日生产总值').waitFor();
});
