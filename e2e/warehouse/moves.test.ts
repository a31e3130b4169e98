import type { Locator } from 'playwright-core';
import { expect, onTestFinished, test } from 'vitest';
import { cameraWith } from '../support/cameraWith';
import { openWarehouse } from './openWarehouse';

/** The warehouse workbench, with the steps of these journeys. */
async function openForMoves(options?: Parameters<typeof openWarehouse>[0]) {
  const app = await openWarehouse(options);
  const { top, tap, button, row, demo, opened } = app;
  const region = (name: string) => top().getByRole('region', { name, exact: true });
  const shown = (text: string | RegExp) => top().getByText(text).filter({ visible: true }).first().waitFor();
  const lastSent = (path: RegExp) => demo.requests.findLast(request => path.test(request.path))?.body;

  /** Marks the rows with these texts in the picker that is opening, and confirms them. */
  async function mark(...texts: string[]) {
    await opened(/^选择/);
    for (const text of texts) await tap(text);
    await top()
      .getByRole('button', { name: /^确[认定]$/ })
      .tap();
  }

  async function pick(within: Locator, label: string, text: string) {
    await row(label, within).tap();
    await mark(text);
  }

  async function addLine(productCode: string) {
    await button('新增').tap();
    await mark(productCode);
  }

  async function openNewMove() {
    await tap('库内作业');
    await tap(/^库内移动$/);
    await button('新增').tap();
    await opened('新增库内移动单');
  }

  const steps = { mark, pick, addLine, openNewMove };
  return { ...app, ...steps, region, shown, opened, lastSent };
}

test('goods with serial numbers are moved and reviewed, and then lie in their new place', async () => {
  const app = await openForMoves();
  const { top, tap, button, line, row, said, shown, pick, mark } = app;
  await app.openNewMove();
  await button('新增').tap();
  await said('请先选择指定仓库');
  await pick(top(), '指定仓库', '原料仓');

  for (const number of [1, 2]) {
    await app.addLine('P004');
    await pick(line(number), '移入库位', 'A-01货架');
    await pick(line(number), '移出库位', 'A-05货架');
  }
  await row('序列号', line(1)).tap();
  await button('完成').tap();
  await mark('SN1001', 'SN1002');
  await button('保存').tap();
  await said('第2条分录：请选择序列号');

  // The second line types its serial numbers. One is in the first line, and one does not exist.
  await row('序列号', line(2)).tap();
  await tap('创建序列号');
  await button('完成').tap();
  await app.opened('创建序列号');
  await tap('录入方式');
  await tap('批量录入');
  await button('完成').tap();
  await top().getByLabel('序列号').fill('SN1002\nSN1003\nX9');
  app.demo.next('POST /api/sequenceNo/isany', { status: 500, json: {} });
  await button('添加').tap();
  await said('序列号验证失败，请稍后重试');
  await button('添加').tap();
  await shown('分录行中重复');
  await shown('PLM不存在');
  await button('确定').tap();
  await said('存在异常序列号，请检查后重试');
  await tap('删除异常');
  await button('确定').tap();
  await line(2).getByText('1个').waitFor();

  const no = await top().getByLabel('移动单号').inputValue();
  expect(no).toContain('CK01');
  await app.doubleTap(button('保存'));
  await said('保存成功');
  expect(app.demo.requests.filter(({ path }) => path.endsWith('/warehouseMoveOrder'))).toHaveLength(1);
  await tap(no);
  await tap(/^审核$/);
  await button('确定').tap();
  await shown('反审');

  await app.backTo('库内移动', '库内作业', '仓储管理工作台');
  await tap('库存管理');
  await tap('库存统计');
  await tap('请选择产品查询');
  await mark('P004');
  await shown('60.0');
  await tap('统计维度');
  await tap('按库位');
  await app.back();
  await shown('57.0');
  await tap('A-01货架');
  await app.opened('库存详情');
  await shown(/^3\.0$/);
});

test('a move never takes more than there is, and another warehouse empties its places', async () => {
  const app = await openForMoves();
  const { top, tap, button, line, said, pick } = app;
  const quantity = () => line(1).getByLabel('移动数量');
  await app.openNewMove();
  await pick(top(), '指定仓库', '原料仓');
  await app.addLine('P003');
  await quantity().fill('13');
  await pick(line(1), '移出库位', 'A-04货架');
  await pick(top(), '指定仓库', '成品仓');
  await pick(top(), '指定仓库', '原料仓');
  await button('保存').tap();
  await said('第1条分录：请选择移出库位');

  await pick(line(1), '移出库位', 'A-04货架');
  await pick(line(1), '移入库位', 'A-02货架');
  await pick(line(1), '批次', 'QX01');
  await app.row('生产日期', line(1)).tap();
  await app.shown('商品编码');
  await app.mark();
  await button('保存').tap();
  await said('可用库存不足，当前可用12');
  await quantity().fill('12');
  const no = await top().getByLabel('移动单号').inputValue();

  const upload = app.demo.next('POST /api/wms-blob/upload-file', 'late');
  await app.press('上传附件');
  const chooser = app.page.waitForEvent('filechooser');
  await tap('选择文件');
  await (await chooser).setFiles({ name: '说明.txt', mimeType: 'text/plain', buffer: Buffer.from('移库') });
  await top().getByText('说明.txt').waitFor();
  await button('保存').tap();
  await said('附件上传中，请稍后保存');
  upload.release();
  await top().getByLabel('下载附件').waitFor();

  const saving = app.demo.next('POST /api/wms/warehouseMoveOrder', 'late');
  await button('保存').tap();
  await button('保存中…').waitFor();
  saving.release();
  await said('保存成功');

  // The server also refuses an edited order, and the form stays.
  await tap(no);
  await tap(/^编辑$/);
  await quantity().fill('14');
  await button('保存').tap();
  await said('可用库存不足，当前可用12');
  await quantity().fill('9.5');
  await button('保存').tap();
  await app.opened('库内移动单详情');
  expect(app.demo.requests.findLast(({ method }) => method === 'PUT')?.body).not.toHaveProperty('no');
  await tap(/^移动产品$/);
  await app.shown('9.5');
  await app.shown('QX01');
});

test('the stock of a scanned code is found after an unknown code, and its movements in the log', async () => {
  const camera = await cameraWith('no such code');
  onTestFinished(camera.remove);
  const app = await openForMoves({ args: camera.args });
  const { page, top, tap, button, region, said, shown, lastSent } = app;
  const cards = () => top().locator('h3').allTextContents();
  await tap('库存管理');
  await tap('库存查询');
  await button('扫码').tap();
  await said('二维码错误');
  await camera.show('6900000000002');
  await expect.poll(cards, { timeout: 20_000 }).toEqual(['不锈钢板', '不锈钢板', '不锈钢板']);

  // Going back from the picker keeps the product.
  await button('不锈钢板').tap();
  await app.opened('选择产品');
  await app.backTo('库存查询');
  await button('不锈钢板').waitFor();

  await button('按产品').tap();
  await tap('按库位');
  await camera.show('A-03');
  await button('扫码').tap();
  await expect.poll(cards, { timeout: 20_000 }).toEqual(['不锈钢板']);
  expect(lastSent(/stock-list/)).not.toHaveProperty('productIds');
  await tap('可用库存');
  await page.context().grantPermissions(['clipboard-read', 'clipboard-write']);
  await tap('复制全部');
  await said('复制成功');
  expect(await page.evaluate(() => navigator.clipboard.readText())).toMatch(/批次号: PC2403\r?\n/);

  await app.backTo('库存查询', '库存管理');
  await tap('出入库记录');
  await button('筛选').tap();
  await top().getByPlaceholder('请输入关键词').fill('P002  P011');
  await button('添加').tap();
  await shown('P002 或 P011');
  await button('请选择', region('单据类型')).tap();
  await tap('其他入库');
  await button('确定').tap();
  await button('请选择', region('库位')).tap();
  await top().getByPlaceholder('搜索库位名称或编码').fill('A-03');
  await expect.poll(() => top().getByText('货架').count()).toBe(1);
  await tap('A-03货架');
  await button('完成').tap();
  await button('开始时间', region('单据日期')).tap();
  await button('完成').tap();
  await button('查询').tap();
  await said('请选择单据日期结束时间');
  await button('结束时间', region('单据日期')).tap();
  await button('完成').tap();
  await button('查询').tap();
  await shown('暂无数据');
  expect(await top().getByText('合计入库数量').count()).toBe(0);

  await button('筛选').tap();
  await button('重置').tap();
  await shown('合计入库数量');
  expect(await button('筛选').getAttribute('aria-pressed')).toBe('false');
  await button('筛选').tap();
  await top().getByPlaceholder('请输入批次号').fill(' PC2403 ');
  await button('查询').tap();
  await expect.poll(cards).toEqual(['不锈钢板']);
  await shown(/^合计入库数量：20$/);
  await tap('展开');
  await shown('QTRK-1080');
});
