import { expect, onTestFinished, test } from 'vitest';
import { cameraWith } from '../support/cameraWith';
import { openCards } from './openCards';

/** The tasks of the first workshop. */
async function openTasks(tile: string, options?: Parameters<typeof openCards>[1]) {
  const app = await openCards(tile, options);
  await app.opened('选择车间');
  await app.tap('精密机加工车间');
  await app.press('确认');
  await app.opened(tile);
  return app;
}

test('the tasks of the chosen workshop are completed and deleted, also on a weak line', async () => {
  const app = await openTasks('生产任务');
  const { tab, card, actOn, countOf, demo, sent, bodies, said, back, opened, doubleTap, button, press } = app;
  await card('SCRW-2001-1').waitFor();
  const query = { maxResultCount: 10, skipCount: 0, completeStatus: 0, workShopId: [expect.any(String)] };
  await expect
    .poll(() => bodies('/produce-task/list'))
    .toEqual(
      expect.arrayContaining([
        { ...query, producerUserIds: [] },
        { ...query, producerUserIds: [expect.any(String)] },
        { ...query, producerUserIds: [], undistributed: true },
      ]),
    );

  const waiting = await countOf('未开始');
  demo.next('DELETE /api/mes/produce-task//delete/task-2002-1', 'lost');
  await actOn('SCRW-2002-1', '删除');
  await expect.poll(() => countOf('未开始')).toBe(waiting - 1);
  expect(await card('SCRW-2002-1').count()).toBe(0);

  await tab('进行中').tap();
  const { release } = demo.next('PUT /api/mes/produce-task//complete/task-1001-1', 'late');
  await press('完成', card('SCRW-1001-1'));
  await doubleTap(button('确定'));
  release();
  await said('操作成功');
  expect(sent(/\/complete\//)).toHaveLength(1);
  await tab('已完成').tap();
  await card('SCRW-1001-1').waitFor();

  await back();
  await opened('生产管理工作台');
});

test('with only one workshop its tasks open at once', async () => {
  const { opened, bodies } = await openCards('返工任务', { organisation: 1 });
  await opened('返工任务');
  await expect
    .poll(() => bodies('/rework-task/list'))
    .toContainEqual({
      maxResultCount: 10,
      skipCount: 0,
      workOrderType: 1,
      completeStatuss: [0],
      producerUserIds: [],
      workShopId: [expect.any(String)],
    });
});

test('the tasks open also if the list of workshops is refused', async () => {
  const { back, tap, press, opened, said, bodies, demo } = await openCards('生产工单');
  await back();
  await opened('生产管理工作台');
  const refused = { status: 403, json: { error: { message: '没有车间权限' } } };
  for (let request = 0; request < 2; request++) demo.next('POST /api/mes/workshop-information/list', refused);
  await tap(/^返工任务$/);
  await opened('选择车间');
  await said('没有车间权限');
  await press('确认');
  await opened('返工任务');
  await expect
    .poll(() => bodies('/rework-task/list'))
    .toContainEqual(expect.objectContaining({ workShopId: [] }));
});

test('a rework task is loaded again before it is reported', async () => {
  const { tab, card, press, said, demo, opened } = await openTasks('返工任务');
  await tab('进行中').tap();
  const task = { id: 'rework-task-1001-1', workOrderType: 1, completeStatus: 1 };
  for (const [change, notice] of [
    [{ completeStatus: 2 }, '仅进行中的返工任务可以报工'],
    [{ workOrderType: 0 }, '返工任务来源不一致，请刷新后重试'],
  ] as const) {
    demo.next(`GET /api/mes/rework-task/info/${task.id}`, { status: 200, json: { ...task, ...change } });
    await press('报工', card('FGRW-1001-1'));
    await said(notice);
  }
  await press('报工', card('FGRW-1001-1'));
  await opened('新增工序报工');
});

test('a scanned task shows what its process needs, and asks for its order only once', async () => {
  const camera = await cameraWith('SCRW-1001-1');
  onTestFinished(camera.remove);
  const { press, opened, tab, shows, demo, sent } = await openTasks('生产任务', { args: camera.args });
  await press('扫一扫');
  await opened('任务详情');
  await tab('生产设备').tap();
  await shows('SB-GX02');

  demo.next('GET /api/mes/productionWorkOrder/order-1001/detail', { status: 500, json: {} });
  await tab('生产资料').tap();
  await press('重新加载');
  await shows('数控车削作业指导书.pdf');
  await tab('生产工具').tap();
  await shows('外径千分尺');
  await tab('工序物料').tap();
  await shows(/^40$/);
  expect(sent('/order-1001/detail')).toHaveLength(2);
});

test('the pickers of a process report offer what can be reported, and an order is not checked', async () => {
  const { press, row, opened, tab, card, shows, demo, sent, bodies, button } = await openCards('工序报工');
  await press('新增');
  await row('工单编号').tap();
  await opened('选择工单');
  await tab('返工工单').tap();
  await press('选择', card('FGGD-1001'));
  await opened('新增工序报工');
  expect(sent(/check-work-order-report-work/)).toEqual([]);

  // A whole page of tasks that are fully reported does not end the list.
  const done = Array.from({ length: 10 }, (_, id) => ({
    id: `${id}`,
    taskQuantity: 5,
    processReportWorkQuantity: 5,
  }));
  const open = { id: 'open', produceTaskNo: 'FGRW-2002-1', workOrderType: 1, taskQuantity: 5 };
  for (const json of [done, [open]])
    demo.next('POST /api/mes/produce-task/choose-list', { status: 200, json });
  await row('任务编号').tap();
  await shows('FGRW-2002-1');
  expect(await button('展开').count()).toBe(1);
  expect(bodies('/choose-list')).toEqual(
    [0, 10].map(skipCount => ({ maxResultCount: 10, skipCount, workOrderType: 1, completeStatuss: [1] })),
  );
});
