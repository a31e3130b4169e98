import { median, say, untilPainted } from '../figures';
import { type Bench, openWorkbench } from '../phone';

const QUANTITY = 'section[aria-label="产品分录1"] input[aria-label="入库数量"]';

/** A purchase order with 200 lines: how soon its form opens, and how soon a typed digit shows. */
export default async function longDocument(bench: Bench) {
  const phone = await openWorkbench(bench);
  const { page, top } = phone;
  for (const text of ['仓储管理', '入库管理', '采购入库']) await phone.touch(text);
  await top().getByRole('searchbox').fill('CGRK-1050');
  await top().getByRole('searchbox').press('Enter');
  await phone.touch('CGRK-1050');
  await top().getByText('编辑').waitFor();
  await phone.slowDown();

  const openings: number[] = [];
  for (let round = 0; round < 3; round++) {
    if (round > 0) await phone.back();
    openings.push(await untilPainted(phone, QUANTITY, 'click', () => phone.touch('编辑')));
    await page.waitForSelector('section[aria-label="产品分录200"]', { state: 'attached', timeout: 120_000 });
  }
  say('Tap to the first lines of a form with 200 lines, ms', Math.round(median(openings)), '1000');

  await page.locator(QUANTITY).tap();
  const digits: number[] = [];
  for (const key of ['1', '.', '2', '5', 'Backspace', 'Backspace', '7']) {
    await page.waitForTimeout(300);
    digits.push(await untilPainted(phone, QUANTITY, 'keydown', () => page.keyboard.press(key)));
  }
  say('Key to its digit in a form with 200 lines, ms', Math.round(median(digits)), '50');
}
