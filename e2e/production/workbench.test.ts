import { expect, test } from 'vitest';
import { openCards } from './openCards';

/** Each tile, the number of a row in it, and the tabs of that row's detail page. Orders and tasks are running ones. */
const tiles: [tile: string, no: string | RegExp, tabs: number][] = [
  ['生产工单', 'SCGD-1001', 10],
  ['生产任务', 'SCRW-1001-1', 8],
  ['返工工单', 'FGGD-1001', 10],
  ['返工任务', 'FGRW-1001-1', 8],
  ['工单报工', /^GDBG-\d+-1001$/, 4],
  ['工序报工', /^GXBG-\d+-1001$/, 5],
  ['检验记录', 'SJD-1019', 2],
  ['领料申请', 'LLSQ-1001', 3],
  ['交货申请', 'JHSQ-1001', 3],
  ['退料申请', 'TLSQ-1001', 3],
  ['领料入库单', 'LLRK-1005', 3],
  ['退料出库单', 'TLCK-1001', 3],
  ['交货出库单', 'JHCK-1001', 3],
];

test('all tiles open, with every tab of one detail page each', { timeout: 300_000 }, async () => {
  const app = await openCards('检验记录');
  const { page, top, tap, press, tab, opened, title, reach } = app;
  const failures: string[] = [];
  page.on('response', reply => reply.status() >= 400 && failures.push(`${reply.status()} ${reply.url()}`));

  async function backToWorkbench() {
    while ((await title()) !== '生产管理工作台') {
      const left = await title();
      await press('返回');
      await expect.poll(title).not.toBe(left);
    }
  }

  async function openEveryTab(count: number) {
    const tabs = top().getByRole('tab');
    await expect.poll(() => tabs.count()).toBe(count);
    for (const [index, one] of (await tabs.all()).entries()) {
      await one.tap();
      const content = top().locator('.snap-start').nth(index);
      await expect.poll(() => content.textContent()).toBeTruthy();
      await expect.poll(() => content.getByRole('progressbar', { name: '加载中' }).count()).toBe(0);
      expect(await content.textContent()).not.toContain('重新加载');
    }
  }

  await opened('检验记录');
  for (const [tile, no, tabs] of tiles) {
    await backToWorkbench();
    await tap(new RegExp(`^${tile}$`));
    if (tile.endsWith('任务')) {
      await opened('选择车间');
      await tap('精密机加工车间');
      await press('确认');
    }
    await opened(tile);
    if (/(工单|任务)$/.test(tile)) await tab('进行中').tap();
    await reach(no);
    await tap(no);
    if (tile === '生产工单') await press(no);
    await opened(/详情$/);
    await openEveryTab(tabs);
  }

  await tab('物料信息').tap();
  await top()
    .getByRole('button', { name: /^P\d+$/ })
    .first()
    .tap();
  await opened('产品详情');
  await openEveryTab(7);
  expect(failures).toEqual([]);
});
