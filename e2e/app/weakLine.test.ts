import { expect, test } from 'vitest';
import { errorBody } from '../../demo/Api';
import { openWarehouse, type WarehouseApp } from '../warehouse/openWarehouse';

const ORDERS = '/api/wms/purchaseWarehousingOrder/';
const MAIN_DEPARTMENT = 'GET /api/identity/users/master-orgid/user-01';
const NEW_NUMBER = 'POST /api/code-generator/generate-code';
const PROPOSAL = 'POST /api/wms/warehousesstocksquery/sku-atuo-outbound';

const savedOrders = ({ demo }: WarehouseApp) =>
  demo.requests.map(({ body }) => body).filter(body => body?.purchaseWarehousingOrderProducts);

async function openSavedOrder() {
  const app = await openWarehouse();
  await app.find('入库管理', '采购入库', 'CGRK-1003');
  await app.tap('CGRK-1003');
  await app.button('编辑').waitFor();
  return app;
}

/** Taps 提交 while an answer is missing, and lets the answer go when the form waits. */
async function submitBefore(app: WarehouseApp, release: () => void) {
  await app.press('提交');
  await app.top().locator('button[aria-busy=true]').waitFor();
  release();
}

test('an edited order waits for its department, and goes without one only if the user says so', async () => {
  const app = await openSavedOrder();
  const { demo, press, said } = app;
  const { release } = demo.next(MAIN_DEPARTMENT, 'late');
  await press('编辑');
  await submitBefore(app, release);
  await said('修改成功');
  expect(savedOrders(app)).toMatchObject([{ handlerDepId: expect.any(String) }]);

  // It is asked for at the opening, and again at each 提交.
  for (let request = 0; request < 3; request++) demo.next(MAIN_DEPARTMENT, 'lost');
  await press('编辑');
  await said('网络连接错误');
  await press('提交');
  await press('返回检查');
  await press('提交');
  await app.top().getByText('网络连接错误').waitFor();
  expect(await app.page.getByRole('status').getByText('网络连接错误').count()).toBe(0);
  expect(savedOrders(app)).toHaveLength(1);
  await press('仍要提交');
  await said('修改成功');
  expect(savedOrders(app)[1]).toMatchObject({ handlerDepId: null });
});

test('a transfer waits for its proposed lines, and the user is asked if none have come', async () => {
  const app = await openWarehouse();
  const { demo, press } = app;
  await app.openList('出库管理', '调拨出库');
  await press('新增');
  const { release } = demo.next(PROPOSAL, 'late');
  await app.chooseSource('KJDBSQ-1001');
  await app.top().getByText('正在自动填充').waitFor();
  await submitBefore(app, release);
  await app.said('请选择"产品分录4"序列号');

  await app.back();
  await press('确定');
  await app.opened('调拨出库单');
  await press('新增');
  demo.next(PROPOSAL, 'lost');
  await app.chooseSource('KJDBSQ-1001');
  await app.top().getByText('请添加产品').waitFor();
  await press('提交');
  await app.top().getByText('还没有添加产品').waitFor();
  await press('返回检查');
  expect(app.sent(/allocationOutboundOrder\/create/)).toEqual([]);
});

test('a lost batch number costs one line, a late one gets its date, and a 500 does not save the order twice', async () => {
  const app = await openWarehouse();
  const { demo, page, press, line, said } = app;
  const batchNo = (number: number) => line(number).getByLabel('批次号').inputValue();
  await app.find('申请管理', '采购入库申请', 'CGRKSQ-1001');
  // This server builds a batch number from the production date, and loses its first answer about P002.
  let hasLostOne = false;
  await page.route('**/generate-code', async route => {
    const { businessCode, fields } = route.request().postDataJSON();
    if (businessCode !== 'WMS-PC') return route.continue();
    const json = await (await route.fetch()).json();
    if (fields.ProductCode === 'P002' && !hasLostOne) {
      hasLostOne = true;
      return route.abort();
    }
    json.fields.push({ fieldCode: 'ProductionDate' });
    await route.fulfill({ json: { ...json, codeResult: `${json.codeResult}-${fields.ProductionDate}` } });
  });
  await press('入库');
  await expect.poll(() => batchNo(3)).toMatch(/^PC-P003-/);
  expect(await batchNo(2)).toBe('');
  await line(4).getByText('删除').tap(); // it would need serial numbers

  const { release } = demo.next(NEW_NUMBER, 'late');
  await line(3).getByText('生产日期').tap();
  const lastYear = new Date().getFullYear() - 1;
  await app.top().getByRole('spinbutton').first().getByText(String(lastYear)).dispatchEvent('click');
  await press('完成');
  await app.routeOnce(`**${ORDERS}`, route =>
    route.fetch().then(() => route.fulfill({ status: 500, json: errorBody('内部错误') })),
  );
  await submitBefore(app, release);
  await said(/内部错误\s+刚才的提交可能已成功/);
  const [, second, third] = savedOrders(app)[0].purchaseWarehousingOrderProducts;
  expect(second.batchNo).toMatch(/^PC-P002-/);
  expect(third.batchNo).toContain(`-${third.produceDate.replaceAll('-', '')}`);
  expect(third.produceDate).toContain(lastYear);

  // The server now says that the number is taken. A new one would save the order again.
  await press('提交');
  await press('取消');
  await said(/^刚才的提交可能已成功/);
  expect(new Set(savedOrders(app).map(({ no }) => no)).size).toBe(1);
});

test('after a lost deletion the page of the order closes, and its list no longer has it', async () => {
  const app = await openSavedOrder();
  const id = app
    .sent(/purchaseWarehousingOrder\/detail/)[0]!
    .path.split('/')
    .at(-1);
  app.demo.next(`DELETE ${ORDERS}${id}`, 'lost');
  await app.act('删除');
  await app.opened('采购入库单');
  await app.top().getByText('暂无数据').waitFor();
});

test('from 提交 on, a document is not changed, and not left without a question', async () => {
  const app = await openWarehouse();
  const { demo, press } = app;
  await app.find('申请管理', '销售出库申请', 'XSCKSQ-1010');
  const number = demo.next(NEW_NUMBER, 'late');
  await press('出库');
  await app.line(1).waitFor();

  // Its number is still missing. Going back ends the waiting, and gives the rows back.
  await press('提交');
  await app.quantity(1).tap({ force: true });
  await app.said('正在提交，暂时不能修改');
  await app.back();
  await app.top().getByText('提交已停止').waitFor();
  await press('取消');
  await app.quantity(1).fill('4');
  number.release();
  await expect.poll(() => app.top().getByLabel('出库单号').inputValue()).not.toBe('');
  expect(app.sent('/saleOutboundorder/create')).toEqual([]);

  const question = app.top().getByText('正在提交，离开后仍会继续');
  const refused = { status: 403, json: errorBody('没有权限'), after: 1000 };
  demo.next('POST /api/wms/saleOutboundorder/create', refused);
  await press('提交');
  await expect.poll(() => app.sent('/saleOutboundorder/create')).toHaveLength(1);
  await app.back();
  await question.waitFor();
  await app.said('没有权限');
  await app.opened('新增销售出库单'); // the question was no longer true

  const { release } = demo.next('POST /api/wms/saleOutboundorder/create', 'late');
  await press('提交');
  await expect.poll(() => app.sent('/saleOutboundorder/create')).toHaveLength(2);
  await app.back();
  await question.waitFor();
  release();
  await app.said('提交成功');
  await app.opened('销售出库申请');
});

test.each([
  { late: '/api/code-generator/consume-code', text: '刚才的内容没有保存', saved: 0 },
  { late: '/api/wms/saleOutboundorder/create', text: '请回到原组织核对', saved: 1 },
])('a document is on its way when the organisation changes, and the user reads: $text', async one => {
  const app = await openWarehouse();
  const { demo, press, tap } = app;
  await app.find('申请管理', '销售出库申请', 'XSCKSQ-1010');
  await press('出库');
  await app.line(1).waitFor();
  const { release } = demo.next(`POST ${one.late}`, 'late');
  await press('提交');
  await expect.poll(() => app.sent(one.late)).toHaveLength(1);
  await app.back();
  await press('确定');
  await app.opened('销售出库申请');
  await app.backTo('申请管理', /^仓储管理/);
  await app.back();
  await app.top().getByLabel('打开菜单').tap();
  await tap('切换组织');
  await tap('宁波海锐');
  await expect.poll(() => app.sent('/tenant')).toHaveLength(2); // the first belongs to the sign-in
  await app.top().getByRole('navigation').waitFor();
  release();
  await app.said(one.text);
  expect(app.sent('/saleOutboundorder/create')).toHaveLength(one.saved);
});

test('the browser asks before a reload only while a form holds something that is not sent', async () => {
  const app = await openSavedOrder();
  const { page } = app;
  await app.press('编辑');
  await app.line(1).getByLabel('入库数量', { exact: true }).fill('1');
  const [question] = await Promise.all([
    page.waitForEvent('dialog'),
    page.evaluate('void setTimeout(() => location.reload())'),
  ]);
  expect(question.type()).toBe('beforeunload');
  await question.dismiss();
  expect(await app.line(1).getByLabel('入库数量', { exact: true }).inputValue()).toBe('1');

  await app.back();
  await app.press('确定');
  await page.getByText('编辑采购入库单').waitFor({ state: 'detached' });
  const laterQuestions: string[] = [];
  page.on('dialog', dialog => {
    laterQuestions.push(dialog.type());
    return dialog.accept();
  });
  await page.reload();
  expect(laterQuestions).toEqual([]);
});
