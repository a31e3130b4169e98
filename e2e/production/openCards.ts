import type { Locator } from 'playwright-core';
import { expect } from 'vitest';
import { openApp } from '../support/phone';

/** A tile of the production workbench, with the steps for the cards of orders and tasks. */
export async function openCards(tile: string, options?: Parameters<typeof openApp>[0]) {
  const app = await openApp(options);
  const { page, top, press } = app;
  await app.openTile('生产管理');
  await app.tap(new RegExp(`^${tile}$`));

  const inSight = page.locator(':not([inert] *)').filter({ visible: true });
  const card = (no: string) =>
    top()
      .locator('.shadow-card')
      .filter({ has: page.getByText(no, { exact: true }) })
      .and(inSight);
  const tab = (title: string) => top().getByRole('tab', { name: title }).and(inSight);

  /** Taps a button of a card. A list notices scrolling a frame later, and then takes no taps for a moment. */
  async function pressOnCard(label: string, within: Locator) {
    async function takesTaps(own: Element) {
      for (let frame = 0; frame < 3; frame++) await new Promise(requestAnimationFrame);
      return getComputedStyle(own).pointerEvents !== 'none';
    }
    const button = app.button(label, within).first();
    await button.scrollIntoViewIfNeeded();
    await expect.poll(() => button.evaluate(takesTaps)).toBe(true);
    await button.tap();
  }

  return {
    ...app,
    pressOnCard,
    card,
    tab,
    /** Waits for a text on the selected tab. */
    shows: (text: string | RegExp) => top().getByText(text).and(inSight).first().waitFor(),
    /** Scrolls the list down until the card with this number is there. */
    async reach(no: string | RegExp) {
      async function step(headings: Element[], wanted: RegExp) {
        const found = headings.find(heading => wanted.test(heading.textContent!));
        (found ?? headings.at(-1))?.scrollIntoView();
        // The list notices the scrolling a frame later, and then takes no taps for a moment.
        for (let frame = 0; frame < 3; frame++) await new Promise(requestAnimationFrame);
        return !!found && getComputedStyle(found).pointerEvents !== 'none';
      }
      const headings = top().locator('.shadow-card h3').and(inSight);
      await expect.poll(() => headings.evaluateAll(step, new RegExp(no)), { interval: 200 }).toBe(true);
    },
    /** The number on the badge of a tab. */
    countOf: async (title: string) => Number((await tab(title).textContent())!.replace(title, '')),
    /** Taps a button of a card, and agrees. */
    async actOn(no: string, label: string) {
      await pressOnCard(label, card(no));
      await press('确定');
    },
    /** Waits until a card has exactly these buttons. */
    offers: (no: string, ...labels: string[]) =>
      expect
        .poll(() => app.button(/^(?!工单信息)\p{Script=Han}+$/u, card(no)).allTextContents())
        .toEqual(labels),
  };
}
