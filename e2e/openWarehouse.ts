import type { Locator } from 'playwright-core';
import { expect } from 'vitest';
import { openApp } from './phone';

/** The warehouse workbench on a phone, with the steps that the journeys of outgoing goods share. */
export async function openWarehouse(options?: Parameters<typeof openApp>[0]) {
  const app = await openApp(options);
  const { page, top, tap, demo, button } = app;
  await tap(/^工作台$/);
  await tap('仓储管理');

  const line = (number: number) => top().getByRole('region', { name: `产品分录${number}`, exact: true });
  const row = (within: Locator, label: string) => within.getByText(new RegExp(`^\\*?${label}\\*?$`)).last();
  const said = (text: string | RegExp) => page.getByText(text).first().waitFor();
  const opened = (title: string) => expect.poll(app.title).toBe(title);

  /** Marks the rows with these texts in the picker that a row of a line opens. Without a text it confirms what is marked. */
  async function pick(number: number, label: string, ...texts: string[]) {
    await row(line(number), label).tap();
    await expect.poll(app.title).toMatch(/^选择/);
    await top().getByText('可用库存').first().waitFor();
    for (const text of texts) await tap(text);
    await top()
      .getByRole('button', { name: /^确[认定]$/ })
      .tap();
  }

  async function chooseSource(no: string) {
    await row(top(), '来源单据').tap();
    await expect.poll(app.title).toMatch(/^选择/);
    await top().locator('input').fill(no);
    await page.keyboard.press('Enter');
    await expect.poll(() => button('选择').count()).toBe(1);
    await button('选择').tap();
  }

  async function addLine(productCode: string) {
    await button('新增').tap();
    await opened('选择产品');
    await tap(productCode);
    await button('确认').tap();
  }

  /** Opens a list from the workbench, and searches it for one document. */
  async function find(menu: string, list: string, no: string) {
    await tap(menu);
    await tap(new RegExp(`^${list}$`));
    await search(no);
  }

  async function search(no: string) {
    await top().getByRole('searchbox').fill(no);
    await page.keyboard.press('Enter');
    await expect.poll(() => top().getByText('标签').count()).toBe(1);
    await top().getByText(no).waitFor();
  }

  /** Does an action of a detail page that asks first. */
  async function act(name: string) {
    await button(name).tap();
    await button('确定').tap();
  }

  const quantity = (number: number) => line(number).getByLabel('出库数量');
  const sent = (path: RegExp) => demo.requests.filter(request => path.test(request.path));
  return {
    ...app,
    line,
    row,
    said,
    opened,
    pick,
    chooseSource,
    addLine,
    find,
    search,
    act,
    quantity,
    sent,
  };
}
