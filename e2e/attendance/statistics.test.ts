import { expect, test } from 'vitest';
import { errorBody } from '../../demo/Api';
import { attendanceBook } from '../../demo/attendance/AttendanceBook';
import { monthsAgo } from '../../demo/moments';
import { openApp } from '../support/phone';
import { standAtGate } from './clocking';

const ANSWER = '/api/attendance-client/confirm/user-confirm';
const SHEET = '/api/attendance-client/confirm/get-info-by-id';
const UNITS = '/api/hr/organization-units/user-master-organization-list';

const refusal = (message: string) => ({ status: 403, json: errorBody(message) });

async function start(account?: string) {
  const app = await openApp({ account });
  const { demo, page, top } = app;
  // Tabs that are not selected stay on the page.
  const inSight = page.locator(':not([inert], [inert] *)').filter({ visible: true });
  const text = (words: string | RegExp) => top().getByText(words).and(inSight).first();
  return {
    ...app,
    book: attendanceBook(demo.api),
    text,
    sees: (words: string | RegExp) => text(words).waitFor(),
    tab: (name: string) => top().getByRole('tab', { name }),
    async openStatistics() {
      await page.getByRole('navigation').getByText('工作台').tap();
      await app.button('考勤统计').tap();
      await text('班次').waitFor();
    },
  };
}

test('a clock-in by place appears in the statistics, and its exception leads to an approval', async () => {
  const { book, page, top, text, button, sees, openStatistics } = await start();
  book.setTime('08:45');
  await standAtGate(page);
  await openStatistics();
  await sees('暂无打卡记录');
  await sees('生产部考勤组');
  expect(await button('下个月').isDisabled()).toBe(true);

  await button('打卡').tap();
  await sees('已进入指定考勤范围');
  await button('上班打卡').tap();
  await top().getByRole('textbox').fill('高架堵车');
  await top().getByRole('button', { name: /打卡/ }).tap();
  await sees('上班打卡成功');
  await text('查看打卡结果').tap();
  await sees('上班 08:45');
  await button('返回').tap();

  // The tab was open before the clock-in.
  await button('统计').tap();
  await sees('上班 08:45');
  await sees('迟到15分钟，高架堵车');
  await top().locator(`[data-day="${book.today()}"] .bg-warning`).waitFor();

  await button('处理异常').tap();
  await button('补卡').tap();
  expect(await top().locator('iframe').getAttribute('src')).toContain(`&time=${book.today()}T08:45:00`);
});

test("the manager reads the team's day and month down to one person", async () => {
  const { demo, book, top, text, button, sees, tab, title, back, bodies, openStatistics } = await start();
  const organisation = demo.api.people.organisations[0]!;
  const month = monthsAgo(1);
  // She is in another attendance group than the manager.
  const late = book.month(organisation, 'user-04', month).find(({ on }) => on?.type === 'late')!;
  const present = book.team(organisation).filter(({ id }) => book.day(organisation, id, late.date).on);
  await openStatistics();
  await tab('团队统计').tap();
  await button('上个月').tap();
  await top().locator(`[data-day="${late.date}"]`).last().tap();
  await sees(`${present.length}/12`);
  await button(/^\d+ 迟到$/).tap();
  await expect.poll(() => tab('迟到').getAttribute('aria-selected')).toBe('true');
  await text('赵敏').tap();
  await sees(`上班 ${late.on!.time.slice(11, 16)}`);
  await sees('质检拍照考勤组');
  await back();
  await expect.poll(title).toBe('团队考勤日统计');
  await back();

  await text('统计部门').tap();
  await button('下级').tap();
  await button(/^生产部/).tap();
  await button('月统计').tap();
  await button(/^\d+ 旷工$/).tap();
  await button('上个月').tap();
  await text('赵敏').tap();
  await expect.poll(title).toBe('个人考勤月统计');
  expect(bodies('/api/user/app/team-month-average-info')).toContainEqual({
    departId: 'department-0',
    date: `${month}-01T00:00:00.000`,
  });
  await button(/^迟到/).tap();
  await text(late.date).tap();
  await top().locator(`[data-day="${late.date}"][aria-pressed=true]`).waitFor();
  await sees(`迟到${late.on!.minutes}分钟`);
});

test('a sheet of the other organisation is answered from its notification, after a refusal', async () => {
  const { demo, page, top, text, button, sees, said, title, doubleTap, sent } = await start();
  const notification = top().getByText('宁波海锐').locator('xpath=ancestor::*[contains(., "考勤月份")][1]');
  const open = () => notification.filter({ hasNotText: '工资月份' }).first().tap();
  await text('人力资源').tap();
  demo.next(`POST ${SHEET}`, refusal('确认单已撤回'));
  await open();
  await said('确认单已撤回');
  await expect.poll(title).toBe('人力资源');

  await open();
  await sees('宁波海锐模具有限公司人力资源部');
  await sees(/^2\d\.0$/);
  demo.next(`POST ${ANSWER}`, refusal('考勤正在重新核算'));
  await button('确认无误').tap();
  await sees('您正在确认[陈建国]的考勤信息');
  await button('确定').tap();
  await said('考勤正在重新核算');

  await button('确认无误').tap();
  // The answer waits for both touches. On a busy machine the second one could otherwise open another notification.
  await page.route(`**${ANSWER}`, route => touches.then(() => route.continue()));
  const touches = doubleTap(button('确定'));
  await touches;
  await said('提交成功');
  await expect.poll(title).toBe('人力资源');
  const answers = sent(ANSWER).map(({ body, headers }) => [
    body,
    demo.api.tokens.get(headers.authorization!)?.tenantId,
  ]);
  const answer = [{ id: `confirmation-${monthsAgo(1)}`, isConfirm: 'true' }, 'tenant-hairui'];
  expect(answers).toEqual([answer, answer]);

  await open();
  await sees('陈建国的考勤存证');
  await sees('确认方式：手动确认');
  expect(await page.getByText('确认无误').count()).toBe(0);
});

test('a salary is hidden at first, cannot be confirmed unseen, is not stored, and only `true` counts as accepted', async () => {
  const { demo, page, top, text, button, sees, said, title, sent } = await start('13800000002');
  const review = '/api/salary/confirm/user-applyreview';
  await text('人力资源').tap();
  await text('工资确认').tap();
  await sees('实发合计');
  expect(await top().textContent()).not.toContain('8123');
  await button('确认无误').tap();
  await said('请先核对金额');
  expect(await page.getByText('您正在确认').count()).toBe(0);
  for (const amount of ['6500.0', '1200', '8123.40'])
    await top().getByText(amount, { exact: true }).waitFor();
  expect(
    await page.evaluate(() => JSON.stringify([localStorage, sessionStorage, history.state])),
  ).not.toContain('8123.4');

  await button('确认无误').tap();
  await sees('您正在确认[林晓燕]的薪资信息');
  await button('取消').tap();
  await button('隐藏金额').tap();
  await sees('****');

  demo.next(`POST ${review}`, { status: 200, json: false });
  await button('申请复核').tap();
  await button('确定').tap();
  await said('系统繁忙，请稍后重试');
  await button('申请复核').tap();
  await button('确定').tap();
  await expect.poll(title).toBe('人力资源');
  expect(sent(review)).toHaveLength(2);
});

test('failures are shown as such and can be tried again; the list follows an answer', async () => {
  const { demo, top, text, button, sees, tab, openStatistics } = await start();
  demo.next(`GET ${UNITS}`, refusal('组织服务不可用'));
  await openStatistics();
  expect(await top().getByRole('tab').allTextContents()).toEqual(['我的统计', '考勤确认']);
  await button('重新加载').tap();
  await tab('团队统计').waitFor();

  demo.next('POST /api/user/app/month-average', 'drop');
  await button('月统计').tap();
  await sees('加载失败');
  expect(await text('出勤天数').count()).toBe(0);
  await button('重新加载').tap();
  demo.next('POST /api/user/app/month-average-info', refusal('统计服务不可用'));
  await button('查看详情').tap();
  await sees('统计服务不可用');
  await button('返回').tap();

  await tab('考勤确认').tap();
  await text('待确认').tap();
  await button('申请复核').tap();
  await button('确定').tap();
  await expect.poll(() => top().getByText('复核中').count()).toBe(2);
  await text('已确认').tap();
  await sees('陈建国的考勤存证');
});

test("a to-do about a month's exceptions opens that month in its own organisation", async () => {
  const { demo, top, button, sees, sent } = await start();
  demo.next('GET /api/role/groups/get-isadmin', { status: 200, json: true });
  await button(/^(\d+\+? )?待办$/).tap();
  await top().locator('article', { hasText: '宁波海锐' }).getByText('月考勤异常').first().tap();
  await sees(`${monthsAgo(1).replace('-', '年')}月`);
  await sees('出勤天数');
  await sees('模具车间考勤组');
  // The settings would manage the machines of the current organisation.
  expect(await top().getByText('设置', { exact: true }).count()).toBe(0);
  await button('上个月').tap();
  await sees(`${monthsAgo(2).replace('-', '年')}月`);
  const { body, headers } = sent('/api/user/app/month-average')[0]!;
  expect(body).toEqual({ userId: 'user-01', month: `${monthsAgo(1)}-01T00:00:00.000` });
  expect(demo.api.tokens.get(headers.authorization!)?.tenantId).toBe('tenant-hairui');
});
