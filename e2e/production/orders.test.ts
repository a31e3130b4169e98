import { expect, onTestFinished, test } from 'vitest';
import { cameraWith } from '../support/cameraWith';
import { openCards } from './openCards';

const ORDERS = '/api/mes/productionWorkOrder';
const CHECK = '/api/mes/work-order-report-work/check-work-order-report-work/';

test('an order is reviewed, started, paused and resumed, and moves between the tabs', async () => {
  const { actOn, offers, card, tab, countOf, said, sent, bodies, demo, tap } = await openCards('生产工单');
  await offers('SCGD-2001', '申请审核', '删除');
  const waiting = await countOf('未开始');
  await tab('进行中').tap();
  await card('SCGD-1001').waitFor();
  const running = await countOf('进行中');
  await tab('未开始').tap();

  // Only code 0 is a success.
  for (const answer of [{ status: 200, json: { code: 1 } }, { status: 204 }]) {
    demo.next(`PUT ${ORDERS}/approve`, answer);
    await actOn('SCGD-2001', '申请审核');
    await said('发生错误');
    await offers('SCGD-2001', '申请审核', '删除');
  }
  await actOn('SCGD-2001', '申请审核');
  await offers('SCGD-2001', '开始', '申请反审');
  expect(bodies('/approve').at(-1)).toEqual({ ids: ['order-2001'] });

  await actOn('SCGD-2001', '开始');
  await expect.poll(() => countOf('未开始')).toBe(waiting - 1);
  await expect.poll(() => countOf('进行中')).toBe(running + 1);

  // The answer is lost, but the list shows what the server has done.
  await tab('进行中').tap();
  demo.next(`PUT ${ORDERS}/order-2001/pause`, 'lost');
  await actOn('SCGD-2001', '暂停');
  await expect.poll(() => countOf('进行中')).toBe(running);
  await tab('已暂停').tap();
  await actOn('SCGD-2001', '取消暂停');
  await expect.poll(() => countOf('进行中')).toBe(running + 1);
  expect(sent('/resume')).toHaveLength(1);

  await tap('我负责的');
  expect(bodies(`${ORDERS}/page`)).toContainEqual({
    maxResultCount: 10,
    skipCount: 0,
    managerId: [expect.any(String)],
    workOrderStatusList: [0],
  });
});

test('a rework order is terminated with a reason, which stays after a failure', async () => {
  const { tab, search, card, press, top, said, demo, bodies, tap, shows } = await openCards('返工工单');
  await tab('进行中').tap();
  await search(' FGGD-1002 ');
  await card('FGGD-1001').waitFor({ state: 'detached' });
  expect(bodies('/reworkOrder/page').at(-1)).toEqual({
    skipCount: 0,
    maxResultCount: 10,
    filter: 'FGGD-1002',
    workOrderStatusList: [1],
    approvalStatusList: [],
    managerIds: [],
  });

  await press('终止', card('FGGD-1002'));
  await top().getByLabel('终止理由').fill(' 客户取消 ');
  demo.next('PUT /api/mes/reworkOrder/rework-1002/terminate', {
    status: 200,
    json: { errorCount: 1, errorMessages: ['存在未审核的报工单'] },
  });
  await press('确定');
  await said('存在未审核的报工单');
  demo.next('PUT /api/mes/reworkOrder/rework-1002/terminate', { status: 200, json: { errorCount: 1 } });
  await press('确定');
  await said('操作失败');

  // The answer is lost, but the order is terminated, so the dialog closes.
  demo.next('PUT /api/mes/reworkOrder/rework-1002/terminate', 'lost');
  await press('确定');
  await said('操作成功');
  expect(bodies('/terminate').at(-1)).toEqual({ id: 'rework-1002', terminationReason: '客户取消' });
  await shows('暂无数据');

  await tab('已终止').tap();
  await tap('FGGD-1002');
  await shows('客户取消');
});

test('the server is asked before an order is reported, and each answer is told', async () => {
  const { tab, card, press, pressOnCard, back, said, shows, opened, demo, bodies, search, title, page } =
    await openCards('生产工单');
  await tab('进行中').tap();
  const report = () => press('报工', card('SCGD-1001'));

  demo.next(`POST ${CHECK}`, { status: 200, json: { code: 2 } });
  await report();
  await said('当前工单不可报工');
  expect(bodies(CHECK)).toEqual([
    { productionWorkOrderId: 'order-1001', currentWorkReportQuantity: 20, workOrderType: 0 },
  ]);

  demo.next(`POST ${CHECK}`, { status: 200, json: { code: 1 } });
  await report();
  await shows('是否继续报工？');
  await press('取消');

  // The user gives up waiting. The late yes opens nothing.
  const { release } = demo.next(`POST ${CHECK}`, 'late');
  await report();
  await expect.poll(() => bodies(CHECK).length).toBe(3);
  await back();
  await page.locator('.waiting').waitFor({ state: 'detached' });
  release();
  await search('SCGD-1021');
  await card('SCGD-1001').waitFor({ state: 'detached' }); // SCGD-1021 was in the old rows too
  expect(await title()).toBe('生产工单');

  await pressOnCard('报工', card('SCGD-1021'));
  await press('确定');
  await opened('新增工单报工');
});

test('the page of one order filters its tasks, and keeps its figures and the list beneath true', async () => {
  const app = await openCards('生产工单');
  const { page, tap, press, actOn, offers, card, shows, opened, back, demo, sent, bodies, top } = app;

  // The order can be used although its tasks fail to load.
  demo.next('POST /api/mes/produce-task/list', 'drop');
  await tap('SCGD-2001');
  await opened('生产报工');
  await actOn('SCGD-2001', '申请审核');
  await actOn('SCGD-2001', '开始');
  await offers('SCGD-2001', '报工', '暂停', '终止');

  const loads = () =>
    ['/order-2001/product', '/production-progress/order-2001'].map(path => sent(path).length);
  await shows('工单任务(1)');
  const before = loads();
  await actOn('SCRW-2001-1', '开始');
  await offers('SCRW-2001-1', '报工', '完成');
  expect(sent('/produce-task//start/task-2001-1')).toHaveLength(1);
  await expect.poll(loads).toEqual(before.map(count => count + 1));

  await press('全部');
  await press('已完成');
  await shows('暂无任务');
  expect(bodies('/produce-task/list').at(-1)).toEqual({
    maxResultCount: 10,
    skipCount: 0,
    productionWorkOrderId: 'order-2001',
    sorting: 'ProcessManageNumber ASC',
    completeStatus: 2,
  });
  await press('已完成');
  await press('全部');

  await tap('SCRW-2001-1');
  await opened('任务详情');
  expect(await top().getByRole('tab', { selected: true }).textContent()).toBe('工序报工');
  await back();
  await opened('生产报工');
  await back();
  await opened('生产工单');
  await card('SCGD-2001').waitFor({ state: 'detached' });

  // The bar with the filter stays in sight while the tasks scroll.
  await app.tab('进行中').tap();
  await app.search('SCGD-1001');
  await card('SCGD-2001').waitFor({ state: 'detached' });
  await card('SCGD-1001').getByText('SCGD-1001').tap();
  await opened('生产报工');
  await page.setViewportSize({ width: 360, height: 480 });
  await shows('工单任务(2)');
  await shows('生产进度');
  await expect
    .poll(async () => {
      await top().getByText('没有更多了').scrollIntoViewIfNeeded();
      return (await app.button('全部').boundingBox())?.y;
    })
    .toBe(44);

  // At the end of the screen the menu opens upwards. Then the chosen tasks come into sight.
  await page.setViewportSize({ width: 375, height: 667 });
  await top().getByText('工单信息').scrollIntoViewIfNeeded();
  await press('全部');
  const last = (await app.button('已终止').boundingBox())!;
  expect(last.y + last.height).toBeLessThanOrEqual(667);
  await press('进行中');
  await expect.poll(async () => (await card('SCRW-1001-2').boundingBox())?.y).toBeLessThan(400);
});

test('an order that is deleted on its detail page or on its own page leaves the list', async () => {
  const { tap, press, actOn, card, opened, said, shows, demo, search } = await openCards('生产工单');
  await tap('SCGD-2001');
  await opened('生产报工');
  await press('SCGD-2001');
  await opened('工单详情');
  await press('删除');
  await press('确定');
  await said('删除成功');
  await opened('生产工单');
  await card('SCGD-2001').waitFor({ state: 'detached' });

  await tap('SCGD-2002');
  await opened('生产报工');
  await actOn('SCGD-2002', '删除');
  await opened('生产工单');
  await card('SCGD-2002').waitFor({ state: 'detached' });

  // The same if the answer is lost. The detail page opens also while the order has failed to load.
  await search('SCGD-1016');
  demo.next(`GET ${ORDERS}/order-1016/detail`, 'drop');
  await card('SCGD-1016').getByText('SCGD-1016').tap();
  await shows('加载失败');
  await press('SCGD-1016');
  await opened('工单详情');
  demo.next(`DELETE ${ORDERS}/order-1016/delete`, 'lost');
  await press('删除');
  await press('确定');
  await opened('生产工单');
  await card('SCGD-1016').waitFor({ state: 'detached' });
});

test('a scanned number opens its order, also after an unknown one', async () => {
  const camera = await cameraWith('SCGD-9999');
  onTestFinished(camera.remove);
  const { press, said, opened, tab, shows, demo, top, back } = await openCards('生产工单', {
    args: camera.args,
  });
  await press('扫一扫');
  await said('生产工单不存在');
  await camera.show('SCGD-1001');
  await opened('工单详情');

  // A tab that fails can be tried again by itself.
  demo.next('GET /api/mes/process-report-work/production-progress/order-1001', 'drop');
  await tab('进度信息').tap();
  await press('重新加载');
  await shows('100%');
  expect(await top().getByRole('button', { name: '排程进度' }).locator('..').textContent()).toBe('排程进度');

  // The workbench leads to the page for reporting.
  await back();
  await opened('生产工单');
  await back();
  await opened('生产管理工作台');
  await press('扫一扫');
  await opened('生产报工');
  await shows('SCGD-1001');
});

test('a report that is reviewed on the page of its task shows in the figures of the order', async () => {
  const { tab, tap, press, back, opened, shows, said, card, top } = await openCards('生产工单');
  await tab('进行中').tap();
  await tap('SCGD-1001');
  await shows('工单任务(2)');
  const rings = () => top().getByRole('listitem').allTextContents();
  await expect.poll(rings).toEqual(['0%数控车削', '0%装配']);
  await tap('SCRW-1001-1');
  await opened('任务详情');
  await press('申请审核');
  await press('确定');
  await said('操作成功');
  await back();
  await opened('生产报工');
  await expect.poll(rings).toEqual([expect.stringMatching(/^[1-9]\d*%数控车削$/), '0%装配']);
  await card('SCRW-1001-1')
    .getByText(/^[1-9]\d*\/20$/)
    .waitFor();
});

test('a rework order loads its whole progress only after a change', async () => {
  const { tab, tap, press, opened, shows, said, bodies, demo } = await openCards('返工工单');
  await tab('进行中').tap();
  await tap('FGGD-1001');
  await opened('返工工单详情');
  await tab('进度信息').tap();
  await shows('领料进度');
  const summaries = () => bodies('/reworkOrder/page').filter(body => body.reworkOrderIds);
  expect(summaries()).toEqual([]);

  await tab('任务信息').tap();
  demo.next('POST /api/mes/reworkOrder/page', { status: 500, json: {} });
  await press('完成');
  await press('确定');
  await said('操作成功');
  await tab('进度信息').tap();
  await shows('汇总进度加载失败');
  await press('重新加载');
  await shows('领料进度');
  expect(summaries().at(-1)).toEqual({ reworkOrderIds: ['rework-1001'], skipCount: 0, maxResultCount: 1 });
});

test('the picker of a work-order report stays open until the server agrees', async () => {
  const { press, row, opened, tab, card, said, search, bodies, shows } = await openCards('工单报工');
  await press('新增');
  await row('关联工单编号').tap();
  await opened('选择工单');
  await search('SCGD-1022');
  await press('选择', card('SCGD-1022'));
  await said(/首检/);

  await tab('返工工单').tap();
  await press('选择', card('FGGD-1002'));
  await opened('新增工单报工');
  await shows('FGGD-1002');
  expect(bodies(CHECK).at(-1)).toEqual({
    productionWorkOrderId: 'rework-1002',
    currentWorkReportQuantity: 6,
    workOrderType: 1,
  });
});
