import { expect, test } from 'vitest';
import { errorBody } from '../../demo/Api';
import { type App, openApp } from '../support/phone';

const PHONE = '13800000001';
const LOST = '连接失败，请点击重试';

/** Waits until the app is connected to the server, and answers that connection. */
async function listening({ page }: App) {
  const line = await page.waitForEvent('websocket', socket => socket.url().includes('real-time'));
  await line.waitForEvent('framereceived');
  return line;
}

const banner = ({ page }: App) => page.getByRole('alert', { name: '待办提醒' });
const stored = ({ page }: App) => page.evaluate(() => ({ ...localStorage }));

test('a banner leads into the other organisation and back, while the user stays in his own', async () => {
  const app = await openApp();
  const { demo, page, tap, title, top, back } = app;
  const line = await listening(app);
  await tap('我的');
  await tap('设置');
  await tap('协议与政策');
  const before = await stored(app);

  demo.raise(PHONE);
  await banner(app).getByRole('button', { name: '去处理' }).tap();
  await expect.poll(title).toBe('审批详情');
  expect(await banner(app).count()).toBe(0);
  const approval = top().frameLocator('iframe');
  await approval.locator('#tenant', { hasText: '宁波海锐' }).waitFor();
  await approval.getByRole('row', { name: 'noticeType 0' }).waitFor();

  await back();
  await expect.poll(title).toBe('协议与政策');
  await back();
  await expect.poll(title).toBe('设置');
  await back();
  await expect.poll(() => top().textContent()).toContain('苏州恒精');
  expect((await stored(app)).key_tenant_token).toBe(before.key_tenant_token);

  const end = line.waitForEvent('close');
  await tap('设置');
  await tap('退出登录');
  await end;
  demo.raise(PHONE);
  await page.waitForTimeout(500);
  expect(await banner(app).count()).toBe(0);
});

test('notifications are read and deleted, and one that cannot be read hides no other', async () => {
  const app = await openApp();
  const { demo, page, tap, top, back } = app;
  const row = (title: string) => top().locator('.snap-x', { hasText: title }).first();
  const unread = async () => Number(await row('审批助手').locator('span').last().textContent());
  await row('审批助手').waitFor();
  const before = await unread();
  await tap('审批助手');

  // An unread one loses its dot when it is opened.
  await tap('审批抄送');
  await top().locator('iframe').waitFor();
  await back();
  await row('审批抄送').waitFor();
  await expect.poll(() => row('审批抄送').getByLabel('未读').count()).toBe(0);

  // Deleting asks once more.
  const doomed = row('审批评论');
  await doomed.evaluate(box => box.scrollTo({ left: 200 }));
  await doomed.getByRole('button', { name: '删除' }).tap();
  await doomed.getByRole('button', { name: '确认删除' }).tap();
  await expect.poll(() => doomed.count()).toBe(0);

  // The third oldest cannot be read.
  const list = top().locator('.overflow-y-auto').first();
  await expect
    .poll(async () => {
      await list.evaluate(box => box.scrollTo(0, box.scrollHeight));
      return list.getByText('没有更多了').isVisible();
    })
    .toBe(true);
  const oldest = list.locator('h3').last();
  expect(await oldest.textContent()).toBe('审批预警');

  // If the server refuses the user, no retry is offered.
  demo.next('GET /api/identity/organization-units/switch/tenant-hengjing/tenant', {
    status: 403,
    json: errorBody('您已不在该组织'),
  });
  await oldest.tap();
  await page.getByRole('status').getByText('您已不在该组织').waitFor();
  await expect.poll(unread).toBe(before - 1);
});

test('the network goes and comes back, and the user stays signed in', async () => {
  const app = await openApp();
  const { demo, page, tap, top } = app;
  demo.next('POST /signalr-hubs/real-time/negotiate', { status: 503 });
  await top().getByText(LOST).waitFor();
  await page.context().setOffline(true);
  await tap(LOST);
  await page.getByRole('status').getByText('网络连接错误，请重试').waitFor();
  await top().getByText(LOST).waitFor();

  const back = listening(app);
  await page.context().setOffline(false);
  await back;
  expect(await top().getByText(LOST).count()).toBe(0);

  // A broken connection is opened again automatically.
  const mended = listening(app);
  demo.disconnect();
  await mended;
  demo.raise(PHONE, 'PersonalToDoNoticeName');
  await banner(app).getByRole('button', { name: '忽略' }).tap();
  expect(await banner(app).count()).toBe(0);
});

test('after a minute without a connection, the app connects again and loads what has come meanwhile', async () => {
  const app = await openApp();
  const { demo, page, top, opened, sent } = app;
  await opened('消息');
  await page.clock.install();
  demo.next('POST /signalr-hubs/real-time/negotiate', { status: 503 });
  await page.reload();
  await top().getByText(LOST).waitFor();
  const loads = () => sent('user-notification-statistics').length;
  const before = loads();
  await page.clock.fastForward(61_000);
  await expect.poll(loads).toBe(before + 1);
  expect(await top().getByText(LOST).count()).toBe(0);
});

test('going back after 去处理 closes no page, and nothing opens later', async () => {
  const app = await openApp();
  const { demo, tap, opened, press, back } = app;
  await listening(app);
  await tap('我的');
  await tap('设置');
  await opened('设置');
  const { release } = demo.next('GET /api/identity/organization-units/switch/tenant-hairui/tenant', 'late');
  demo.raise(PHONE);
  await press('去处理', banner(app));
  await back();
  release();
  await app.page.waitForTimeout(1000);
  await opened('设置');
  expect(app.sent('verify-todo-exists')).toEqual([]);
});

test('a banner that leads nowhere says so', async () => {
  const app = await openApp();
  await listening(app);
  const time = '2026-05-01T08:00:00';
  const toDo = {
    id: '1',
    tenantName: '',
    title: '点检',
    degreeType: 0,
    startedAt: time,
    endAt: time,
    creationTime: time,
  };
  const payload = { id: '1', name: 'WorkerToDoNoticeName', App: { ...toDo, businessData: '{"instanceId":' } };
  app.demo.deliver(app.demo.api.people.users[0]!, '您有一条待办', payload);
  await banner(app).getByRole('button', { name: '去处理' }).tap();
  await app.page.getByRole('status').getByText('待办内容不完整，无法打开').waitFor();
});

test('a row stays when a sign-in page of the Wi-Fi answers its deletion', async () => {
  const { demo, page, top } = await openApp();
  const row = top().locator('.snap-x', { hasText: '审批助手' }).first();
  demo.next('PUT /api/notification/delete-all-notifications', { status: 200, text: '<html>请登录</html>' });
  await row.evaluate(box => box.scrollTo({ left: 200 }));
  await row.getByRole('button', { name: '删除' }).tap();
  await row.getByRole('button', { name: '确认删除' }).tap();
  await page.getByRole('status').getByText('系统繁忙').waitFor();
  expect(await row.count()).toBe(1);
});
