import { expect } from 'vitest';
import type { App } from '../support/phone';

/** Chooses an entry of the wheel that is open. */
export async function chooseOnWheel(app: App, text: string) {
  await app.top().getByText(text, { exact: true }).tap();
  await app.press('完成');
}

/** Searches in the picker that is open, and marks the only card that is found. */
async function markFound(app: App, text: string) {
  // The whole card is tapped. For a narrow target Playwright may scroll sideways, into another tab.
  const cards = app.top().locator('.shadow-card:not([inert] *)');
  await app.search(text);
  await expect.poll(() => cards.allTextContents()).toEqual([expect.stringContaining(text)]);
  await cards.tap();
}

/** Chooses the customer in the row 关联客户. */
export async function chooseCustomer(app: App, name: string) {
  await app.row('关联客户').tap();
  await app.opened('选择客户');
  await markFound(app, name);
  await app.press('确认');
}

/** Adds a line for each of these products from 全部产品. */
export async function addProducts(app: App, ...names: string[]) {
  await app.press('添加');
  await app.opened('销售订单选产品');
  await app.tap('全部产品');
  await app.top().getByText('基本单位').first().waitFor();
  for (const name of names) await markFound(app, name);
  await app.press('确定');
}

export const lineInput = (app: App, number: number, label: string, name?: string) =>
  app.line(number, name).getByLabel(label, { exact: true });

export async function chooseInLine(app: App, number: number, label: string, text: string, name?: string) {
  await app.row(label, app.line(number, name)).tap();
  await chooseOnWheel(app, text);
}
