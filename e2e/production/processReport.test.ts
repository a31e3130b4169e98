import { expect, onTestFinished, test } from 'vitest';
import { cameraWith } from '../support/cameraWith';
import { stockOf } from '../warehouse/openWarehouse';
import { deliverAndRework } from './deliverAndRework';
import { openProcessReports, REPORTS } from './openProcessReports';

// biome-ignore lint/suspicious/noExplicitAny: the journeys read deep into what was sent
type Body = Record<string, any>;

const MAYBE_SAVED = /刚才的提交可能已成功/;

test('eight ball screws are reported, take their materials out, are delivered and inspected, and one is reworked', async () => {
  const camera = await cameraWith('SCRW-2001-1');
  onTestFinished(camera.remove);
  const app = await openProcessReports('生产工单', { args: camera.args });
  const { page, top, tap, press, actOn, back, opened, said, field, backFlushRow, bodies, offers } = app;
  async function changeTile(tile: string) {
    await back();
    await opened('生产管理工作台');
    await tap(new RegExp(`^${tile}$`));
  }
  await actOn('SCGD-2001', '申请审核');
  await actOn('SCGD-2001', '开始');
  await app.card('SCGD-2001').waitFor({ state: 'detached' });
  await changeTile('生产任务');
  await tap('精密机加工车间');
  await press('确认');
  await actOn('SCRW-2001-1', '开始');
  await app.card('SCRW-2001-1').waitFor({ state: 'detached' });
  await changeTile('工序报工');
  await page.setViewportSize({ width: 375, height: 667 });
  await press('扫一扫');
  await opened('新增工序报工');
  await expect.poll(app.usages).toEqual(['10.4', '1', '40']);

  // One swipe, from the foot of the rows to their top, brings the quantity into sight.
  const rows = (await top().locator('.overflow-y-auto:has(> section)').boundingBox())!;
  const quantity = (await field('报工数量').boundingBox())!;
  expect(quantity.y + quantity.height - rows.y).toBeLessThan(rows.height * 1.9);

  // What is typed in the piece-rate unit stays until its row is left.
  await field('辅助单位数量').tap();
  await field('辅助单位数量').pressSequentially('10');
  expect([await field('辅助单位数量').inputValue(), await field('报工数量').inputValue()]).toEqual([
    '10',
    '6.67',
  ]);
  await field('报工数量').fill('8');
  expect(await field('辅助单位数量').inputValue()).toBe('12.00');
  await expect.poll(app.usages).toEqual(['4.16', '0.4', '16']);
  await field('合格品数量').fill('7');
  await field('返工品数量').fill('1');
  await press('增加表面烧伤');

  // A new batch does not make the old quantity of its row count.
  await app.pickStock('P003', '批次', 'QX01');
  await app.pickStock('P003', '生产日期', '');
  await press('保存');
  await said(/^产品 .+,.+ 倒扣料数量与实际用量不一致，请检查$/);
  await field('出库数量', backFlushRow('P006')).fill('4.16');
  await field('出库数量', backFlushRow('P003')).fill('0.4');
  await field('报工数量').tap();
  await app.save();
  await said('添加成功');
  const [body] = bodies('//create') as Body[];
  expect(body).toMatchObject({
    reportWorkQuantity: 8,
    pieceRateAuxiliaryUnitQuantity: '12.00',
    workProcessOrderYieldRate: 0.875,
    processReportWorkProducts: [{ reportWorkQuantity: 8, qualifiedQuantity: 7, reworkQuantity: 1 }],
    processReportWorkDefectPhenomena: [{ defectName: '表面烧伤', defectQuantity: 1, sort: 1 }],
    processReportWorkMaterials: [4.16, 0.4, 16].map(realityMaterialQuantity => ({ realityMaterialQuantity })),
    processReportWorkBackFlushMaterials: [
      { sort: 1, outBoundQuantity: 4.16, basicUnitQuantity: 52 },
      { sort: 2, outBoundQuantity: 0.4, batchNo: 'QX01' },
    ],
  });

  const no = body!.processReportWorkNo;
  const stocks = async () =>
    (
      await Promise.all(['P006', 'P003', 'P001'].map(code => stockOf(app, code, 'realTimeStockCount')))
    ).flat();
  const holding = (steel: number, fluid: number) =>
    expect.arrayContaining(
      [` - ${steel}`, ` QX01 ${fluid}`, ' 500'].map(end => expect.stringMatching(`${end}$`)),
    );
  await actOn(no, '申请审核');
  await offers(no, '报工确认', '申请反审');
  expect(await stocks()).toEqual(holding(948, 11.6));
  await actOn(no, '申请反审');
  await offers(no, '申请审核', '编辑', '删除');
  expect(await stocks()).toEqual(holding(1000, 12));
  await actOn(no, '申请审核');
  await offers(no, '报工确认', '申请反审');

  await back();
  await opened('生产管理工作台');
  await back();
  await app.openTile('仓储管理');
  await tap('库存管理');
  await tap('出入库记录');
  await tap(/^展开/);
  await app.shows(no);

  for (const title of ['库存管理', /^仓储/]) {
    await back();
    await opened(title);
  }
  await back();
  await app.openTile('生产管理');
  await deliverAndRework(app);
});

test('a report that is saved untouched goes back as it came, also without the info of its task', async () => {
  const app = await openProcessReports();
  const { page, press, said, field, bodies } = app;
  app.demo.next('GET /api/mes/produce-task//info-no-auth/task-1001-1', { status: 200, text: '' });
  const answer = page.waitForResponse(/process-report-work\/\/info-no-auth/);
  await app.pressOnCard('编辑', await app.reportCard(/^GXBG-\d+-1001$/));
  const saved: Body = await (await answer).json();
  await field('报工数量').tap();
  await press('保存');
  await said('修改成功');
  const [body] = bodies(`${REPORTS}/update/${saved.id}`) as Body[];
  for (const list of ['BackFlushMaterials', 'DefectPhenomena', 'Attachments']) {
    expect(saved[`processReportWork${list}`].length).toBeGreaterThan(0);
    expect(body![`processReportWork${list}`]).toEqual(saved[`processReportWork${list}`]);
  }
  expect(body!.processReportWorkMaterials).toMatchObject(saved.processReportWorkMaterials);
  for (const key of ['processReportWorkNo', 'backFlushingWarehouseId', 'projectId', 'reportWorkDate'])
    expect(body![key]).toBe(saved[key]);
  expect(app.sent(/generate-code|consume-code/)).toEqual([]);
});

test('保存并新增 makes two reports; a refusal and a lost answer keep the form and make no more', async () => {
  const app = await openProcessReports();
  const { page, top, press, said, field, save, demo, bodies, sent, back } = app;
  await app.newReportOn('SCRW-1008-1');
  await field('报工数量').fill('999');
  await save();
  await top().getByText(/超过/).waitFor();
  expect(await app.button('取消').count()).toBe(0);
  await press('确定');
  expect(await field('报工数量').inputValue()).toBe('999');

  await field('报工数量').fill('1');
  const { release } = demo.next(`POST ${REPORTS}/create`, 'late');
  await press('保存');
  await app.doubleTap(app.button('保存并新增'));
  release();
  await said('添加成功');
  await save('保存并新增');
  await expect.poll(() => sent('consume-code')).toHaveLength(2);

  demo.next(`POST ${REPORTS}/create`, 'lost');
  await save();
  await said(MAYBE_SAVED);
  await page.getByRole('status').getByText(MAYBE_SAVED).waitFor({ state: 'detached' });
  await save();
  await press('取消'); // it offers to save a second report
  await said(MAYBE_SAVED);
  expect(await field('报工数量').inputValue()).toBe('1');

  const [refused, first, second, lost, again, ...more] = (bodies('//create') as Body[]).map(
    body => body.processReportWorkNo,
  );
  expect([refused, again, more]).toEqual([first, lost, []]);
  expect(new Set([first, second, lost]).size).toBe(3);
  // The list has loaded again, although the form was left with the back button.
  await back();
  for (const no of [first, second, lost]) await app.card(no).waitFor();
});

test('after a lost report of its number, the next report is saved as it was checked', async () => {
  const app = await openProcessReports();
  const { said, field, save, demo, bodies } = app;
  const numbers = () => (bodies('//create') as Body[]).map(body => body.processReportWorkNo);
  demo.next('POST /api/code-generator/consume-code', 'drop');
  await app.newReportOn('SCRW-1008-1');
  await field('报工数量').fill('1');
  await save();
  await app.opened('工序报工');

  // The server proposes the number again, and refuses it.
  await app.newReportOn('SCRW-1008-1');
  await field('报工数量').fill('5');
  const { release } = demo.next(`POST ${REPORTS}/create`, 'late');
  await save('保存并新增');
  await expect.poll(() => numbers().length).toBe(2);
  await field('报工数量').fill('2');
  release();
  await said('添加成功');
  const [first, refused, second] = numbers();
  expect([refused, second]).toEqual([first, expect.not.stringMatching(first)]);
  expect(bodies('//create').at(-1)).toMatchObject({ reportWorkQuantity: 5, submit: true });
  expect(await field('报工数量').inputValue()).toBe('2');
  await app.back();
  await app.top().getByText('离开后不保留已填内容').waitFor();
});

test('a task whose materials fail is not taken; a producer and serial numbers are chosen', async () => {
  const app = await openProcessReports();
  const { top, tap, press, row, said, field, demo, opened, bodies } = app;
  const failure = { status: 500, json: { error: { message: '物料服务不可用' } } };
  demo.next('POST /api/mes/work-order-report-work/get-produce-work-order-material-list', failure);
  await app.newReportOn('SCRW-1004-1');
  await said('物料服务不可用');
  await press('保存');
  await said('请选择关联任务编号');
  await app.back();
  demo.next('POST /api/mes/defect-phenomenon/list-by-process', 'drop'); // the section 不良现象 would be missing
  await app.newReportOn('SCRW-1004-1');
  await said('网络连接错误，请重试');
  await press('保存');
  await said('请选择关联任务编号');
  await app.back();

  await app.newReportOn('SCRW-1004-1');
  await field('报工数量').fill('1');
  await press('保存');
  await said('请选择生产人');
  // There are more workers than the server sends at once.
  const MEMBERS = 'POST /api/mes/workGroupUser-information/list';
  const many = Array.from({ length: 100 }, (_, index) => ({ id: `worker-${index}`, name: `工人${index}` }));
  const last = [{ id: 'member', userId: 'user-01', name: '陈建国', workNo: 'GH2001' }];
  for (const items of [many, last]) demo.next(MEMBERS, { status: 200, json: { totalCount: 101, items } });
  await row('生产人').tap();
  await top().getByRole('searchbox').fill('陈 '); // keyboards add a blank
  await tap('陈建国');
  await press('确认');
  expect(bodies('workGroupUser-information/list').filter(body => (body as Body).typeId)).toMatchObject([
    { skipCount: 0 },
    { skipCount: 100 },
  ]);

  await press('序列号 0个');
  await opened('录入序列号');
  await top().getByRole('textbox').fill('SN30'); // all numbers begin so
  await app.page.keyboard.press('Enter');
  await top().getByText('二维码错误！').waitFor();
  await press('修改');
  await top().getByRole('textbox').fill('SN3001');
  await app.page.keyboard.press('Enter');
  await app.button('删除SN3001').waitFor();
  await press('保存');
  await app.button('序列号 1个').waitFor();

  // A warning of the server can be accepted.
  demo.next(`POST ${REPORTS}/create`, {
    status: 403,
    json: { error: { code: '0', message: '超过上道工序' } },
  });
  await app.save();
  await press('确定');
  await said('添加成功');
  expect(bodies('//create').at(-1)).toMatchObject({
    submit: true,
    producerUserName: '陈建国',
    producerOuName: expect.any(String),
    processReportWorkMaterials: expect.arrayContaining([
      expect.objectContaining({
        realityMaterialQuantity: 1,
        processReportWorkMaterialSequenceNos: [
          { sequenceNo: 'SN3001', warehouseStockSerialNumberId: 'serial-SN3001' },
        ],
      }),
    ]),
  });
});

test('the task of a scanned order is not standard, and takes its materials from either picker', async () => {
  const camera = await cameraWith('SCGD-1003');
  onTestFinished(camera.remove);
  const app = await openProcessReports('工序报工', { args: camera.args });
  const { top, press, opened, field } = app;
  async function choose(source: string, title: string, count: number) {
    await press('选择物料来源');
    await press(source);
    await opened(title);
    await top().getByText('已选 (0/10)').waitFor();
    for (let index = 0; index < count; index++) await top().locator('h3').nth(index).tap();
    await press('确定');
    await expect.poll(() => field('生产扣料').getByRole('listitem').count()).toBe(count);
  }
  await press('新增');
  await press('扫码');
  await opened('选择任务');
  await expect.poll(() => app.button('选择').count()).toBe(1);
  await press('选择');
  await field('报工数量').fill('2');
  await choose('其它工序报工单', '选择物料', 1);
  await choose('物料BOM', '选择物料BOM', 2);
  await field('生产扣料').locator('input').last().fill('3');
  await app.save();
  await app.said('添加成功');
  expect(app.bodies('//create')).toMatchObject([
    { processReportWorkMaterials: [{}, { realityMaterialQuantity: 3 }] },
  ]);
});

test('the confirmation keeps rework and scrap, and only code 0 ends it', async () => {
  const app = await openProcessReports();
  const { press, said, field, line, demo, bodies } = app;
  await app.pressOnCard('报工确认', await app.reportCard(/^GXBG-\d+-1002$/));
  expect(await field('合格品数量', line(1)).inputValue()).toBe('8');
  expect(await field('报工数量').isDisabled()).toBe(true);
  demo.next(`POST ${REPORTS}/confirm-report-work`, { status: 200, json: { code: 1 } });
  await press('确认');
  await said('发生错误');
  const errorMessages = ['数量不符', '期间已结账'];
  demo.next(`POST ${REPORTS}/confirm-report-work`, { status: 200, json: { code: 2, errorMessages } });
  await press('确认');
  await said(/数量不符\s期间已结账/);
  await press('确认');
  await said('操作成功');
  const [main] = (bodies('confirm-report-work').at(-1) as Body).reportWorkProducts;
  expect(main).toMatchObject({ qualifiedQuantity: 8, reworkQuantity: 1, scrapQuantity: 1 });
});
