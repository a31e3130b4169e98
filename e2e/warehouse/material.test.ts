import { expect, test } from 'vitest';
import { sampleNumber } from '../../demo/warehouse/seed';
import { openWarehouse, type WarehouseApp } from './openWarehouse';

/** Marks lines of the apply, or products of the catalogue, and adds them. */
async function addLines({ top, tap, button, opened }: WarehouseApp, ...names: string[]) {
  await button('新增').tap();
  await opened('选择产品');
  for (const name of names) await tap(name);
  await top()
    .getByRole('button', { name: /^确[认定]/ })
    .tap();
}

const shows = ({ top }: WarehouseApp, text: RegExp) => expect.poll(() => top().innerText()).toMatch(text);

test('material for production is issued from its apply, reviewed and counter-reviewed', async () => {
  const app = await openWarehouse();
  const { top, tap, button, line, said, opened, pick, quantity, sent, act } = app;
  await app.find('申请管理', '生产领料出库申请', 'SCLLCKSQ-1001');
  // Only the list is sure to know how much is ordered.
  await app.page.route(/OutboundApply\/.*\/details/, async route => {
    const apply = await (await route.fetch()).json();
    for (const applied of apply.products) applied.orderedQuantity = 0;
    await route.fulfill({ json: apply });
  });
  await tap('SCLLCKSQ-1001');
  await shows(app, /申请出库数量\W+321\.0\s+已下单数量\W+0\.0/);
  await button('出库').tap();

  // Goods that lie in one place get that place. The second product lies in two.
  await line(4).getByText('A-05货架').waitFor();
  await button('保存').tap();
  await said('请选择产品分录2库位');
  await pick(2, '指定库位', 'A-03货架');
  await pick(2, '批次', 'PC2403');
  await pick(3, '批次', 'QX02');
  await pick(3, '生产日期');
  await pick(4, '序列号', 'SN1001', 'SN1002');
  await pick(5, '指定库位', 'A-06货架');
  await quantity(1).tap();
  await app.page.keyboard.type('110'); // the last digit comes after the refusal
  await said('不得大于待下单数量或者可用库存');
  expect(await quantity(1).inputValue()).toBe('10.0000');
  // The next tap selects it, so that typing replaces it.
  await quantity(1).tap();
  await app.page.keyboard.type('10');
  expect(await quantity(1).inputValue()).toBe('10');

  // A typed number is checked, and is not replaced when it is taken.
  for (const [no, answer] of [
    ['领料 1', '请输入正确的出库单号'],
    [sampleNumber('SCLLCK-1002'), '已存在'],
    ['LL-1', '保存成功'],
  ] as const) {
    await top().getByLabel('出库单号').fill(no);
    await button('保存').tap();
    await said(answer);
  }
  expect(sent(/consume-code/).at(-1)?.body).toMatchObject({ codeResult: 'LL-1', isManualUpdate: true });
  expect(sent(/MaterialOutboundOrder\/create/).at(-1)?.body).toMatchObject({
    orderNo: 'LL-1',
    sourceNo: sampleNumber('SCLLCKSQ-1001'),
    productionWorkNo: 'SCGD-1001',
    tagIds: ['wms-tag-1', 'wms-tag-2'],
    products: [10, 5, 4, 2, 300].map((basicUnitQuantity, index) => ({
      basicUnitQuantity,
      number: index + 1,
    })),
  });

  // All is ordered now, so the apply offers no second order.
  await opened('生产领料出库申请详情');
  await shows(app, /已下单数量\W+321\.0/);
  expect(await button('出库').count()).toBe(0);

  await app.backTo('生产领料出库申请', '申请管理', '仓储管理工作台');
  await app.find('出库管理', '生产领料出库', 'LL-1');
  await tap('LL-1');
  await act('审核');
  await act('反审');
  await button('编辑').tap();
  expect(sent(/toExamine$|counter-review$/)).toHaveLength(2);

  // The order keeps its serial numbers, also if the server does not list them.
  const none = { status: 200, json: { items: [], totalCount: 0 } };
  app.demo.next('POST /api/wms/warehousesstocks/outbound-edit-serialnumberlist', none);
  await app.row('序列号', app.line(4)).tap();
  await app.top().getByText('暂无数据').waitFor();
  await app.top().getByText('已选 (2/0)').waitFor();
});

test('an outside firm gets no more than was applied for while over-issuance is off', async () => {
  const app = await openWarehouse();
  const { tap, button, line, said, quantity } = app;
  await tap('出库管理');
  await tap(/^委外领料出库$/);
  await button('新增').tap();
  await app.opened('新增委外领料出库单');
  await button('新增').tap();
  await said('请先选择委外领料出库的来源单据');
  await app.chooseSource('WWLLCKSQ-1002');
  await shows(app, /WTJG-1002/);
  await addLines(app, '深沟球轴承');
  await line(1).getByText('A-01货架').waitFor();
  await quantity(1).fill('25');
  await said('不得大于待下单数量或者可用库存');
  await button('保存').tap();
  await said('保存成功');
  expect(app.sent(/OutboundOrder\/create/)).toMatchObject([
    { body: { outsourcedMaterialOrderNo: 'WTFL-1002', products: [{ outboundQuantity: 20 }] } },
  ]);
});

test('with over-issuance an outside firm gets more, also by editing, but never more than there is', async () => {
  const app = await openWarehouse({ organisation: 1 });
  const { top, tap, button, line, said, opened, pick, quantity, sent } = app;
  await app.find('申请管理', '委外领料出库申请', 'WWLLCKSQ-1007');
  await button('出库').tap();
  await line(1).getByText('A-04货架').waitFor();
  await quantity(1).fill('60');
  await said('不得大于可用库存');
  expect(await quantity(1).inputValue()).toBe('52.0000');

  // One batch has less than the whole place.
  await pick(1, '批次', 'QX02');
  await pick(1, '生产日期');
  await button('保存').tap();
  await said('产品分录1不得大于可用库存');
  await quantity(1).fill('30');

  // Nor can two lines share more than that batch.
  await addLines(app, '水溶性切削液');
  await line(2).getByText('A-04货架').waitFor();
  await pick(2, '批次', 'QX02');
  await pick(2, '生产日期');
  await button('保存').tap();
  await said('可用库存不足，当前可用10');
  await button('删除', line(2)).tap();
  const no = await top().getByLabel('出库单号').inputValue();
  await button('保存').tap();
  await said('保存成功');

  for (const title of ['委外领料出库申请', '申请管理']) {
    await opened(title);
    await app.back();
  }
  await app.find('出库管理', '委外领料出库', no);
  await tap(no);
  await button('编辑').tap();
  await quantity(1).fill('41');
  expect(await quantity(1).inputValue()).toBe('40.0000');
  await button('保存').tap();
  await opened('委外领料出库单详情');
  expect(sent(/update$/)).toMatchObject([
    { body: { id: expect.any(String), orderNo: no, products: [{ outboundQuantity: 40 }] } },
  ]);
});

test('an apply of one’s own is made, reviewed, offered for an order, and deleted again', async () => {
  const app = await openWarehouse();
  const { page, top, tap, button, line, row, said, opened, quantity, act } = app;
  await tap('申请管理');
  await tap(/^其他出库申请$/);
  await button('新增').tap();
  await button('提交').tap();
  await said('请选择核算单位');
  await row('核算单位', top()).tap();
  await tap('海盐标准件厂');
  await button('确认').tap();
  // Going back from the picker keeps the choice.
  await row('核算单位', top()).tap();
  await opened('选择供应商');
  await app.back();

  await addLines(app, '深沟球轴承', '内六角螺钉');
  await quantity(1).fill('3');
  await button('提交').tap();
  await said('请输入"产品分录2"有效的出库数量');
  await quantity(2).fill('1.256');
  await row('辅助单位', line(2)).tap();
  await tap(/^盒$/);
  await button('完成').tap();
  await line(2).getByText('125.0').waitFor();

  const no = await top().getByLabel('申请单号').inputValue();
  await app.doubleTap(button('提交'));
  await said('提交成功');
  const created = app.sent(/other-outbound-apply\/create/);
  expect(created).toMatchObject([
    {
      body: {
        checkUnitType: 0,
        checkUnitId: 'supplier-5',
        sourceNo: null,
        warehouseName: '原料仓',
        products: [{ outboundQuantity: '3' }, { outboundQuantity: '1.25', conversionRate: 100 }],
      },
    },
  ]);

  await tap(no);
  await shows(app, /申请出库库数量\W+128\.0/);
  expect(await button('出库').count()).toBe(0);
  await act('审核');
  await button('出库').tap();
  await opened('新增其他出库单');
  await line(2).getByText('内六角螺钉').waitFor();
  await app.back();
  await act('反审');
  await act('删除');
  await opened('其他出库申请');
  await expect.poll(() => page.getByText(no).count()).toBe(0);
});

test('on a low screen the product stays in sight while its quantity is typed', async () => {
  const app = await openWarehouse();
  await app.find('申请管理', '生产领料出库申请', 'SCLLCKSQ-1004');
  await app.button('出库').tap();
  await app.page.setViewportSize({ width: 360, height: 400 });
  await app.quantity(2).tap();
  const subject = app.line(2).locator('[data-subject]');
  expect(await subject.getAttribute('data-subject')).toMatch(/防静电工作服.*L/);
  const isOnTop = (element: Element) => {
    const { x, y, height } = element.getBoundingClientRect();
    return document.elementFromPoint(x + 5, y + height / 2) === element;
  };
  await expect.poll(() => subject.evaluate(isOnTop)).toBe(true);
  expect(await app.line(2).getByText('防静电工作服').evaluate(isOnTop)).toBe(false);
});
