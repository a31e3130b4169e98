import { expect } from 'vitest';
import type { App } from './phone';

// Steps that the journeys of the warehouse share.

export type WarehouseApp = Pick<App, 'demo' | 'page' | 'top' | 'tap' | 'title' | 'back' | 'doubleTap'>;

export async function openMenu({ page, tap }: WarehouseApp, menu: string, tile?: string) {
  await page.getByRole('navigation').getByText('工作台').tap();
  await tap('仓储管理');
  await tap(menu);
  if (tile) await tap(new RegExp(`^${tile}$`));
}

export async function search({ top }: WarehouseApp, text: string) {
  await top().getByRole('searchbox').fill(text);
  await top().getByRole('searchbox').press('Enter');
  await expect.poll(() => top().getByRole('heading', { level: 3 }).count()).toBe(1);
}

export const press = ({ top }: WarehouseApp, name: string) =>
  top().getByRole('button', { name, exact: true }).tap();
export const notice = ({ page }: WarehouseApp, text: string) =>
  page.getByRole('status').getByText(text).waitFor();
export const line = ({ top }: WarehouseApp, number: number) =>
  top().locator(`section[aria-label="产品分录${number}"]`);

/** What the server has in stock of a product, asked with the app's own token. */
export async function stockOf({ demo, page }: WarehouseApp, code: string) {
  const token = await page.evaluate(() => localStorage.getItem('key_tenant_token'));
  const reply = await fetch(`${demo.url}api/wms/warehousesstocks/stock-list`, {
    method: 'POST',
    headers: { Authorization: token!, 'Content-Type': 'application/json' },
    body: JSON.stringify({ skuId: `sku-${code}`, maxResultCount: 100, skipCount: 0 }),
  });
  const { items } = (await reply.json()) as { items: Record<string, unknown>[] };
  return items.map(row => `${row.warehouseLocationName} ${row.batchNo ?? '-'} ${row.availableStockCount}`);
}
