import type { Locator } from 'playwright-core';
import { expect, test } from 'vitest';
import { openApp } from './phone';

/** The warehouse workbench on a phone, with the steps that these journeys share. */
async function openWarehouse(options?: Parameters<typeof openApp>[0]) {
  const app = await openApp(options);
  const { page, top, tap, demo } = app;
  await tap(/^工作台$/);
  await tap('仓储管理');

  const button = (name: string, within = top()) => within.getByRole('button', { name, exact: true });
  const line = (number: number) => top().getByRole('region', { name: `产品分录${number}`, exact: true });
  const row = (label: string, within: Locator = top()) =>
    within.getByText(new RegExp(`^\\*?${label}\\*?$`)).last();
  const said = (text: string | RegExp) => page.getByText(text).first().waitFor();
  const opened = (title: string) => expect.poll(app.title).toBe(title);
  const sent = (path: RegExp) => demo.requests.filter(request => path.test(request.path));

  async function goBackTo(title: string) {
    await app.tapsCount();
    await app.back();
    await opened(title);
  }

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

  async function search(text: string) {
    await top().locator('input').fill(text);
    await page.keyboard.press('Enter');
  }

  async function chooseSource(no: string) {
    await row('来源单据').tap();
    await opened('选择库间调拨申请');
    await search(no);
    await expect.poll(() => button('选择').count()).toBe(1);
    await button('选择').tap();
  }

  /** Saves the form, and returns the number of its document. */
  async function save(numberLabel: string) {
    const title = await app.title();
    const no = await top().getByLabel(numberLabel).inputValue();
    await button('提交').tap();
    await expect.poll(app.title).not.toBe(title);
    return no;
  }

  async function agreeTo(action: string, next: string) {
    await tap(new RegExp(`^${action}$`));
    await button('确定').tap();
    await top().getByText(next, { exact: true }).first().waitFor();
  }

  return {
    ...app,
    button,
    line,
    row,
    said,
    opened,
    sent,
    goBackTo,
    openList,
    choose,
    search,
    chooseSource,
    save,
    agreeTo,
  };
}

test('an allocation is applied for, reviewed, sent and received, and the stock has moved', async () => {
  const app = await openWarehouse();
  const { top, tap, button, line, row, said, opened, choose, save, agreeTo, goBackTo, openList } = app;
  await openList('申请管理', '库间调拨申请', '库间调拨申请');
  await button('新增').tap();
  await opened('新增库间调拨申请单');
  await button('新增').tap();
  await said('请选择调出仓库');
  await row('调出仓库').tap();
  await choose('原料仓');
  await row('调入仓库').tap();
  await choose('备件仓');
  for (const date of ['申请调出日期', '申请调入日期']) {
    await row(date).tap();
    await button('确定').tap();
  }
  await button('新增').tap();
  await choose('不锈钢板', '伺服电机', '内六角螺钉');
  await line(1).getByLabel('调拨数量').fill('35');
  await line(2).getByLabel('调拨数量').fill('2');
  await button('提交').tap();
  await said('请输入"产品分录3"有效的调拨数量');
  await line(3).getByLabel('调拨数量').fill('3');
  await row('辅助单位', line(3)).tap();
  await tap(/^盒$/);
  await button('确定').tap();
  await top().getByText('337.0000').waitFor();
  const applyNo = await save('申请单号');
  expect(applyNo).toBe('KJDBSQ-CK01-CK03-0001');

  await tap(applyNo);
  await agreeTo('审核', '调拨出库');
  await tap(/^调拨出库$/);
  // The server proposes the steel from two batches.
  await line(2).getByText('PC2402').waitFor();
  await row('序列号', line(3)).tap();
  await choose('SN1001', 'SN1002');
  const sentNo = await save('出库单号');
  await expect.poll(() => top().getByText('反审').count()).toBe(0);
  await goBackTo('库间调拨申请');
  await goBackTo('申请管理');
  await goBackTo('仓储管理工作台');

  await openList('出库管理', '调拨出库', '调拨出库单');
  await tap(sentNo);
  await agreeTo('审核', '反审');
  await goBackTo('调拨出库单');
  await goBackTo('出库管理');
  await goBackTo('仓储管理工作台');

  await openList('入库管理', '调拨入库', '调拨入库单');
  await button('新增').tap();
  await app.chooseSource(applyNo);
  await top().getByText(sentNo).waitFor();
  await row('指定库位', line(1)).tap();
  await choose('C-02');
  await tap(await save('入库单号'));
  await agreeTo('审核', '反审');
  await goBackTo('调拨入库单');
  await goBackTo('入库管理');
  await goBackTo('仓储管理工作台');

  await openList('申请管理', '库间调拨申请', '库间调拨申请');
  await tap(applyNo);
  await agreeTo('确认出库', '确认入库');
  await tap(/^确认入库$/);
  await button('确定').tap();
  await expect.poll(() => top().getByText('确认入库').count()).toBe(0);
  await goBackTo('库间调拨申请');

  // The picker of a new apply tells what each warehouse holds now.
  await button('新增').tap();
  for (const [warehouse, counts] of [
    ['原料仓', { P002: 65, P004: 58, P005: 6700 }],
    ['备件仓', { P002: 35, P004: 2, P005: 300 }],
  ] as const) {
    await row('调出仓库').tap();
    await choose(warehouse);
    const answer = app.page.waitForResponse(/public-stock-sum/);
    await button('新增').tap();
    const rows: { productCode: string; realTimeStockCount: number }[] = (await (await answer).json()).items;
    expect(Object.fromEntries(rows.map(one => [one.productCode, one.realTimeStockCount]))).toMatchObject(
      counts,
    );
    await opened('选择产品');
    await goBackTo('新增库间调拨申请单');
  }
});

test('lines of one apply line that sum to more than is waiting are refused, also in an edited order', async () => {
  // This organisation proposes no stock.
  const app = await openWarehouse({ organisation: 1 });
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
  const app = await openWarehouse();
  await app.openList('出库管理', '调拨出库', '调拨出库单');
  await app.button('新增').tap();
  // The proposal takes 12 of the older batch and 8 of the newer one.
  await app.chooseSource('KJDBSQ-1007');
  await app.line(1).getByLabel('出库数量').fill('13');
  await app.line(2).getByLabel('出库数量').fill('7');
  await app.button('提交').tap();
  await app.said('"产品分录1"不得大于可用库存12');
  expect(app.sent(/allocationOutboundOrder\/create/)).toEqual([]);
});

test('an inbound order finds its outbound order after a failure, and its number can be changed later', async () => {
  const app = await openWarehouse();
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
  });
});
