import { productReply } from '../../demo/crm/store/products';
import { skus } from '../../demo/warehouse/products';
import { median, say, untilPainted } from '../figures';
import { type Bench, openWorkbench } from '../phone';

const LINE_COUNT = 100;
const QUANTITY = 'section[aria-label="产品分录1"] input[aria-label="销售数量"]';

/** A new sales order with 100 lines: how soon a typed digit shows. Its totals are drawn in the same frame. */
export default async function longOrder(bench: Bench) {
  const phone = await openWorkbench(bench);
  const { page, top } = phone;
  for (const text of ['客户管理', '新增销售订单', '请选择关联客户', '杭州联创', /^确认$/])
    await phone.touch(text);

  const items = skus.slice(0, LINE_COUNT).map(productReply);
  bench.demo.next('POST /api/crm/productinfo/customer-list-by-customerid', { status: 200, json: { items } });
  await top().getByRole('button', { name: '添加' }).first().tap();
  await top().getByText('深沟球轴承').waitFor();
  for (const { skuCode } of items) {
    const card = top().getByText(skuCode, { exact: true }).last();
    await card.scrollIntoViewIfNeeded();
    await card.dispatchEvent('click');
  }
  await top().getByText(`已选 (${LINE_COUNT})`).waitFor();
  await phone.touch(/^确定$/);
  await page.waitForSelector(`section[aria-label="产品分录${LINE_COUNT}"]`, { state: 'attached' });
  await phone.slowDown();

  await page.locator(QUANTITY).tap();
  const digits: number[] = [];
  for (const key of ['1', '.', '2', '5', 'Backspace', 'Backspace', '7']) {
    await page.waitForTimeout(300);
    digits.push(await untilPainted(phone, QUANTITY, 'keydown', () => page.keyboard.press(key)));
  }
  say('Key to its digit and the totals in an order with 100 lines, ms', Math.round(median(digits)), '50');
}
