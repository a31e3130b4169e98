import { median, say, untilPainted } from '../figures';
import { type Bench, openWorkbench, type Phone } from '../phone';

const QUANTITY = 'input[aria-label="报工数量"]';
const BACK_FLUSH_ROW = 'input[aria-label="出库数量"]';
const ANSWER_MS = 100;

interface ReportForm {
  name: string;
  /** The order whose form is opened, and one with 50 materials. */
  usual: string;
  long: string;
  /** A text of the card that has the button 报工. */
  card: RegExp;
  /** The button is on the page of the order, not in the list of orders. */
  opensOrder: boolean;
}

const forms: ReportForm[] = [
  { name: 'Process report', usual: 'SCGD-1001', long: 'SCGD-1005', card: /SCRW-\d+-1/, opensOrder: true },
  { name: 'Order report', usual: 'SCGD-1006', long: 'SCGD-1007', card: /SCGD-100[67]/, opensOrder: false },
];

/** Both report forms: how soon they are complete, and how soon a digit shows when it changes 50 materials. */
export default async function reportForms(bench: Bench) {
  for (const form of forms) await measureForm(bench, form);
}

async function measureForm(bench: Bench, form: ReportForm) {
  const phone = await openWorkbench(bench);
  const { page, devtools } = phone;
  for (const text of ['生产管理', /^生产工单$/, /^进行中/]) await phone.touch(text);
  await findOrder(phone, form, form.usual);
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
    openings.push(await untilPainted(phone, BACK_FLUSH_ROW, 'click', () => tapReport(phone, form)));
    await page.waitForTimeout(500);
    await phone.back();
  }
  const [first = 0, ...later] = openings;
  say(`${form.name}: tap on 报工 to the complete form, the first time, ms`, Math.round(first), '1000');
  say(`${form.name}: tap on 报工 to the complete form, ms`, Math.round(median(later)), '1000');

  if (form.opensOrder) await phone.back();
  await findOrder(phone, form, form.long);
  await tapReport(phone, form);
  await page.waitForSelector('[aria-label="生产扣料"] li:nth-child(50)', { state: 'attached' });
  await page.locator(QUANTITY).tap();
  await page.locator(QUANTITY).clear();
  const digits: number[] = [];
  for (const key of ['1', '2', '5', 'Backspace', 'Backspace', '7', '3']) {
    await page.waitForTimeout(300);
    digits.push(await untilPainted(phone, QUANTITY, 'keydown', () => page.keyboard.press(key)));
  }
  say(`${form.name}: key to its digit in 报工数量 with 50 materials, ms`, Math.round(median(digits)), '50');
}

async function findOrder({ page, top, touch }: Phone, form: ReportForm, no: string) {
  await page.waitForTimeout(1000);
  const search = top().getByRole('searchbox').and(page.locator(':not([inert] *)'));
  await search.fill(no);
  await search.press('Enter');
  if (form.opensOrder) await touch(no);
  else await page.waitForTimeout(1000);
}

async function tapReport({ page, top }: Phone, form: ReportForm) {
  const card = top()
    .locator('.shadow-card')
    .and(page.locator(':not([inert] *)'))
    .filter({ hasText: form.card });
  const button = card.getByText(/^报工$/).first();
  await button.evaluate(own => own.scrollIntoView({ block: 'center' }));
  await page.waitForTimeout(1000); // a list takes no taps while it scrolls
  const { x, y, width, height } = (await button.boundingBox())!;
  await page.touchscreen.tap(x + width / 2, y + height / 2);
}
