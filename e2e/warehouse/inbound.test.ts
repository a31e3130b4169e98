import { expect, test } from 'vitest';
import { sampleNumber } from '../../demo/warehouse/seed';
import { openWarehouse, stockOf, type WarehouseApp } from './openWarehouse';

const ORDERS = '/api/wms/purchaseWarehousingOrder/';

const savedOrders = ({ demo }: WarehouseApp, method: string) =>
  demo.requests.filter(one => one.method === method && one.body?.purchaseWarehousingOrderProducts);

test('bought goods come in from their apply; the review moves the stock, and taking it back moves it back', async () => {
  const app = await openWarehouse();
  const { top, tap, title, back } = app;
  const stock = async () => (await Promise.all(['P002', 'P004'].map(code => stockOf(app, code)))).flat();
  const before = await stock();

  await app.openList('申请管理', '采购入库申请');
  await app.searchOne('CGRKSQ-1001');
  await app.press('入库');
  await expect.poll(title).toBe('新增采购入库单');
  await expect.poll(() => top().getByLabel('入库单号').inputValue()).toMatch(/^CGRK-CK01-\d{8}-/);
  await expect.poll(() => app.line(3).getByLabel('批次号').inputValue()).toMatch(/^PC-P003-\d{8}-0002$/);
  const no = await top().getByLabel('入库单号').inputValue();

  // More than was applied for becomes what was applied for.
  await app.line(1).getByLabel('入库数量', { exact: true }).fill('11');
  expect(await app.line(1).getByLabel('入库数量', { exact: true }).inputValue()).toBe('10.00');
  await app.line(2).getByLabel('批次号').fill('LOT 7!');
  await app.line(2).getByText('指定库位').tap();
  await tap('A-02货架');
  await app.press('确认');
  await app.line(3).getByText('生产日期').tap();
  await app.press('完成');
  await app.press('提交');
  await app.said('请添加"产品分录4"序列号');
  // The form scrolls to the line that the message names.
  await expect
    .poll(async () => (await app.line(4).getByText('序列号').boundingBox())!.y)
    .toSatisfy(y => y > 90 && y < 740);
  await app.line(4).getByText('序列号').tap();
  // A scanner that types does not wait for the server. Saving does.
  const { release } = app.demo.next('POST /api/sequenceNo/isany', 'late');
  await top().getByPlaceholder('请输入序列号').tap();
  for (const serial of ['SN2001', 'X9', 'SN2002']) {
    await app.page.keyboard.type(serial);
    await app.page.keyboard.press('Enter');
  }
  await app.press('保存');
  release();
  await top().getByText('有1个序列号未录入').waitFor();
  await app.press('取消');
  await top().getByText('PLM不存在').waitFor();
  await app.press('修改');
  await app.page.keyboard.type('SN2001');
  await app.page.keyboard.press('Enter');
  await app.said('已录入');
  await app.press('保存');
  await top().getByText('标签', { exact: true }).tap();
  await top().locator('[aria-pressed]').first().tap();
  await app.press('确定');
  await top().getByRole('button', { name: '提交' }).dblclick();
  await app.said('提交成功');

  expect(savedOrders(app, 'POST')).toHaveLength(1);
  const { body } = savedOrders(app, 'POST')[0]!;
  expect(body).toMatchObject({
    no,
    sourceNo: sampleNumber('CGRKSQ-1001'),
    purchaseOrderNo: 'CGDD-1001',
    handlerDepId: expect.any(String),
    tagIds: [expect.any(String)],
    purchaseWarehousingOrderAttachments: [],
    purchaseWarehousingOrderProducts: [
      { warehousingQuantity: 10 },
      { batchNo: 'LOT7', warehouseLocationId: 'place-A-02' },
      { expirationDate: expect.stringMatching(/^\d{4}-\d\d-\d\d$/), qualityGuaranteePeriod: '12.0' },
      { warehousingQuantity: 2, sequenceNos: [{ sequenceNo: 'SN2001' }, { sequenceNo: 'SN2002' }] },
      { warehousingQuantity: 3, basicUnitQuantity: 300 },
    ],
  });
  // All of the apply is ordered now.
  await expect.poll(title).toBe('采购入库申请');
  await expect.poll(() => top().getByRole('button', { name: '入库', exact: true }).count()).toBe(0);
  expect(await stock()).toEqual(before);

  await back();
  await expect.poll(title).toBe('申请管理');
  await back();
  await tap('入库管理');
  await tap(/^采购入库$/);
  await tap(no);
  // This kind may answer nothing. A lost answer hides nothing: the order and its list are read again.
  const review = `PUT ${ORDERS}toExamine`;
  await app.button('审核').waitFor();
  app.demo.next(review, { status: 204 });
  await app.press('审核');
  await app.press('确定');
  await app.said('操作成功');
  app.demo.next(review, 'lost');
  await app.press('审核');
  await app.press('确定');
  await top().getByRole('button', { name: '反审' }).waitFor();
  expect((await stock()).filter(row => !before.includes(row))).toEqual(['A-02货架 LOT7 5', 'A-01货架 - 2']);

  await app.press('反审');
  await app.press('确定');
  await app.press('编辑');
  await expect.poll(title).toBe('编辑采购入库单');
  expect(await stock()).toEqual(before);
  expect(await top().getByLabel('入库单号').isDisabled()).toBe(true);
  await app.line(5).getByLabel('入库数量', { exact: true }).fill('2.5');
  await app.line(1).getByText('删除').tap();
  await app.press('提交');
  await app.said('修改成功');
  expect(savedOrders(app, 'PUT')[0]!.body).toMatchObject({
    no,
    purchaseOrderNo: 'CGDD-1001',
    tagIds: body.tagIds,
    purchaseWarehousingOrderProducts: [
      { batchNo: 'LOT7', expirationDate: null },
      { expirationDate: body.purchaseWarehousingOrderProducts[2].expirationDate },
      { warehousingQuantity: 2 },
      { warehousingQuantity: 2.5, basicUnitQuantity: 250 },
    ],
  });
  await tap('入库产品');
  await top().getByText('产品分录1/4').waitFor();

  await app.press('删除');
  await app.press('确定');
  await app.said('删除成功');
  await expect.poll(title).toBe('采购入库单');
  await expect.poll(() => top().getByText(no).count()).toBe(0);
});

test('a refused review says why and changes nothing', async () => {
  const app = await openWarehouse();
  const before = await stockOf(app, 'P012');
  await app.find('入库管理', '采购入库', 'CGRK-1003');
  await app.tap('CGRK-1003');
  await app.press('审核');
  await app.press('确定');
  await app.said('单据日期所在期间已结账，不能审核');
  await app.top().getByRole('button', { name: '编辑' }).waitFor();
  expect(await stockOf(app, 'P012')).toEqual(before);
});

test('a save that is refused or loses the connection keeps all 200 lines, and one more tap saves them', async () => {
  const app = await openWarehouse();
  const { top, tap } = app;
  await app.openList('入库管理', '采购入库');
  await app.searchOne('CGRK-1050');
  await tap('CGRK-1050');
  await tap('编辑');
  const quantity = (number: number) => app.line(number).getByLabel('入库数量', { exact: true });
  await quantity(2).fill('1.25');
  await quantity(137).fill('0');
  await tap('基本信息');
  await tap(/^提交$/);
  await app.said('数量必须大于0');
  await expect.poll(() => top().locator('section[aria-label^="产品分录"]').count()).toBe(200);

  await quantity(137).fill('7');
  await app.page.context().setOffline(true);
  await tap(/^提交$/);
  await app.said('网络连接错误');

  await app.page.context().setOffline(false);
  await tap(/^提交$/);
  await app.said('修改成功');
  const lines = savedOrders(app, 'PUT')[1]!.body.purchaseWarehousingOrderProducts;
  expect(lines).toHaveLength(200);
  expect([1, 136, 199].map(index => lines[index].warehousingQuantity)).toEqual([1.25, 7, 209]);
});

test('an order from an empty form: a source that fails to load changes nothing, and weighed goods get their deviation', async () => {
  const app = await openWarehouse();
  const { top, tap } = app;
  async function chooseSource(no: string) {
    await tap('来源单据');
    await app.searchOne(no);
    await app.press('选择');
  }
  await app.tap('新增采购入库单');
  await app.press('新增');
  await app.said('请先选择来源单据');

  // Only the lines that need no inspection or have passed it.
  await chooseSource('CGRKSQ-1006');
  await app.line(2).waitFor();
  expect(await app.line(3).count()).toBe(0);
  await app.routeOnce(/purchaseWarehousingApply\/[\w-]{36}$/, route => route.abort());
  await chooseSource('CGRKSQ-1004');
  await app.said('网络连接错误');
  await top().getByText('CGRKSQ-1006').waitFor();

  await chooseSource('CGRKSQ-1004');
  await app.line(4).waitFor();
  await app.line(1).getByLabel('入库数量-基本单位').fill('');
  await app.line(1).getByLabel('入库数量-基本单位').pressSequentially('93.7509');
  await app.line(1).getByLabel('误差值-辅助单位').fill('');
  await app.line(1).getByLabel('误差值-辅助单位').pressSequentially('-0.25');
  for (const number of [4, 3, 2]) await app.line(number).getByText('删除').tap();
  await app.press('新增');
  await tap('防静电工作服');
  await app.press('确定');
  await app.line(2).waitFor();
  await app.press('提交');
  await app.said('提交成功');
  expect(savedOrders(app, 'POST')).toMatchObject([
    {
      path: ORDERS,
      body: {
        purchaseOrderNo: 'CGDD-1004',
        purchaseWarehousingOrderProducts: [
          { warehousingQuantity: 7.25, basicUnitQuantity: 93.75, deviationQuantity: -0.25 },
          { skuCode: 'P007-L', warehousingQuantity: 6 },
        ],
      },
    },
  ]);
});

test('an order whose answer was lost is not saved twice, and keeps its file when it is edited', async () => {
  const app = await openWarehouse();
  const { page, top, tap, title, back } = app;
  await app.openList('入库管理', '采购入库');
  await app.press('新增');
  await tap('来源单据');
  await app.searchOne('CGRKSQ-1002');
  await app.press('选择');
  await app.line(1).getByLabel('入库数量', { exact: true }).fill('1');
  await app.press('上传附件');
  const chooser = page.waitForEvent('filechooser');
  await tap('选择文件');
  await (await chooser).setFiles({ name: '质检.txt', mimeType: 'text/plain', buffer: Buffer.from('合格') });
  await top().getByLabel('下载附件').waitFor();

  await app.routeOnce(`**${ORDERS}`, route => route.fetch().then(() => route.abort()));
  await app.press('提交');
  await app.said('刚才的提交可能已成功');
  await app.press('提交');
  await app.press('取消'); // it offers to save a second order
  await app.said('刚才的提交可能已成功');
  const { no } = savedOrders(app, 'POST')[0]!.body;
  expect(savedOrders(app, 'POST').map(({ body }) => body.no)).toEqual([no, no]);

  await back();
  await app.press('确定');
  await expect.poll(title).toBe('采购入库单');
  await app.searchOne(no);
  await tap(no);
  await app.press('编辑');
  await app.press('提交');
  await app.said('修改成功');
  expect(savedOrders(app, 'PUT')[0]!.body.purchaseWarehousingOrderAttachments).toMatchObject([
    { id: expect.any(String), fileName: '质检.txt', fileType: 1 },
  ]);
});
