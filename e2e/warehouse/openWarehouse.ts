import { expect } from 'vitest';
import { type App, openApp } from '../support/phone';

/** The warehouse workbench on a phone, with the steps that the warehouse's journeys share. */
export async function openWarehouse(options?: Parameters<typeof openApp>[0]) {
  const app = await openApp(options);
  const { top, tap, button, line, row, opened } = app;
  await app.openTile('仓储管理');

  /** Marks the rows with these texts in the picker that a row of a line opens. Without a text it confirms what is marked. */
  async function pick(number: number, label: string, ...texts: string[]) {
    await row(label, line(number)).tap();
    await expect.poll(app.title).toMatch(/^选择/);
    await top().getByText('可用库存').first().waitFor();
    for (const text of texts) await tap(text);
    await top()
      .getByRole('button', { name: /^确[认定]$/ })
      .tap();
  }

  async function chooseSource(no: string) {
    await row('来源单据', top()).tap();
    await expect.poll(app.title).toMatch(/^选择/);
    await app.search(no);
    await expect.poll(() => button('选择').count()).toBe(1);
    await button('选择').tap();
  }

  async function addLine(productCode: string) {
    await button('新增').tap();
    await opened('选择产品');
    await tap(productCode);
    await button('确认').tap();
  }

  async function openList(menu: string, list: string) {
    await tap(menu);
    await tap(new RegExp(`^${list}$`));
  }

  /** Opens a list from the workbench, and searches it for one document. */
  async function find(menu: string, list: string, no: string) {
    await openList(menu, list);
    await searchOne(no);
  }

  /** Searches the list, and waits until this document is the only one. */
  async function searchOne(no: string) {
    await app.search(no);
    await expect.poll(() => top().getByRole('heading', { level: 3 }).count()).toBe(1);
    await top().getByText(no).first().waitFor();
  }

  const quantity = (number: number) => line(number).getByLabel('出库数量');
  return {
    ...app,
    pick,
    chooseSource,
    addLine,
    openList,
    find,
    searchOne,
    quantity,
  };
}

export type WarehouseApp = Awaited<ReturnType<typeof openWarehouse>>;

/** What the server has in stock of a product, asked with the app's own token. */
export async function stockOf(
  { demo, page }: Pick<App, 'demo' | 'page'>,
  code: string,
  figure = 'availableStockCount',
) {
  const token = await page.evaluate(() => localStorage.getItem('key_tenant_token'));
  const reply = await fetch(`${demo.url}api/wms/warehousesstocks/stock-list`, {
    method: 'POST',
    headers: { Authorization: token!, 'Content-Type': 'application/json' },
    body: JSON.stringify({ skuId: `sku-${code}`, maxResultCount: 100, skipCount: 0 }),
  });
  const { items } = (await reply.json()) as { items: Record<string, unknown>[] };
  return items.map(row => `${row.warehouseLocationName} ${row.batchNo ?? '-'} ${row[figure]}`);
}
