import { expect } from 'vitest';
import { addProducts, chooseInLine, lineInput } from '../customers/productSteps';
import type { App } from '../support/phone';

/** This customer has a credit of 1000. */
export const SMALL_CREDIT_CUSTOMER = '昆山精密部件有限公司';

/** The amounts of the order that `fillOrder` enters. Both plans are due today. */
export const ORDER_AMOUNTS = { total: 1235, firstPlan: 370.5, secondPlan: 864.5 };

/** Opens the empty form from the first page of the app. */
export async function openOrderForm(app: App) {
  await app.openTile('客户管理');
  await app.tap('新增销售订单');
  await app.opened('新增订单');
}

export const planInput = (app: App, number: number, label: string) =>
  lineInput(app, number, label, '回款期次');

export async function addPlan(app: App) {
  await app.button('添加').last().tap();
}

/** In a form that has its customer: 2600 screws by the piece instead of the box, two bearings as a gift, and two plans. */
export async function fillOrder(app: App) {
  await addProducts(app, '内六角螺钉', '深沟球轴承');
  await chooseInLine(app, 1, '单位', '个');
  await lineInput(app, 1, '销售数量').fill('2600');
  await lineInput(app, 1, '成交单价').fill('0.475');
  await lineInput(app, 2, '销售数量').fill('2');
  await chooseInLine(app, 2, '是否赠品', '是');

  await addPlan(app);
  await planInput(app, 1, '回款比例(%)').fill('30');
  await chooseInLine(app, 1, '计划回款方式', '承兑汇票', '回款期次');
  await addPlan(app);
  await expect.poll(() => planInput(app, 2, '计划回款金额').inputValue()).toBe('864.50');
}

/** Sends the form, and says yes to the question about credit. Returns the number of the order. */
export async function submitPastCredit(app: App): Promise<string> {
  await app.press('提交');
  await app.top().getByText('已超出客户的信用金额').waitFor();
  await app.press('确定');
  await app.said('新增成功');
  return app.bodies('/api/order/create').at(-1).no;
}
