import { expect, onTestFinished, test } from 'vitest';
import { sampleNumber } from '../../demo/warehouse/seed';
import { cameraWith } from '../support/cameraWith';
import { openWarehouse, stockOf } from './openWarehouse';

test('a sales order from its apply with proposed stock is changed by hand and reviewed, and the stock is gone', async () => {
  const app = await openWarehouse();
  const { top, tap, button, line, row, said, opened, pick, quantity } = app;
  await app.find('申请管理', '销售出库申请', 'XSCKSQ-1001');
  await button('出库').tap();

  await line(2).getByText('PC2401').waitFor();
  expect(await quantity(1).inputValue()).toBe('10.0000');
  await button('提交').tap();
  await said('请选择"产品分录4"序列号');

  // Another place takes the proposed batch away. The same place again takes nothing away.
  await pick(2, '指定库位', 'A-03货架');
  await button('提交').tap();
  await said('请选择"产品分录2"批次');
  await pick(2, '批次', 'PC2403');
  await pick(2, '指定库位');
  await line(2).getByText('PC2403').waitFor();
  await quantity(2).fill('4');
  await pick(3, '批次', 'QX02');
  await pick(3, '生产日期');

  await pick(4, '序列号', '全选');
  await said('不得大于待下单数量或者可用库存');
  for (const text of ['取消全选', 'SN1001', 'SN1002', /^确定$/]) await tap(text);
  await line(4).getByText('2个').waitFor();

  // A typed number that is taken is not exchanged for another one.
  await top().getByLabel('出库单号').fill(sampleNumber('XSCK-1002'));
  await button('提交').tap();
  await said('已存在');
  const no = 'XSCK-A1';
  await top().getByLabel('出库单号').fill(no);
  await button('提交').tap();
  await said('提交成功');
  await opened('销售出库申请');
  await app.back();
  await opened('申请管理');
  await app.back();
  await app.find('出库管理', '销售出库', no);
  await tap(no);
  await tap(/^审核$/);
  await button('确定').tap();
  await said('操作成功');
  await top().getByText('反审').waitFor();

  await app.back();
  await opened('销售出库单');
  await button('新增').tap();
  await app.chooseSource('XSCKSQ-1001');
  await line(1).getByText('不锈钢板').waitFor();
  expect(await quantity(1).inputValue()).toBe('1.0000');
  const answer = app.page.waitForResponse(/warehouselocation-list/);
  await row('指定库位', line(1)).tap();
  await top().getByText('16.0').waitFor();
  expect((await (await answer).json()).items).toMatchObject([
    { warehouseLocationName: 'A-02货架', realTimeStockCount: 80 },
    { warehouseLocationName: 'A-03货架', realTimeStockCount: 16, outboundLockCount: 0 },
  ]);
});

test('an order that takes more than there is, in one line or in two, is refused by the server', async () => {
  const app = await openWarehouse();
  const { tap, button, line, said, pick, quantity } = app;
  await tap('新增其他出库单');
  // The proposal takes 12 of the older batch and 8 of the newer one.
  await app.chooseSource('QTCKSQ-1007');
  await line(2).getByText('QX02').waitFor();

  await quantity(1).fill('13');
  await quantity(2).fill('7');
  await button('提交').tap();
  await said('可用库存不足，当前可用12');

  await quantity(1).fill('10');
  await pick(2, '批次', 'QX01');
  await pick(2, '生产日期');
  await button('提交').tap();
  await said('可用库存不足，当前可用2桶');

  await quantity(2).fill('2');
  const no = await app.top().getByLabel('出库单号').inputValue();
  await button('提交').tap();
  await said('提交成功');

  // The order holds the whole batch now, and can still be edited.
  await tap('出库管理');
  await tap(/^其他出库$/);
  await tap(no);
  await tap(/^编辑$/);
  await quantity(1).fill('9.5');
  await pick(2, '生产日期');
  await quantity(2).fill('2.5');
  await button('提交').tap();
  await said('修改成功');
  await tap(/^出库产品$/);
  await app.top().getByText('9.5').first().waitFor();
  await tap(/^删除$/);
  await button('确定').tap();
  await said('删除成功');
});

test('an order that a colleague has reviewed meanwhile does not open for editing, and the page says why', async () => {
  const app = await openWarehouse();
  const { top, tap, button, opened } = app;
  await app.openList('出库管理', '其他出库');
  await top().getByRole('heading', { level: 3 }).first().tap();
  await button('编辑').waitFor();

  const colleague = await openWarehouse({ demo: app.demo, account: '13800000002' });
  await colleague.openList('出库管理', '其他出库');
  await colleague.top().getByRole('heading', { level: 3 }).first().tap();
  await colleague.act('审核');
  await colleague.said('操作成功');

  await tap(/^编辑$/);
  await opened('编辑其他出库单');
  await top().getByText('单据已提交审核，不能修改').waitFor(); // not only as a notice, which is soon gone
  await app.back();
  await button('反审').waitFor();
});

test('a warehouse that allows negative stock ships more than it has, also if the number came late', async () => {
  const app = await openWarehouse();
  await app.find('申请管理', '销售出库申请', 'XSCKSQ-1010');
  const loseNumber = () => app.demo.next('POST /api/code-generator/generate-code', 'drop');
  loseNumber();
  await app.press('出库');
  await app.line(1).getByText('C-01货架').waitFor();
  await app.quantity(1).fill('8');
  await expect.poll(() => app.sent('generate-code').length).toBe(1);
  loseNumber();
  await app.press('提交');
  await app.said(/^网络连接错误，请重试\s+请输入出库单号$/);
  await app.press('提交');
  await app.said('提交成功');
  expect(await stockOf(app, 'P010')).toEqual(['C-01货架 - -3']);
});

test('of two users who take the same stock, the second is told and keeps what he typed', async () => {
  const first = await openWarehouse();
  const second = await openWarehouse({ demo: first.demo, account: '13800000002' });
  for (const [app, no, quantity] of [
    [first, 'XSCKSQ-1005', '3'],
    [second, 'XSCKSQ-1006', '4'],
  ] as const) {
    await app.tap('新增销售出库单');
    await app.chooseSource(no);
    await app.quantity(1).fill(quantity);
  }
  await second.top().getByLabel('备注').fill('下午三点提货');
  await first.button('提交').tap();
  await first.said('提交成功');

  await second.button('提交').tap();
  await second.said('可用库存不足，当前可用2个');
  expect(await second.quantity(1).inputValue()).toBe('4.0000');
  expect(await second.top().getByLabel('备注').inputValue()).toBe('下午三点提货');
  await second.quantity(1).fill('2');
  await second.button('提交').tap();
  await second.said('提交成功');
});

test('a late proposal leaves a line of the user alone, and after a failed one he adds the lines', async () => {
  const app = await openWarehouse();
  const { page, top, tap, line, said, quantity } = app;
  await tap('新增销售出库单');
  app.demo.next('POST /api/wms/warehousesstocksquery/sku-atuo-outbound', { status: 500 });
  await app.chooseSource('XSCKSQ-1002');
  await said('自动填充失败，请手动添加产品');

  await page.route(/sku-atuo-outbound/, () => {});
  const asked = page.waitForRequest(/sku-atuo-outbound/);
  const givenUp = page.waitForEvent('requestfailed', request => request.url().includes('sku-atuo'));
  await app.chooseSource('XSCKSQ-1001');
  await asked;
  await top().getByText('正在自动填充').waitFor();
  await app.addLine('P001');
  await givenUp;
  // These goods lie in one place only.
  await line(1).getByText('A-01货架').waitFor();
  await quantity(1).fill('15');
  expect(await quantity(1).inputValue()).toBe('10.0000');
  expect(await line(2).count()).toBe(0);
});

test('after an unknown code the scanner takes the next one at once', async () => {
  const camera = await cameraWith('Z-99');
  onTestFinished(camera.remove);
  const app = await openWarehouse({ args: camera.args });
  const { tap, button, line, row, said, opened } = app;
  await tap('新增采购入库单');
  await app.chooseSource('CGRKSQ-1001');

  await line(1).getByLabel('扫码').tap();
  await said('此库位编码不存在');
  await camera.show('A-07');
  await line(1).getByText('A-07货架').waitFor();

  // Serial numbers: one that is in stock already, a new one, and one that is typed.
  await camera.show('SN1001');
  await row('序列号', line(4)).tap();
  await button('添加').tap();
  await said('WMS已在库');
  await camera.show('SN2001');
  await app.top().getByText('SN2001').waitFor();
  await button('确定').tap();
  await opened('录入序列号');
  await app.top().getByPlaceholder('请输入序列号').fill('SN2002');
  await button('录入').tap();
  await button('删除SN2002').waitFor();
  await button('保存').tap();
  await line(4).getByText('2个').waitFor();
});

test('a batch number follows the production date, and a typed one is reported once', async () => {
  const app = await openWarehouse();
  const { page, tap, button, line, row, sent } = app;
  await tap('新增采购入库单');
  await app.chooseSource('CGRKSQ-1001');
  const batchNo = line(3).getByLabel('批次号');
  await expect.poll(() => batchNo.inputValue()).not.toBe('');
  const proposed = await batchNo.inputValue();
  await row('生产日期', line(3)).tap();
  await button('完成').tap();
  await expect.poll(() => batchNo.inputValue()).not.toBe(proposed);
  expect(await batchNo.inputValue()).toMatch(/^PC-P003-\d{8}-\d+$/);

  const reports = () => sent(/consume-code/).filter(({ body }) => body.isManualUpdate);
  await batchNo.fill('');
  await batchNo.pressSequentially('AB C!');
  await page.keyboard.press('Enter');
  await expect.poll(reports).toMatchObject([{ body: { codeResult: 'ABC' } }]);
});
