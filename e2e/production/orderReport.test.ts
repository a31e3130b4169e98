import { expect, onTestFinished, test } from 'vitest';
import { cameraWith } from '../support/cameraWith';
import { stockOf } from '../warehouse/openWarehouse';
import { openProcessReports } from './openProcessReports';

// biome-ignore lint/suspicious/noExplicitAny: the journeys read deep into what was sent
type Body = Record<string, any>;

const REPORTS = '/api/mes/work-order-report-work/';
const MAYBE_SAVED = /刚才的提交可能已成功/;

test('three units are reported with their motors; a rejected serial number is exchanged and delivered', async () => {
  const camera = await cameraWith('SN2001');
  onTestFinished(camera.remove);
  const app = await openProcessReports('生产工单', { args: camera.args });
  const { top, tap, press, actOn, row, line, field, opened, said, bodies, button } = app;
  const stock = (code: string) => stockOf(app, code, 'realTimeStockCount');
  await actOn('SCGD-2002', '申请审核');
  await actOn('SCGD-2002', '开始');
  await app.card('SCGD-2002').waitFor({ state: 'detached' });
  await app.tab('进行中').tap();
  await app.pressOnCard('报工', app.card('SCGD-2002'));
  await opened('新增工单报工');
  expect(await field('实际工时(小时)').inputValue()).toBe('1');
  await field('实际工时(小时)').clear();
  await press('保存');
  await said('请输入实际工时，且必须大于0');
  await field('实际工时(小时)').fill('1.5');
  await press('保存');
  await said(/^产品 .+ 出库数量必须大于0$/);
  await row('序列号', app.backFlushRow('P004')).tap();
  for (const serial of ['SN1001', 'SN1002', 'SN1003']) await tap(serial);
  await press('确定');
  await expect.poll(app.usages).toEqual(['3', '0.24']);
  await press('保存');
  await said('添加成功');
  const [report] = bodies('//create') as Body[];
  expect(report).toMatchObject({
    reportWorkQuantity: '3.00',
    workOrderReportWorkProducts: [{ actualWorkingHours: 90, actualCapacity: 0.03, standCapacity: 0.17 }],
  });
  expect(Date.parse(report!.endTime) - Date.parse(report!.starTime)).toBe(90 * 60_000);

  const no = report!.workOrderReportWorkNo;
  await opened('生产工单');
  await app.back();
  await tap(/^工单报工$/);
  await actOn(no, '申请审核');
  await app.offers(no, '报工确认', '申请反审');
  const total = (lots: string[]) => lots.reduce((sum, lot) => sum + Number(lot.split(' ').at(-1)), 0);
  expect([total(await stock('P004')), total(await stock('P005'))]).toEqual([57, 6976]);

  await app.pressOnCard('报工确认', app.card(no));
  await press('确认');
  await said('产品数量不能为0');
  await row('合格品数量').tap();
  await press('添加');
  for (const serial of ['SN2001', 'SN2002', 'SN2999']) {
    await camera.show(serial);
    await top().getByText(serial).waitFor();
  }
  await press('确定');
  await opened('录入序列号');
  await press('保存');
  await press('选择交货信息');
  await tap('P008');
  await press('确定');
  await press('确认');
  await said(/请选择序列号$/);
  const delivered = row('序列号', line(1, '交货分录'));
  await delivered.tap();
  for (const serial of ['SN2999', 'SN2002', 'SN2001']) await tap(serial);
  await press('确定');
  await press('确认');
  await top().getByText('1. SN2999').waitFor();
  await press('确定');

  // The rejected number can be taken away, but not be chosen or entered again.
  await delivered.tap();
  await tap('异常序列号');
  await tap('异常序列号');
  await top().getByText('已选 (2/3)').waitFor();
  await app.back();
  await row('合格品数量').tap();
  await press('删除SN2999');
  for (const [serial, message] of [
    ['SN2999', /异常，请更换/],
    ['SN1101', '序列号SN1101已被使用'],
    ['SN2003', undefined],
  ] as const) {
    await top().getByRole('textbox').fill(serial);
    await press('录入');
    await (message ? said(message) : button(`删除${serial}`).waitFor());
  }
  await press('保存');
  await press('确定'); // without the refused ones
  await press('确认');
  await said(/的合格品交货数量\(2\.0\)与报工数量\(3\.0\)不匹配$/);
  await delivered.tap();
  await tap('SN2003');
  await press('确定');
  await press('确认');
  await said('操作成功');
  const [delivery] = (bodies('confirm-report-work').at(-1) as Body).reportWorkDeliveryDetails;
  expect(Object.keys(delivery)).toHaveLength(32);
  expect(delivery).toMatchObject({
    batchNo: expect.stringMatching(`^${report!.workOrderReportWorkProducts[0].batchNo}\\d{4}$`),
    reportWorkDeliverySequenceNos: ['SN2001', 'SN2002', 'SN2003'].map(sequenceNo => ({ sequenceNo })),
  });
  expect(await stock('P008')).toContainEqual(expect.stringMatching(`^B-01.* ${delivery.batchNo} 3$`));
});

test('a report that is saved untouched goes back as it came; a new quantity counts the usage again', async () => {
  const app = await openProcessReports('工单报工');
  const { page, press, said, field, bodies } = app;
  const answer = page.waitForResponse(/work-order-report-work\/\/info-no-auth/);
  const card = await app.reportCard(/^GDBG-\d+-1001$/);
  await app.pressOnCard('编辑', card);
  const saved: Body = await (await answer).json();
  await field('报工数量').tap();
  await press('保存');
  await said('修改成功');
  const [body] = bodies(`${REPORTS}/update/${saved.id}`) as Body[];
  const {
    workOrderReportWorkProducts,
    workOrderReportWorkMaterials,
    workOrderReportWorkBackFlushMaterials,
    ...head
  } = body!;
  const { reportWorkQuantity, reportWorkDate, starTime, endTime, ...unchanged } = head;
  expect(saved).toMatchObject(unchanged);
  expect(unchanged.workOrderReportWorkAttachments).toEqual(saved.workOrderReportWorkAttachments);
  expect([Number(reportWorkQuantity), reportWorkDate, Date.parse(starTime), Date.parse(endTime)]).toEqual([
    saved.reportWorkQuantity,
    saved.reportWorkDate.slice(0, 10),
    Date.parse(saved.starTime),
    Date.parse(saved.endTime),
  ]);
  expect(workOrderReportWorkProducts).toMatchObject([
    { produceDate: saved.workOrderReportWorkProducts[0].produceDate },
  ]);
  expect(workOrderReportWorkMaterials).toMatchObject(saved.workOrderReportWorkMaterials);
  expect(workOrderReportWorkBackFlushMaterials.map((sent: Body) => Object.keys(sent).length)).toEqual([
    28, 28,
  ]);
  for (const [index, sent] of workOrderReportWorkBackFlushMaterials.entries())
    for (const [key, value] of Object.entries(sent))
      expect([key, value]).toEqual([key, saved.workOrderReportWorkBackFlushMaterials[index][key] ?? value]);
  expect(app.sent(/generate-code|consume-code/)).toEqual([]);

  // Without the issue limit of its order, the usage would stay as it was for the old quantity.
  const failure = { status: 500, json: { error: { message: '工单服务不可用' } } };
  app.demo.next(`GET /api/mes/productionWorkOrder/${saved.productionWorkOrderId}/info`, failure);
  await app.pressOnCard('编辑', card);
  await press(/重试|重新加载/);
  // The back-flush rows stay, so the user is asked to correct them.
  await press('减少报工数量');
  await press('保存');
  await said(/倒扣料数量与实际用量不一致，请检查$/);
});

test('a SKU on three lines of the bill has its own usage on each', async () => {
  const app = await openProcessReports('生产工单');
  const { press, actOn, said, opened, field, bodies } = app;
  await app.search('SCGD-1015');
  await actOn('SCGD-1015', '开始');
  await app.card('SCGD-1015').waitFor({ state: 'detached' });
  await app.tab('进行中').tap();
  await app.reach('SCGD-1015');
  await app.pressOnCard('报工', app.card('SCGD-1015'));
  await opened('新增工单报工');
  await field('实际工时(小时)').fill('1');
  await press('保存');
  await said('添加成功');
  const [report] = bodies('//create') as Body[];
  const usagesIn = (body: Body) =>
    body.workOrderReportWorkMaterials.map((line: Body) => line.realityMaterialQuantity);
  expect(usagesIn(report!)).toEqual([200, 120, 60]);

  // The saved report is edited: one more row for the second line.
  await opened('生产工单');
  await app.back();
  await app.tap(/^工单报工$/);
  await app.pressOnCard('编辑', app.card(report!.workOrderReportWorkNo));
  await press('选择倒扣料');
  await app.top().getByText('标准物料用量').nth(1).tap();
  await press('确定');
  await expect.poll(app.usages).toEqual(['200', '240', '60']);
  await press('保存');
  await said('修改成功');
  expect(usagesIn(bodies(/\/update\//)[0] as Body)).toEqual([200, 240, 60]);
});

test('a failed order, a refusal and a lost answer keep the form, and make no second report', async () => {
  const app = await openProcessReports('工单报工');
  const { page, top, press, row, said, field, line, opened, demo, bodies } = app;
  async function choose(no: string) {
    await row('关联工单编号').tap();
    await opened('选择工单');
    await app.search(no);
    await expect.poll(() => app.button('选择').count()).toBe(1);
    await press('选择');
    await opened('新增工单报工');
  }
  const quantities = () => Promise.all([1, 2, 3].map(number => field('报工数量', line(number)).inputValue()));
  await press('新增');
  await press('保存');
  await said('请选择关联工单编号');
  await choose('SCGD-1002');
  await field('实际工时(小时)').fill('2');
  await field('报工数量', line(1)).fill('4');
  await field('报工数量', line(3)).fill('1');
  const typed = ['4', '2', '1'];
  expect(await quantities()).toEqual(typed);

  demo.next(`POST ${REPORTS}get-produce-work-order-material-list`, {
    status: 500,
    json: { error: { message: '物料服务不可用' } },
  });
  const asked = app.sent('/product/details').length;
  await choose('SCGD-1006');
  await said('物料服务不可用');
  await top().getByText('SCGD-1002').waitFor();
  await expect.poll(() => app.sent('/product/details').length).toBe(asked + 1);
  demo.next('GET /api/product/details', 'drop'); // without the standard capacity, the report's figures are wrong
  await choose('SCGD-1006');
  await said('网络连接错误，请重试');
  await top().getByText('SCGD-1002').waitFor();

  demo.next(`POST ${REPORTS}/create`, { status: 403, json: { error: { message: '期间已结账' } } });
  await press('保存');
  await said('期间已结账');
  demo.next(`POST ${REPORTS}/create`, 'lost');
  await press('保存');
  await said(MAYBE_SAVED);
  await page.getByRole('status').getByText(MAYBE_SAVED).waitFor({ state: 'detached' });
  const { release } = demo.next(`POST ${REPORTS}/create`, 'late');
  await app.doubleTap(app.button('保存'));
  release();
  await press('取消'); // it offers to save a second report
  await said(MAYBE_SAVED);
  expect(await quantities()).toEqual(typed);
  const [first, ...others] = bodies('//create') as Body[];
  expect(others).toEqual([first, first]);

  // The list shows that the report has arrived.
  await app.back();
  await press('确定');
  await app.card(first!.workOrderReportWorkNo).waitFor();
});

test('a delivery is split over two lines; after a lost answer the list shows that it is confirmed', async () => {
  const app = await openProcessReports('工单报工');
  const { tap, press, row, said, field, opened, demo, bodies } = app;
  const delivery = (number: number) => app.line(number, '交货分录');
  const card = await app.reportCard(/^GDBG-\d+-1003$/);
  // Without a proposal the user chooses the place.
  demo.next(`POST ${REPORTS}get-back-flush-inventory-location-info`, { status: 500, json: {} });
  await app.pressOnCard('报工确认', card);
  await field('入库数量').fill('4');
  await press('选择交货信息');
  await tap('P011');
  await press('确定');
  await field('入库数量', delivery(2)).fill('2');
  await press('确认');
  await said(/请选择库位$/);
  const place = { warehouseLocationId: 'place-B-02', warehouseLocationName: 'B-02货架' };
  await row('指定库位', delivery(1)).tap();
  await opened('选择库位');
  await tap('B-02货架');
  await press('确认');
  await opened('报工确认');

  const CONFIRM = `POST ${REPORTS}/confirm-report-work`;
  demo.next(CONFIRM, { status: 200, json: { code: 2, errorMessages: ['库位已停用', '期间已结账'] } });
  await press('确认');
  await said(/库位已停用\s期间已结账/);
  demo.next(CONFIRM, 'lost');
  await press('确认');
  await said(MAYBE_SAVED);
  expect(bodies('confirm-report-work').at(-1)).toMatchObject({
    reportWorkProducts: [{ qualifiedQuantity: 6, reworkQuantity: 0 }],
    reportWorkDeliveryDetails: [
      { sort: 1, deliveryQuantity: 4, ...place },
      { sort: 2, deliveryQuantity: 2, warehouseLocationId: 'place-B-01' },
    ],
  });
  await app.back();
  await press('确定');
  await opened('工单报工');
  await expect.poll(() => app.button('报工确认', card).count()).toBe(0);
});

test('the list shows a confirmation whose answer is lost after the user has left the form', async () => {
  const app = await openProcessReports('工单报工');
  const { page, press, opened } = app;
  const card = await app.reportCard(/^GDBG-\d+-1003$/);
  await app.pressOnCard('报工确认', card);
  let loseAnswer = () => {};
  const hasLeft = new Promise<void>(resolve => (loseAnswer = resolve));
  await page.route('**/confirm-report-work', async route => {
    await hasLeft;
    await route.fetch();
    await route.abort();
  });
  await press('确认');
  await app.back();
  await press('确定'); // it asks, because the form is being sent
  await opened('工单报工');
  loseAnswer();
  await app.said(MAYBE_SAVED);
  await expect.poll(() => app.button('报工确认', card).count()).toBe(0);
});
