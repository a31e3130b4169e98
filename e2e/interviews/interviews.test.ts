import { expect, test } from 'vitest';
import { errorBody } from '../../demo/Api';
import { type App, openApp } from '../support/phone';

async function openInterviews({ page, top }: App) {
  await page.getByRole('navigation').getByText('工作台').tap();
  await top().getByRole('button', { name: '面试' }).tap();
  await top().locator('h3').first().waitFor();
}

async function filterBy({ top, tap }: App, status: string, name = '') {
  await top().getByLabel('筛选').tap();
  await top().getByPlaceholder('请输入候选人名称').fill(name);
  await top().getByText('请选择').last().tap();
  await tap(status);
  await tap('完成');
  await top().getByRole('button', { name: '查询' }).tap();
}

const notice = ({ page }: App) => page.getByRole('status').textContent();
/** The visible tab. */
const tab = ({ top }: App) => top().locator('.snap-start:not([inert])');

test('an interviewer finds an interview and says how it went, at the second attempt', async () => {
  const app = await openApp();
  const { demo, tap, top, title, back } = app;
  await openInterviews(app);
  await tap('未开始');
  await expect.poll(() => notice(app)).toBe('面试未开始');

  await filterBy(app, '面试中', ' 永康 ');
  const filtered = { candidateName: '永康', status: '1' };
  await expect.poll(() => app.sent('/api/interview/app-list').at(-1)?.body).toMatchObject(filtered);
  const saved = await app.page.evaluate(() => localStorage['interview-filter-key']);
  expect(JSON.parse(saved)).toEqual({
    status: '1',
    interviewType: '',
    postId: '',
    startTime: '',
    endTime: '',
    candidateName: '永康',
    postName: '',
    statusName: '面试中',
    typeName: '',
  });
  await top().getByRole('tab', { name: '我发起的' }).tap();
  await expect
    .poll(() => app.sent('/api/interview/app-list').at(-1)?.body)
    .toMatchObject({ ...filtered, type: 1 });
  await top().getByRole('tab', { name: '我参与的' }).tap();

  await top().locator('h3').first().tap();
  await expect.poll(title).toBe('面试详情');
  await top().getByLabel('更多').tap();
  await tap('面试反馈');
  await top().getByLabel('面试反馈').fill('操作熟练，能独立看图编程。');
  await tap('提交');
  await expect.poll(() => notice(app)).toBe('请选择面试结果');
  await tap('请选择');
  await top().getByRole('button', { name: '通过', exact: true }).tap();
  demo.next('PUT /api/interview/app-update-feedback', { status: 500, json: errorBody('服务器正在维护') });
  await tap('提交');
  await expect.poll(() => notice(app)).toBe('服务器正在维护');
  expect(await top().getByLabel('面试反馈').inputValue()).toBe('操作熟练，能独立看图编程。');
  const reread = app.page.waitForResponse(/app-list-candidateId/);
  await tap('提交');
  await expect.poll(title).toBe('面试详情');
  await reread;

  await tap('面试结果');
  await expect.poll(title).toBe('面试结果');
  await top().getByText('操作熟练，能独立看图编程。', { exact: true }).first().waitFor();
  await back();
  await back();
  await back();
  await openInterviews(app);
  await tab(app).getByText('未开始').first().waitFor(); // the filter is gone
});

test('an interview is begun and ended by the user who created it', async () => {
  const app = await openApp();
  const { demo, tap, top, title } = app;
  await openInterviews(app);
  await top().getByRole('tab', { name: '我发起的' }).tap();
  await top().getByRole('tab', { name: '我发起的', selected: true }).waitFor(); // otherwise the first tab's cards would be found
  const card = tab(app).locator('.shadow-card');
  const waiting = card.filter({ hasText: '未开始' }).first();
  const candidate = /候选人：(.+?)面试时间/.exec((await waiting.textContent())!)![1]!;
  await waiting.tap();
  await expect.poll(title).toBe('面试详情');

  const act = async (action: string) => {
    await top().getByLabel('更多').tap();
    await tap(action);
  };
  await act('开始面试');
  await top().getByText('面试中').waitFor();
  demo.next('PUT /api/interview/app-ended', { status: 200, json: false });
  await act('结束面试');
  await expect.poll(() => notice(app)).toBe('系统繁忙，请稍后重试');
  await act('结束面试');
  await expect.poll(title).toBe('面试');
  await card.filter({ hasText: candidate }).filter({ hasText: '已结束' }).first().waitFor();
});

test('interviews opened from a message are asked for with its own token, down to the resume', async () => {
  const app = await openApp();
  const { demo, page, tap, top, title } = app;
  await tap('人力资源');
  await tap('面试通知');
  await expect.poll(title).toBe('面试');

  await filterBy(app, '已结束');
  await top().locator('h3').first().tap();
  await expect.poll(title).toBe('面试详情');
  await top().locator('h3').nth(1).tap();
  await page.evaluate(() => Object.defineProperty(navigator, 'pdfViewerEnabled', { value: false }));
  const download = page.waitForEvent('download');
  await tap(/\.pdf$/);
  await download;

  const own = demo.requests.filter(({ path }) => /interview|resume|postsetting|get-enum/.test(path));
  expect(new Set(own.map(({ path }) => path)).size).toBeGreaterThan(5);
  const [token, ...others] = new Set(own.map(({ headers }) => headers.authorization));
  expect(others).toEqual([]);
  expect(token).not.toBe(await page.evaluate(() => localStorage.key_tenant_token));
});

test('the waiting indicator closes with its page, although the request is still running', async () => {
  const app = await openApp();
  const { demo, page, tap, top, title } = app;
  await openInterviews(app);
  await top().getByRole('tab', { name: '我发起的' }).tap();
  await top().getByRole('tab', { name: '我发起的', selected: true }).waitFor();
  await tab(app).locator('.shadow-card').filter({ hasText: '未开始' }).first().tap();
  await expect.poll(title).toBe('面试详情');

  demo.next('PUT /api/interview/app-start', 'hang');
  await top().getByLabel('更多').tap();
  await tap('开始面试');
  await page.locator('.waiting').waitFor();
  await top().getByLabel('返回').tap();
  await expect.poll(title).toBe('面试');
  expect(await page.locator('.waiting').count()).toBe(0);
});
