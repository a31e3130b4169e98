import { expect, test } from 'vitest';
import { sampleNumber } from '../../demo/warehouse/seed';
import { openWarehouse, stockOf } from './openWarehouse';

/** The warehouse workbench, with the steps of these journeys. */
async function openForTransfers(options?: Parameters<typeof openWarehouse>[0]) {
  const app = await openWarehouse(options);
  const { top, tap, button, opened, row } = app;

  async function openList(menu: string, tile: string, title: string) {
    await tap(menu);
    await tap(new RegExp(`^${tile}$`));
    await opened(title);
  }

  /** Marks the rows with these texts in the picker that is opening, and confirms. */
  async function choose(...texts: string[]) {
    await expect.poll(app.title).toMatch(/^选择/);
    for (const text of texts) await tap(text);
    await top()
      .getByRole('button', { name: /^确[认定]/ })
      .tap();
  }

  /** Opens a new apply from 原料仓 to 备件仓, with one line for each of these products. */
  async function startApply(...products: string[]) {
    await openList('申请管理', '库间调拨申请', '库间调拨申请');
    await button('新增').tap();
    await row('调出仓库').tap();
    await choose('原料仓');
    await row('调入仓库').tap();
    await choose('备件仓');
    for (const date of ['申请调出日期', '申请调入日期']) {
      await row(date).tap();
      await button('完成').tap();
    }
    await button('新增').tap();
    await choose(...products);
  }

  /** Saves the form, and returns the number of its document. */
  async function save(numberLabel: string) {
    const title = await app.title();
    const number = top().getByLabel(numberLabel);
    await expect.poll(() => number.inputValue()).not.toBe('');
    const no = await number.inputValue();
    await button('提交').tap();
    await expect.poll(app.title).not.toBe(title);
    return no;
  }

  async function agreeTo(action: string, next: string) {
    await tap(new RegExp(`^${action}$`));
    await button('确定').tap();
    await top().getByText(next, { exact: true }).first().waitFor();
  }

  return { ...app, openList, choose, startApply, save, agreeTo };
}

test('an allocation is applied for, reviewed, sent and received, and the stock has moved', async () => {
  const app = await openForTransfers();
  const { top, tap, line, save, agreeTo, backTo, openList } = app;
  await app.startApply('深沟球轴承');
  await line(1).getByLabel('调拨数量').fill('35');
  const applyNo = await save('申请单号');
  await tap(applyNo);
  await agreeTo('审核', '调拨出库');
  await tap(/^调拨出库$/);
  await line(1).getByText('A-01货架').waitFor();
  const sentNo = await save('出库单号');
  await backTo('库间调拨申请', '申请管理', '仓储管理工作台');

  await openList('出库管理', '调拨出库', '调拨出库单');
  await tap(sentNo);
  await agreeTo('审核', '反审');
  await backTo('调拨出库单', '出库管理', '仓储管理工作台');

  await openList('入库管理', '调拨入库', '调拨入库单');
  await app.button('新增').tap();
  await app.chooseSource(applyNo);
  await top().getByText(sentNo).waitFor();
  await tap(await save('入库单号'));
  await agreeTo('审核', '反审');
  expect(await stockOf(app, 'P001')).toEqual(['A-01货架 - 465', 'C-01货架 - 35']);
});

test('an apply counts its lines in their units, and keeps a typed number that is taken', async () => {
  const app = await openForTransfers();
  const { top, tap, button, line, row, said, sent } = app;
  await app.startApply('不锈钢板', '内六角螺钉');
  const number = top().getByLabel('申请单号');
  await expect.poll(() => number.inputValue()).toBe('KJDBSQ-CK01-CK03-0001');
  await line(1).getByLabel('调拨数量').fill('35');
  await button('提交').tap();
  await said('请输入"产品分录2"有效的调拨数量');
  await line(2).getByLabel('调拨数量').fill('3');
  await row('辅助单位', line(2)).tap();
  await tap(/^盒$/);
  await button('完成').tap();
  await top().getByText('335.0000').waitFor();

  await number.fill(sampleNumber('KJDBSQ-1001'));
  await button('提交').tap();
  await said('已存在');
  expect(await number.inputValue()).toBe(sampleNumber('KJDBSQ-1001'));
  await number.fill('KJDBSQ-7');
  await app.save('申请单号');
  expect(sent(/warehouseAllocationApply\/$/).map(({ body }) => body)).toMatchObject([
    { no: sampleNumber('KJDBSQ-1001') },
    { no: 'KJDBSQ-7', sourceNo: null, products: [{ basicUnitQuantity: 35 }, { basicUnitQuantity: 300 }] },
  ]);
});

test('an outbound order takes the proposed batches, and serial numbers that the user picks', async () => {
  const app = await openForTransfers();
  await app.openList('出库管理', '调拨出库', '调拨出库单');
  await app.button('新增').tap();
  await app.chooseSource('KJDBSQ-1001');
  await app.line(2).getByText('PC2401').waitFor();
  await app.button('提交').tap();
  await app.said('请选择"产品分录4"序列号');
  await app.row('序列号', app.line(4)).tap();
  await app.choose('SN1001', 'SN1002');
  await app.save('出库单号');
  expect(app.sent(/allocationOutboundOrder\/create/)[0]?.body.products[3]).toMatchObject({
    sequenceNo: ['SN1001', 'SN1002'],
    outboundQuantity: 2,
  });
});

test('an apply that is sent and received whole is ended on its card, one side after the other', async () => {
  const app = await openForTransfers();
  const { top, button, agreeTo } = app;
  await app.openList('申请管理', '库间调拨申请', '库间调拨申请');
  await app.search('KJDBSQ-1042');
  await expect.poll(() => top().locator('h3').allTextContents()).toEqual([sampleNumber('KJDBSQ-1042')]);
  app.demo.next('PUT /api/wms/warehouseAllocationApply//outbound', { status: 200, json: { code: 1 } });
  await button('确认出库').tap();
  await button('确定').tap();
  await app.said('系统繁忙');
  await agreeTo('确认出库', '确认入库');
  await app.act('确认入库');
  await button('确认入库').waitFor({ state: 'detached' });
  expect(app.sent(/\/\//).map(({ path }) => path.split('//')[1])).toEqual([
    'outbound',
    'outbound',
    'warehousing',
  ]);
});

test('lines of one apply line that sum to more than is waiting are refused, also in an edited order', async () => {
  // This organisation proposes no stock.
  const app = await openForTransfers({ organisation: 1 });
  const { tap, button, line, row, said, choose, sent } = app;
  const quantity = (number: number) => line(number).getByLabel('出库数量');
  await app.openList('出库管理', '调拨出库', '调拨出库单');
  await button('新增').tap();
  await button('添加产品').tap();
  await said('请先选择调拨出库的来源单据!');
  await app.chooseSource('KJDBSQ-1001');
  for (const [number, place] of [
    [1, 'A-01货架'],
    [2, 'A-06货架'],
  ] as const) {
    await button('添加产品').tap();
    await app.opened('选择产品');
    await app.search('P005');
    await choose('内六角螺钉');
    await row('指定库位', line(number)).tap();
    await choose(place);
  }
  await quantity(1).fill('2');
  await quantity(2).fill('1.5');
  await button('提交').tap();
  await said(/产品的总出库数量3\.5大于申请数量3\.0/);
  expect(sent(/allocationOutboundOrder\/create/)).toEqual([]);

  await quantity(2).fill('1');
  await tap(await app.save('出库单号'));
  await tap(/^编辑$/);
  await quantity(1).fill('3');
  await button('提交').tap();
  await said(/产品的总出库数量4\.0大于申请数量3\.0/);
  await quantity(1).fill('0.5');
  await app.save('出库单号');
  expect(sent(/allocationOutboundOrder\/.*\/update/)).toMatchObject([
    { body: { products: [{ basicUnitQuantity: 50 }, { basicUnitQuantity: 100 }] } },
  ]);
});

test('an outbound order within its apply is refused if it takes more than its batch holds', async () => {
  const app = await openForTransfers();
  await app.openList('出库管理', '调拨出库', '调拨出库单');
  await app.button('新增').tap();
  // The proposal takes 12 of the older batch and 8 of the newer one.
  await app.chooseSource('KJDBSQ-1007');
  await app.line(1).getByLabel('出库数量').fill('13');
  await app.line(2).getByLabel('出库数量').fill('7');
  await app.button('提交').tap();
  await app.said('可用库存不足，当前可用12');
});

test('an inbound order finds its outbound order after a failure, and its number can be changed later', async () => {
  const app = await openForTransfers();
  const { top, tap, button, line, row, said, sent, demo } = app;
  await app.openList('入库管理', '调拨入库', '调拨入库单');
  await button('新增').tap();
  await row('出库单号').tap();
  await said('请先选择调拨入库的来源单出库单据!');
  demo.next('POST /api/wms/allocationOutboundOrder/select-list', 'drop');
  await app.chooseSource('KJDBSQ-1022');
  await said('自动带出调拨出库单失败，请手动选择');
  await button('提交').tap();
  await said('需至少添加一个产品');

  await row('出库单号').tap();
  await button('选择').tap();
  await line(1).getByLabel('备注').fill(' 外箱破损 ');
  await row('指定库位', line(1)).tap();
  await app.choose('B-02');
  await tap(await app.save('入库单号'));
  await tap(/^编辑$/);
  await top().getByLabel('入库单号').fill('DBRK/7');
  await button('提交').tap();
  await said('入库单号仅可输入字母');
  await top().getByLabel('入库单号').fill('DBRK-7');
  await app.save('入库单号');
  await top().getByText('DBRK-7').waitFor();
  expect(sent(/consume-code/).at(-1)?.body).toMatchObject({ codeResult: 'DBRK-7', isManualUpdate: true });
  expect(sent(/allocationWarehousingOrder$/)[0]?.body.products[0]).toMatchObject({
    number: 1,
    remark: '外箱破损',
    warehouseLocationName: 'B-02货架',
  });
});
