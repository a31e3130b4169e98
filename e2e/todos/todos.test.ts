import { expect, test } from 'vitest';
import { errorBody } from '../../demo/Api';
import { daysAgo } from '../../demo/moments';
import { type App, openApp } from '../support/phone';

const CREATE = '/api/user-work/personal/create';
const OTHER_ORGANISATION = '宁波海锐模具有限公司';

const tab = ({ top }: App, name: string) => top().getByRole('tab', { name });
/** The cards of the tab that is shown. */
const cards = ({ top }: App) => top().locator('article:not([inert] *)');
const card = (app: App, text: string) => cards(app).filter({ hasText: text }).first();
const calendarDay = ({ top }: App, daysFromToday: number) =>
  top().locator(`[data-day="${daysAgo(-daysFromToday).slice(0, 10)}"]`);

async function openToDos(app: App, part: '工作待办' | '个人待办') {
  await app
    .top()
    .getByRole('button', { name: /^(\d+\+? )?待办$/ })
    .tap();
  await app.button(part).tap();
}

async function choose(app: App, row: string, option: string) {
  await app.tap(row);
  await app.top().getByRole('spinbutton').getByText(option, { exact: true }).tap();
  await app.tap('完成');
}

/** The picker begins at the present moment. */
async function endNow(app: App) {
  await app.tap('结束时间');
  await app.tap('完成');
}

async function attach(app: App, name: string) {
  const chooser = app.page.waitForEvent('filechooser');
  await app.tap('点击上传');
  await (await chooser).setFiles({ name, mimeType: 'text/csv', buffer: Buffer.from('扭矩,45') });
}

async function addExecutor(app: App, name: string) {
  await app.button('添加执行人').tap();
  await app.top().getByPlaceholder('搜索').fill(name);
  await app.top().getByText(name, { exact: true }).tap();
  await app.button('确定').tap();
  await app.button(`移除${name}`).waitFor();
}

test('a to-do with people, file and reminder is finished by its executor, and seen in the calendar', async () => {
  const boss = await openApp();
  const worker = await openApp({ account: '13800000002', demo: boss.demo });
  const line = await worker.page.waitForEvent('websocket');
  await line.waitForEvent('framereceived');

  await openToDos(boss, '个人待办');
  await boss.button('新增待办').tap();
  await addExecutor(boss, '林晓燕');
  await boss.top().getByLabel('待办标题').fill(' 校准扭力扳手 ');
  await attach(boss, '扭矩 A&B.csv');
  await boss.top().getByText('扭矩 A&B.csv').waitFor();
  await choose(boss, '重要程度', '紧急');
  await endNow(boss);
  await boss.top().getByLabel('同步至日程').tap();
  await boss.top().getByLabel('定时提醒').tap();
  await choose(boss, '提醒时间', '开始前1小时提醒');
  await boss.button('保存').dblclick();
  await card(boss, '校准扭力扳手').waitFor();
  expect(boss.sent(CREATE).map(({ body }) => body)).toEqual([
    {
      title: '校准扭力扳手',
      description: '',
      degreeType: '2',
      startedAt: expect.stringMatching(/T\d\d:\d\d:\d\d\.000$/),
      endAt: expect.stringMatching(/T\d\d:\d\d:\d\d\.000$/),
      isSynchronizeDate: true,
      isWarming: true,
      warmingTime: 1,
      warmingType: 0,
      executors: ['user-01', 'user-02'],
      attachments: [{ fileName: '扭矩 A&B.csv', blobName: expect.any(String) }],
    },
  ]);

  await worker.page.getByRole('button', { name: '去处理' }).tap();
  await worker.top().getByText('开始前1小时提醒').waitFor();
  expect(await worker.button('更多').count()).toBe(0);
  const download = worker.page.waitForEvent('download');
  await worker.tap('扭矩 A&B.csv');
  expect(Buffer.concat(await (await (await download).createReadStream()).toArray()).toString()).toBe(
    '扭矩,45',
  );
  await worker.tap('标记完成');
  await expect.poll(worker.title).toBe('消息');
  await worker.tap('日历');
  await calendarDay(worker, 0).tap();
  await worker.top().getByRole('dialog').getByText('校准扭力扳手').tap();
  await expect.poll(worker.title).toBe('日程详情');
  await worker.top().getByText('已完成').waitFor();

  await tab(boss, '我发起的').tap();
  await card(boss, '校准扭力扳手').getByLabel('执行结果').tap();
  await tab(boss, '完成').first().tap();
  await expect
    .poll(() => boss.top().locator('[role=listitem]:not([inert] *)').allTextContents())
    .toEqual(['晓燕林晓燕完成']);
});

test('a work to-do of the other organisation opens with its token, and the filter holds for a tab opened later', async () => {
  const app = await openApp();
  const { demo, page, top, title, back } = app;
  const organisationOf = (end: string) =>
    demo.api.tokens.get(app.sent(end).at(-1)!.headers.authorization!)?.tenantId;
  await openToDos(app, '工作待办');

  await top().getByRole('button', { name: '筛选' }).tap();
  await top().getByPlaceholder('请输入待办标题').fill(' 考勤异常 ');
  await app.button('查询').tap();
  await tab(app, '已完成').tap();
  await card(app, OTHER_ORGANISATION).waitFor();
  expect(app.sent('my-finished').map(({ body }) => body.title)).toEqual(['考勤异常']);

  await card(app, OTHER_ORGANISATION).getByRole('heading').tap();
  await expect.poll(() => top().getByRole('navigation').locator('[aria-current]').textContent()).toBe('统计');
  expect(organisationOf('ex-user')).toBe('tenant-hairui');
  await back();

  await top().getByRole('button', { name: '筛选' }).tap();
  await app.button('重置').tap();
  await choose(app, '请选择', '审批');
  await app.button('查询').tap();
  await tab(app, '进行中').tap();
  const approval = card(app, OTHER_ORGANISATION);
  const name = await approval.getAttribute('aria-label');
  await approval.getByRole('heading').tap();
  await expect.poll(title).toBe('审批详情');
  expect(organisationOf('verify-todo-exists')).toBe('tenant-hairui');
  const form = page.frameLocator('iframe');
  await form.getByText(OTHER_ORGANISATION).waitFor();

  // The approved one moves to the finished ones.
  await form.getByRole('button', { name: '同意' }).tap();
  await expect.poll(title).toBe('工作待办');
  await expect
    .poll(() => cards(app).filter({ hasText: name! }).filter({ hasText: OTHER_ORGANISATION }).count())
    .toBe(0);

  // The filter ends with the visit, and the user is still in their own organisation.
  await back();
  await openToDos(app, '工作待办');
  await card(app, '考勤异常').waitFor();
  await top().getByRole('button', { name: '筛选' }).tap();
  await expect.poll(() => top().getByText('请选择').count()).toBe(2);
  expect(organisationOf('app-name')).toBe('tenant-hengjing');
});

test('a failed upload or save keeps everything typed', async () => {
  const app = await openApp();
  const { demo, top, tap, title } = app;
  await openToDos(app, '个人待办');
  await app.button('新增待办').tap();
  await app.button('保存').tap();
  await app.said('请选择结束时间');
  await endNow(app);
  await addExecutor(app, '林晓燕');
  await top().getByLabel('待办标题').fill('更换滤芯');
  await top().getByLabel('待办描述').fill('二号空压机');
  await choose(app, '重要程度', '普通');

  demo.next('POST /api/user-work/attachment/upload', { status: 500, json: errorBody('存储空间已满') });
  await attach(app, '清单.csv');
  await app.said('存储空间已满');
  await app.button('保存').tap();
  await app.said('附件上传失败，请重试或删除');
  await app.button('重试').tap();
  await top()
    .getByText(/上传中|上传失败/)
    .waitFor({ state: 'detached' });

  for (const [fault, message] of [
    [{ status: 403, json: errorBody('待办数量已达上限') }, '待办数量已达上限'],
    [{ status: 500, json: errorBody('服务器内部错误') }, /服务器内部错误\s*刚才的提交可能已成功/],
    ['drop', /^刚才的提交可能已成功/],
  ] as const) {
    demo.next(`POST ${CREATE}`, fault);
    await app.button('保存').tap();
    if (fault === 'drop') await app.press('再提交一次'); // the one before may have been saved
    await app.said(message);
  }
  await tap('取消');
  await top().getByText('刚才的提交可能已成功，现在返回核对吗').waitFor();
  await tap('取消');
  await expect.poll(title).toBe('新增待办');

  await app.button('保存').tap();
  await app.press('再提交一次');
  await card(app, '二号空压机').waitFor();
  const bodies = app.sent(CREATE).map(({ body }) => body);
  expect(bodies[0]).toMatchObject({
    executors: ['user-01', 'user-02'],
    attachments: [{ fileName: '清单.csv' }],
  });
  expect(bodies).toEqual(Array(4).fill(bodies[0]));
});

test('a card is followed and finished only if the server says true, and the counts follow', async () => {
  const app = await openApp({ account: '13800000002' });
  await openToDos(app, '工作待办');
  await expect.poll(() => tab(app, '进行中').textContent()).toBe('进行中3');
  const approval = card(app, '采购申请待您审批');

  app.demo.next('POST /api/user-work/user-task-mark', { status: 200, json: false });
  await approval.getByText('标记完成').tap();
  await app.said('系统繁忙，请稍后重试');
  // Both answers are lost. The card still learns what the server has done.
  app.demo.next('GET /api/user-work/todo-attention', 'lost');
  app.demo.next('POST /api/user-work/user-task-mark', 'lost');
  await approval.getByLabel('关注').tap();
  await approval.getByRole('button', { name: '关注', pressed: true }).waitFor();
  await approval.getByText('标记完成').tap();
  await expect.poll(() => tab(app, '进行中').textContent()).toBe('进行中2');
  await tab(app, '已关注').tap();
  await approval.getByText('已完成').waitFor();

  await app.back();
  await app.top().getByRole('button', { name: '3 待办' }).waitFor();
});

test('a double tap on 标记完成 finishes one to-do, also while another list still loads', async () => {
  const app = await openApp();
  await openToDos(app, '工作待办');
  const complete = cards(app).getByText('标记完成').first();
  await complete.waitFor();
  await expect.poll(() => app.sent('my-participate')).toHaveLength(1);
  const { release } = app.demo.next('POST /api/user-work/personal/my-participate', 'late');
  await app.doubleTap(complete);
  await app.said('完成成功');
  release();
  await expect.poll(() => app.sent('my-participate')).toHaveLength(2);
  expect(app.sent('user-task-mark')).toHaveLength(1);
});

test('a second tap on 关注 does not undo the first one, which had no answer when the user left', async () => {
  const app = await openApp({ account: '13800000002' });
  const approval = card(app, '采购申请待您审批');
  await openToDos(app, '工作待办');
  let arrive = () => {};
  const arrival = new Promise<void>(done => (arrive = done));
  await app.routeOnce('**/todo-attention*', route => arrival.then(() => route.continue()));
  await approval.getByLabel('关注').tap();
  await app.backTo('消息');
  await openToDos(app, '工作待办');
  await approval.getByLabel('关注').tap();
  arrive();
  await app.said('关注成功');
  await approval.getByRole('button', { name: '关注', pressed: true }).waitFor();
  expect(app.sent('todo-attention')).toHaveLength(1);

  await approval.locator('[aria-label=关注][aria-busy=false]').tap();
  await app.said('已取消关注');
  await approval.getByRole('button', { name: '关注', pressed: false }).waitFor();
});

test('a schedule entry is made, edited and deleted, and the calendar follows', async () => {
  const app = await openApp();
  const { demo, top, tap, title, back } = app;
  const today = calendarDay(app, 0);
  await tap('日历');
  await today.tap();
  await tap('新增日程');
  await top().getByLabel('日程标题').fill('试模');
  await choose(app, '重要程度', '重要');
  await endNow(app);
  await app.button('保存').tap();
  await today.getByText('试模').tap();

  await top().getByRole('dialog').getByText('试模').tap();
  await top().getByText('截止').waitFor();
  expect(await top().getByText('提醒').count()).toBe(0);
  await app.button('更多').tap();
  await tap('编辑');
  await top().getByLabel('日程标题').fill('修模');
  const { release } = demo.next('GET /api/user-work/get-info-by-id', 'late');
  await app.button('保存').tap();
  // The page still shows the old title.
  await app.button('更多').tap();
  await tap('编辑');
  await top().getByLabel('日程事项').fill('二号模');
  release();
  await app.button('保存').tap();
  await top().getByText('二号模').waitFor();
  await top().getByRole('heading', { name: '修模' }).waitFor();
  await back();

  await today.getByText('修模').tap();
  await top().getByRole('dialog').getByText('修模').tap();
  await app.button('更多').tap();
  demo.next('GET /api/user-work/common/delete-by-id', 'lost');
  await tap('删除');
  await app.said('操作可能已生效');
  await today.waitFor();
  await today.getByText('修模').waitFor({ state: 'detached' });

  // A lost line keeps the calendar open.
  const month = await title();
  demo.next('POST /api/user-date-schedule/month', 'drop');
  await app.button('下个月').tap();
  await tap('重新加载');
  await top().getByText('加载失败').waitFor({ state: 'detached' });
  await app.button('上个月').tap();
  await expect.poll(title).toBe(month);
});

test('a schedule entry whose answer was lost stays in its form, with a warning against saving it twice', async () => {
  const app = await openApp();
  await app.tap('日历');
  await calendarDay(app, 0).tap();
  await app.tap('新增日程');
  await app.top().getByLabel('日程标题').fill('试模');
  await endNow(app);
  await choose(app, '重要程度', '重要');
  app.demo.next(`POST ${CREATE}`, 'lost');
  await app.press('保存');
  await app.said('刚才的提交可能已成功');
  expect(await app.top().getByLabel('日程标题').inputValue()).toBe('试模');
  expect(app.sent(CREATE)).toHaveLength(1);
  await app.back();
  await app.press('确定');
  await calendarDay(app, 0).getByText('试模').waitFor();
});

test('for an entry on a later day, the picker of the end opens on the start', async () => {
  const app = await openApp();
  await app.tap('日历');
  await app.press('下个月');
  await app.top().locator('[data-day$="-20"]').tap();
  await app.tap('新增日程');
  await app.tap('结束时间');
  await app.tap('完成');
  await expect.poll(() => app.button(/^\d{4}-\d\d-20 /).count()).toBe(2);
});

test('the banner of a to-do opens that to-do', async () => {
  const app = await openApp();
  const line = await app.page.waitForEvent('websocket');
  await line.waitForEvent('framereceived');
  app.demo.raise('13800000001', 'PersonalToDoNoticeName', { title: '清点量具' });
  await app.page.getByRole('button', { name: '去处理' }).tap();
  await app.top().getByRole('heading', { name: '清点量具' }).waitFor();
});

test('a user without an organisation can filter their to-dos, and has no colleagues to add', async () => {
  const app = await openApp({ account: '13800000003' });
  await app.tap('待办助手');
  await app.tap('待办标题');
  await app.button('筛选').tap();
  await choose(app, '请选择', '截止时间正序');
  await app.button('查询').tap();
  await expect.poll(() => app.sent('my-participate').at(-1)?.body.sortType).toBe('4');

  await app.button('新增待办').tap();
  await app.button('移除王志强').tap();
  expect(await app.button('添加执行人').count()).toBe(0);
  await app.button('保存').tap();
  await app.said('请选择执行人');
});
