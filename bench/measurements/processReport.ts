import { median, say, untilPainted } from '../figures';
import { type Bench, openWorkbench, type Phone } from '../phone';

const QUANTITY = 'input[aria-label="报工数量"]';
const BACK_FLUSH_ROW = 'input[aria-label="出库数量"]';
const ANSWER_MS = 100;

/** The form of a process report: how soon it is complete, and how soon a digit shows when it changes 50 materials. */
export default async function processReport(bench: Bench) {
  const phone = await openWorkbench(bench);
  const { page, devtools } = phone;
  for (const text of ['生产管理', /^生产工单$/, /^进行中/]) await phone.touch(text);
  await openOrder(phone, 'SCGD-1001');
  await phone.slowDown();
  await devtools.send('Network.enable');
  await devtools.send('Network.emulateNetworkConditions', {
    offline: false,
    latency: ANSWER_MS,
    downloadThroughput: -1,
    uploadThroughput: -1,
  });

  const openings: number[] = [];
  for (let round = 0; round < 4; round++) {
    openings.push(await untilPainted(phone, BACK_FLUSH_ROW, 'click', () => reportFirstTask(phone)));
    await page.waitForTimeout(500);
    await phone.back();
  }
  const [first = 0, ...later] = openings;
  say('Tap on 报工 to the complete form, the first time, ms', Math.round(first), '1000');
  say('Tap on 报工 to the complete form, ms', Math.round(median(later)), '1000');

  await phone.back();
  await openOrder(phone, 'SCGD-1005');
  await reportFirstTask(phone);
  await page.waitForSelector('[aria-label="生产扣料"] li:nth-child(50)', { state: 'attached' });
  await page.locator(QUANTITY).tap();
  await page.locator(QUANTITY).clear();
  const digits: number[] = [];
  for (const key of ['1', '2', '5', 'Backspace', 'Backspace', '7', '3']) {
    await page.waitForTimeout(300);
    digits.push(await untilPainted(phone, QUANTITY, 'keydown', () => page.keyboard.press(key)));
  }
  say('Key to its digit in 报工数量 with 50 materials, ms', Math.round(median(digits)), '50');
}

async function openOrder({ page, top, touch }: Phone, no: string) {
  await page.waitForTimeout(1000);
  const search = top().getByRole('searchbox').and(page.locator(':not([inert] *)'));
  await search.fill(no);
  await search.press('Enter');
  await touch(no);
}

/** The order has a button 报工 too. */
async function reportFirstTask({ page, top }: Phone) {
  const task = top()
    .locator('.shadow-card')
    .filter({ hasText: /SCRW-\d+-1/ });
  const button = task.getByText(/^报工$/).first();
  await button.evaluate(own => own.scrollIntoView({ block: 'center' }));
  await page.waitForTimeout(1000); // a list takes no taps while it scrolls
  const { x, y, width, height } = (await button.boundingBox())!;
  await page.touchscreen.tap(x + width / 2, y + height / 2);
}
