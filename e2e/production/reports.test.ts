import { expect, onTestFinished, test } from 'vitest';
import { cameraWith } from '../support/cameraWith';
import { openCards } from './openCards';
import { openProcessReports, REPORTS } from './openProcessReports';

test.each([
  ['工序报工', 'process-report-work', { producerUserIds: [], confirmStatus: [0], filter: null }],
  ['工单报工', 'work-order-report-work', { managerId: null, confirmStatus: 0, productionWorkOrderNo: null }],
])(
  '%s: a report is reviewed, taken back on a weak line, and deleted on its page',
  async (tile, service, query) => {
    const app = await openCards(tile);
    const { demo, top, bodies, sent, reach, actOn, offers, press, tap, opened, countOf, card } = app;
    const number = /^G[XD]BG-\d+-1001$/;
    await reach(number);
    const no = (await top().getByText(number).first().textContent())!;
    expect(bodies(`${service}/list`)).toContainEqual({ maxResultCount: 10, skipCount: 0, ...query });

    await actOn(no, '申请审核');
    await offers(no, '报工确认', '申请反审');
    const id = sent(/\/approval\//)[0]!
      .path.split('/')
      .at(-1);
    demo.next(`PUT /api/mes/${service}/re-approval/${id}`, 'lost');
    await actOn(no, '申请反审');
    await offers(no, '申请审核', '编辑', '删除');

    const waiting = await countOf('未确认');
    await tap(no);
    await opened(`${tile}详情`);
    await press('删除');
    await press('确定');
    await opened(tile);
    await expect.poll(() => countOf('未确认')).toBe(waiting - 1);
    expect(await card(no).count()).toBe(0);
    expect(sent(`${service}//delete/${id}`)).toHaveLength(1);
  },
);

test('only a running task is reported after a scan', async () => {
  const camera = await cameraWith('SCRW-2001-1');
  onTestFinished(camera.remove);
  const { press, said, opened } = await openCards('工序报工', { args: camera.args });
  await press('扫一扫');
  await said('该任务状态不为进行中，不能报工');
  await camera.show('SCRW-1001-1');
  await opened('新增工序报工');
});

test('a scanned order that is fully reported needs a second yes', async () => {
  const camera = await cameraWith('SCGD-1021');
  onTestFinished(camera.remove);
  const { press, opened, sent } = await openCards('工单报工', { args: camera.args });
  await press('扫一扫');
  await press('确定');
  await opened('新增工单报工');
  expect(sent('/check-work-order-report-work/order-1021')).toHaveLength(1);
});

test('a tab that is tapped before the report has loaded stays selected when another one appears before it', async () => {
  const { tab, tap, reach, routeOnce, opened } = await openCards('工单报工');
  const number = /^GDBG-\d+-1001$/;
  await reach(number);
  let release = () => {};
  const released = new Promise<void>(resolve => (release = resolve));
  await routeOnce(/work-order-report-work\/info\//, route => released.then(() => route.fallback()));
  await tap(number);
  await opened('工单报工详情');
  await tab('附件信息').tap();
  release();
  await tab('生产扣料').waitFor();
  expect(await tab('附件信息').getAttribute('aria-selected')).toBe('true');
});

test('扫一扫 on the workbench works while a report that was left is being sent', async () => {
  const camera = await cameraWith('SCGD-1008');
  onTestFinished(camera.remove);
  const app = await openProcessReports('生产工单', { args: camera.args });
  const { demo, press, opened, backTo, card, reach, pressOnCard, back } = app;
  await backTo('生产管理工作台');
  await press('扫一扫');
  await opened('生产报工');
  await reach('SCRW-1008-1');
  await pressOnCard('报工', card('SCRW-1008-1'));
  await opened('新增工序报工');
  demo.next(`POST ${REPORTS}/create`, 'hang');
  await app.save();
  await back();
  await press('确定');
  await opened('生产报工');
  await backTo('生产管理工作台');
  await press('扫一扫');
  await opened('生产报工');
});
