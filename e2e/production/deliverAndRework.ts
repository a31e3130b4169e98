import { expect } from 'vitest';
import { stockOf } from '../warehouse/openWarehouse';
import type { openProcessReports } from './openProcessReports';

/**
 * What follows the process report of eight ball screws: the work-order report, its confirmation, the inspection,
 * and the rework of one piece. It begins on the production workbench.
 */
export async function deliverAndRework(app: Awaited<ReturnType<typeof openProcessReports>>) {
  const { page, top, tap, press, actOn, row, field, card, tab, said, opened, bodies } = app;
  async function changeTile(tile: string) {
    await app.back();
    await opened('生产管理工作台');
    await tap(new RegExp(`^${tile}$`));
  }
  async function start(no: string) {
    await actOn(no, '开始');
    await card(no).waitFor({ state: 'detached' });
  }

  await tap(/^生产工单$/);
  await tab('进行中').tap();
  await app.pressOnCard('报工', card('SCGD-2001'));
  await field('报工数量').fill('8');
  await press('保存');
  await opened('生产工单');
  const report = bodies('work-order-report-work//create')[0] as { workOrderReportWorkNo: string };
  // The process report has deducted the materials.
  expect(report).toMatchObject({
    workOrderReportWorkMaterials: [],
    workOrderReportWorkBackFlushMaterials: [],
  });

  await changeTile('工单报工');
  await actOn(report.workOrderReportWorkNo, '申请审核');
  await app.pressOnCard('报工确认', card(report.workOrderReportWorkNo));
  await field('合格品数量').fill('7');
  await field('返工品数量').fill('1');
  await press('确认');
  await said(/的返工品交货数量\(0\.0\)与报工数量\(1\.0\)不匹配$/);
  await press('选择交货信息');
  await tap('返工品');
  await press('确定');
  await app.line(2, '交货分录').waitFor();
  await press('确认');
  await opened('工单报工');
  expect(await stockOf(app, 'P010')).toContainEqual(expect.stringMatching(/^B-01.* 8$/));

  await changeTile('检验记录');
  await press('完成', card('SJD-1020'));
  await row('检验结果').tap();
  await top().getByRole('spinbutton').getByText('不合格').tap();
  await top().locator('[aria-valuetext=不合格]').waitFor();
  await press('完成', top().getByRole('dialog'));
  await app.shows('不合格');
  await top().getByPlaceholder('请输入检验报告编号').fill('JY-2001');
  const [chooser] = await Promise.all([page.waitForEvent('filechooser'), row('检验报告').tap()]);
  await chooser.setFiles({ name: '终检报告.txt', mimeType: 'text/plain', buffer: Buffer.from('导程超差') });
  await app.shows('终检报告.txt');
  await press('完成');
  await opened('检验记录');

  await changeTile('返工工单');
  await actOn('FGGD-2001', '申请审核');
  await start('FGGD-2001');
  await changeTile('返工任务');
  await tap('精密机加工车间');
  await press('确认');
  await start('FGRW-2001-1');
  await tab('进行中').tap();
  await app.pressOnCard('报工', card('FGRW-2001-1'));
  await opened('新增工序报工');
  await field('报工数量').fill('1');
  await app.save();
  await opened('返工任务');
  expect(bodies('process-report-work//create').at(-1)).toMatchObject({
    workOrderType: 1,
    productionWorkOrderNo: 'FGGD-2001',
    taskQuantity: 1,
    reportWorkQuantity: 1,
  });
}
