import { expect, onTestFinished, test } from 'vitest';
import { cameraWith } from '../support/cameraWith';
import { openCards } from './openCards';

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
