import { expect } from 'vitest';
import { greyPhoto } from '../support/greyPhoto';
import type { App } from '../support/phone';

/** What is in the selected tab, or on a page without tabs. */
export const inSight = ({ top }: App, selector: string) => top().locator(`${selector}:not([inert] *)`);

export const cardTitles = (app: App) => inSight(app, 'h3').allTextContents();

/** The value beside a label, on a detail page or on the first card. */
export const valueBeside = (app: App, label: string) =>
  inSight(app, 'span')
    .filter({ hasText: new RegExp(`^${label}：?$`) })
    .first()
    .locator('+ span')
    .textContent();

export const shows = (app: App, label: string, value: string) =>
  expect.poll(() => valueBeside(app, label)).toBe(value);

export const openTab = ({ top }: App, name: string) => top().getByRole('tab', { name, exact: true }).tap();

export async function openSalesOrders(app: App) {
  await app.openTile('客户管理');
  await app.tap(/^销售订单$/);
  await app.opened('销售订单');
}

export async function openDeliveries(app: App) {
  await app.openTile('订单管理');
  await app.press('交货单');
  await app.opened('交货单');
}

/** Searches the list for one row, and opens it. */
export async function openFound(app: App, text: string) {
  await app.search(text);
  await expect.poll(() => cardTitles(app)).toHaveLength(1);
  await inSight(app, 'h3').tap();
  await app.opened(/详情$/);
}

export async function addReceiptPhoto({ page, top, tap, press, opened }: App) {
  await press('添加签收图片');
  const chooser = page.waitForEvent('filechooser');
  await tap('打开相机拍照');
  await (await chooser).setFiles(greyPhoto);
  await opened('签到图片');
  await press('保存');
  await opened('交货单签收');
  await top().getByLabel('查看图片').first().waitFor();
}

/** Draws a line with a finger. The points are places on the screen. */
export async function drawStroke({ page, tapsCount }: App, ...points: [x: number, y: number][]) {
  await tapsCount();
  const devtools = await page.context().newCDPSession(page);
  for (const [index, [x, y]] of points.entries())
    await devtools.send('Input.dispatchTouchEvent', {
      type: index ? 'touchMove' : 'touchStart',
      touchPoints: [{ x, y }],
    });
  await devtools.send('Input.dispatchTouchEvent', { type: 'touchEnd', touchPoints: [] });
}

export async function openSignaturePad({ press, opened }: App) {
  await press('客户签字');
  await opened('签名');
}

/** Takes the signature into the form, which has one photo. Returns its picture. */
export async function confirmSignature({ top, press, opened }: App) {
  await press('确定');
  await opened('交货单签收');
  const picture = top().getByLabel('查看图片').nth(1).locator('img');
  await expect.poll(() => picture.evaluate((one: HTMLImageElement) => one.naturalWidth)).toBeGreaterThan(0);
  return picture;
}
