import { expect, test } from 'vitest';
import { sampleNumber } from '../../demo/warehouse/seed';
import { openWarehouse, stockOf, type WarehouseApp } from './openWarehouse';

const bodiesTo = ({ demo }: WarehouseApp, method: string, path: string) =>
  demo.requests
    .filter(one => one.method === method && one.path === `/api/wms/${path}`)
    .map(({ body }) => body);

const input = (app: WarehouseApp, number: number, label: string) =>
  app.line(number).getByLabel(label, { exact: true });

/** Chooses an entry of the wheel that is open. */
async function choose(app: WarehouseApp, text: string) {
  await app.top().getByText(text, { exact: true }).tap();
  await app.press('完成');
}

async function review(app: WarehouseApp) {
  await app.press('审核');
  await app.press('确定');
  await app.top().getByRole('button', { name: '反审' }).waitFor();
}

test('other goods come in with an apply of one’s own, through to the reviewed order', async () => {
  const app = await openWarehouse();
  const { top, tap, title, back } = app;
  await app.openList('申请管理', '其他入库申请');
  await app.press('新增');
  await expect.poll(title).toBe('新增其他入库申请单');
  await top().getByText('原料仓').waitFor();
  await app.press('提交');
  await app.said('请选择核算单位');

  await tap('核算单位');
  await tap('无锡精工轴承有限公司');
  await app.press('确认');
  await expect.poll(title).toBe('新增其他入库申请单');
  await top().getByText('无锡精工轴承有限公司').waitFor();
  // Going back keeps the chosen unit. Another type of unit takes it away.
  await tap('核算单位');
  await expect.poll(title).toBe('选择供应商');
  await back();
  await expect.poll(title).toBe('新增其他入库申请单');
  await top().getByText('无锡精工轴承有限公司').waitFor();
  await tap('核算类型');
  await choose(app, '客户');
  await tap('请选择核算单位');
  await tap('合肥德丰电器有限公司');
  await app.press('确认');
  await tap('核算类型');
  await choose(app, '部门');
  await tap('请选择核算单位');
  await tap('下级');
  await tap('二号厂区');
  await app.press('确定选择');

  await app.press('新增');
  await tap('内六角螺钉');
  await app.press('确定');
  await app.line(1).getByText('辅助单位').tap();
  await choose(app, '盒');
  await input(app, 1, '入库数量').fill('');
  await app.press('提交');
  await app.said('请输入"产品分录1"有效的入库数量');
  await input(app, 1, '入库数量').pressSequentially('2.559');
  await input(app, 1, '本位币入库成本').fill('51');
  expect(await input(app, 1, '单位本位币入库成本').inputValue()).toBe('0.2000');
  await app.press('提交');
  await app.said('提交成功');
  const [apply] = bodiesTo(app, 'POST', 'otherWarehousingApply/add');
  expect(apply).toMatchObject({
    checkUnitType: 2,
    checkUnitName: '二号厂区',
    sourceNo: null,
    products: [
      { warehousingQuantity: '2.55', basicUnitQuantity: 255, monetaryCost: 51, unitMonetaryCost: '0.2000' },
    ],
  });
  expect(Object.keys(apply)).toHaveLength(16);

  await tap(apply.no);
  app.demo.next('PUT /api/wms/otherWarehousingApply/toExamine', { status: 200, json: { code: 1 } });
  await app.press('审核');
  await app.press('确定');
  await app.said('系统繁忙，请稍后重试');
  await review(app);
  await app.press('入库');
  await expect.poll(title).toBe('新增其他入库单');
  await top().getByText('二号厂区').waitFor();
  // Neither an emptied row nor too large a quantity changes the line.
  await input(app, 1, '入库数量').fill('2');
  await input(app, 1, '入库数量').fill('3');
  expect(await input(app, 1, '入库数量').inputValue()).toBe('2.0000');
  await input(app, 1, '入库数量').blur();
  await input(app, 1, '入库数量').fill('');
  await input(app, 1, '入库数量').blur();
  expect(await input(app, 1, '入库数量').inputValue()).toBe('2.0000');
  await app.press('提交');
  await app.said('提交成功');
  const [order] = bodiesTo(app, 'POST', 'otherWarehousingOrder/');
  expect(order).toMatchObject({
    sourceNo: apply.no,
    checkUnitType: 2,
    checkUnitId: apply.checkUnitId,
    isWarehouseArea: true,
    purchaseWarehousingOrderAttachments: [],
    products: [{ warehousingQuantity: 2, basicUnitQuantity: 200, monetaryCost: 40 }],
  });
  expect(Object.keys(order)).toHaveLength(17);

  for (const page of ['其他入库申请详情', '其他入库申请', '申请管理']) {
    await expect.poll(title).toBe(page);
    await back();
  }
  await tap('入库管理');
  await tap(/^其他入库$/);
  await tap(order.no);
  await review(app);
  expect(await stockOf(app, 'P005')).toContain('A-01货架 - 5200');
});

test('outsourced goods get their expiry date from the shelf life, and a refused number stops the order', async () => {
  const app = await openWarehouse();
  const { page, top, tap, title } = app;
  await page.clock.setFixedTime(new Date('2024-01-31T10:00:00+08:00'));
  await app.openList('入库管理', '委外生产入库');
  await app.press('新增');
  await tap('来源单据');
  await app.searchOne('WWSCRKSQ-1001');
  await app.press('选择');
  await expect.poll(() => input(app, 3, '批次号').inputValue()).toMatch(/^PC-P003-/);
  expect(bodiesTo(app, 'POST', 'outsourcedProductionWarehousingApply/list')).toEqual([
    { toExamineStatus: [2] },
    { no: 'WWSCRKSQ-1001', toExamineStatus: [2] },
  ]);

  for (const number of [5, 4, 2, 1]) await app.line(number).getByText('删除').tap();
  await app.line(1).getByText('生产日期').tap();
  await app.press('完成');
  await app.line(1).getByText('2025-01-30').waitFor();
  await input(app, 1, '入库数量').fill('9');
  expect(await input(app, 1, '入库数量').inputValue()).toBe('4.0000');

  await app.routeOnce(/consume-code/, route => route.fulfill({ status: 500, json: { error: {} } }));
  await app.press('提交');
  await app.said('单据编码消费失败，请重试');
  await app.press('提交');
  await app.said('提交成功');
  const orders = bodiesTo(app, 'POST', 'outsourcedProductionWarehousingOrder/add');
  expect(orders).toMatchObject([
    {
      supplierNo: expect.stringMatching(/^GYS/),
      handlerDepartmentId: expect.any(String),
      outsourcedArrivalNoteNo: expect.any(String),
      products: [{ produceDate: '2024-01-31', expirationDate: '2025-01-30', qualityGuaranteePeriod: 12 }],
    },
  ]);

  await tap(orders[0].no);
  await app.press('编辑');
  await expect.poll(title).toBe('编辑委外生产入库单');
  await input(app, 1, '入库数量').fill('3.5');
  await app.press('提交');
  await app.said('修改成功');
  await review(app);
  await tap('入库产品');
  await top().getByText('2025-01-30').waitFor();
  expect(await stockOf(app, 'P003')).toContain(`A-01货架 ${orders[0].products[0].batchNo} 3.5`);
});

test('returned material is saved and edited; a line of the apply stands in the order only once', async () => {
  const app = await openWarehouse();
  const { top, tap, title } = app;
  await app.openList('入库管理', '委外退料入库');
  await app.press('新增');
  await tap('来源单据');
  await app.searchOne('WWTLRKSQ-1004');
  await tap('WWTLRKSQ-1004');
  await top().getByText('WWLLCK-1004').waitFor();
  for (const number of [4, 3]) await app.line(number).getByText('删除').tap();
  await input(app, 2, '入库数量').fill('');
  await app.press('提交');
  await app.said('请输入"产品分录2"入库数量');
  await input(app, 2, '入库数量').fill('4');
  // A typed number is never replaced by another one while saving.
  await top().getByLabel('入库单号').fill(sampleNumber('WWTLRK-1001'));
  await app.press('提交');
  await app.said('已存在');
  await top().getByLabel('入库单号').fill('TL-7');
  await app.press('提交');
  await app.said('提交成功');
  const [, saved] = bodiesTo(app, 'POST', 'outsourcedmaterialreturnorder/create');
  const head = {
    remark: '加工余料退回',
    outboundNo: 'WWLLCK-1004',
    outsourcedMaterialReturnId: 'return-1004',
    handlerDepId: saved.handlerDepId,
    no: 'TL-7',
  };
  expect(saved).toMatchObject(head);

  await tap(saved.no);
  await app.press('编辑');
  await expect.poll(title).toBe('编辑委外退料入库单');
  // The server may answer nothing in place of an empty list.
  app.demo.next('POST /api/wms/outsourcedmaterialreturnapplay/product-list', { status: 200, json: null });
  await app.press('新增');
  await top().getByText('暂无数据').waitFor();
  await app.press('确定');
  await expect.poll(title).toBe('编辑委外退料入库单');
  await app.press('新增');
  // A search takes the mark away from a line that it does not find.
  await tap('螺纹密封胶');
  await app.searchOne('P010');
  await top().getByText('已选 (0/1)').waitFor();
  await top().getByRole('heading', { level: 3 }).tap();
  await top().getByRole('searchbox').fill('');
  await top().getByRole('searchbox').press('Enter');
  await tap('防静电工作服');
  await app.press('确定');
  await app.said('产品「防静电工作服」已在分录中');
  await input(app, 2, '入库数量').fill('6');
  await app.press('提交');
  await app.said('修改成功');
  expect(bodiesTo(app, 'PUT', 'outsourcedmaterialreturnorder/update')).toMatchObject([
    {
      ...head,
      products: [
        { productCode: 'P006', warehousingQuantity: 8, basicUnitQuantity: 100 },
        { skuCode: 'P007-L', warehousingQuantity: 6 },
        { productCode: 'P010', warehousingQuantity: 1 },
      ],
    },
  ]);
  await tap('入库产品');
  await top().getByText('产品分录1/3').waitFor();
});

test('a product can be marked right after the list has scrolled', async () => {
  const app = await openWarehouse();
  await app.openList('申请管理', '其他入库申请');
  await app.press('新增');
  await app.opened('新增其他入库申请单');
  await app.press('新增');
  const product = app.top().getByText('内六角螺钉').first();
  await product.waitFor();
  await app.tapsCount();
  await product.evaluate(async name => {
    name.scrollIntoView({ block: 'center' });
    for (let frame = 0; frame < 3; frame++) await new Promise(requestAnimationFrame);
    const { x, y, height } = name.getBoundingClientRect();
    (document.elementFromPoint(x + 5, y + height / 2) as HTMLElement).click();
  });
  await expect.poll(() => app.top().locator('footer').innerText(), { timeout: 5000 }).toContain('已选 (1/');
});
