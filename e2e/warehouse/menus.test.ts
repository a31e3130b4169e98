import { expect, test } from 'vitest';
import { openWarehouse } from './openWarehouse';

/** The tile of a list, and the buttons that open a form: that of its first row's detail page, and "新增". */
type List = [tile: string, ...forms: string[]];

const orders = (...tiles: string[]) => tiles.map((tile): List => [tile, '编辑', '新增']);

const menus: Record<string, List[]> = {
  申请管理: [
    ['采购入库申请', '入库'],
    ['销售出库申请', '出库'],
    ['生产领料出库申请', '出库'],
    ['委外生产入库申请', '入库'],
    ['委外领料出库申请', '出库'],
    ['委外退料入库申请', '入库'],
    ['其他入库申请', '入库', '新增'],
    ['其他出库申请', '出库', '新增'],
    ['库间调拨申请', '调拨出库', '新增'],
  ],
  入库管理: orders('采购入库', '其他入库', '调拨入库', '委外生产入库', '委外退料入库'),
  出库管理: orders('销售出库', '其他出库', '调拨出库', '生产领料出库', '委外领料出库'),
  库内作业: orders('库内移动'),
};

/** Opens a menu. `failures` collects the requests that the server does not answer with success. */
async function openMenu(menu: string) {
  const app = await openWarehouse();
  const failures: string[] = [];
  app.page.on(
    'response',
    reply => reply.status() >= 400 && failures.push(`${reply.status()} ${reply.url()}`),
  );
  await app.tap(menu);
  await app.opened(menu);

  return { ...app, failures, firstRow: () => app.top().locator('h3').first() };
}

const documentLists = Object.entries(menus).flatMap(([menu, lists]) =>
  lists.map(([tile, ofDetail, ofList]) => ({ menu, tile, ofDetail: ofDetail!, ofList })),
);

test.for(documentLists)('$tile opens with its first document and its forms', async list => {
  const app = await openMenu(list.menu);
  const { top, tap, button, title } = app;
  await button(list.tile).tap();
  const no = await app.firstRow().filter({ hasText: /-\d+$/ }).textContent();
  const listTitle = (await title())!;

  if (list.ofList) {
    await button(list.ofList).tap();
    await expect.poll(title).toMatch(/^新增/);
    await top().getByText('备注').first().waitFor();
    await app.backTo(listTitle);
  }

  await app.firstRow().tap();
  await expect.poll(title).toMatch(/详情$/);
  await top().getByText(no!, { exact: true }).first().waitFor();
  await tap(/产品(信息)?$/);
  await top().getByText('产品分录1/').first().waitFor();

  await button(list.ofDetail).tap();
  await expect.poll(title).toMatch(list.ofDetail === '编辑' ? /^编辑/ : /^新增/);
  await app.line(1).waitFor();
  await expect
    .poll(() =>
      top()
        .getByLabel(/[库动]单号$/)
        .inputValue(),
    )
    .not.toBe('');
  expect(app.failures).toEqual([]);
});

test('the lists of the stock open with rows and details, and load their second page', async () => {
  const app = await openMenu('库存管理');
  for (const [tile, path] of [
    ['库存查询', /stock-list/],
    ['库存统计', /stock-report-list/],
    ['出入库记录', /outinbound-list/],
  ] as const) {
    await app.button(tile).tap();
    await app.opened(tile);
    await app.firstRow().waitFor();
    if (tile !== '出入库记录') {
      await app.firstRow().tap();
      await app.opened('库存详情');
      await app.backTo(tile);
    }
    await app.top().getByText('加载中...').scrollIntoViewIfNeeded();
    await expect.poll(() => app.sent(path).map(({ body }) => body.skipCount)).toContain(10);
    await app.backTo('库存管理');
  }
  expect(app.failures).toEqual([]);
});

test('the journeys above know every tile of the menus', async () => {
  const app = await openMenu('库存管理');
  for (const [menu, lists] of Object.entries(menus)) {
    await app.backTo('仓储管理工作台');
    await app.tap(menu);
    await app.opened(menu);
    expect(await app.top().locator('section button').allTextContents()).toEqual(lists.map(([tile]) => tile));
  }
});
