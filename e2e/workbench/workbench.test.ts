import { expect, test } from 'vitest';
import { errorBody } from '../../demo/Api';
import { openApp } from '../support/phone';

async function openWorkbench() {
  const app = await openApp();
  await app.page.getByRole('navigation').getByText('工作台').tap();
  return { ...app, tile: (title: string) => app.top().getByRole('button', { name: title }) };
}

test('the badge counts the approvals that wait, and one less when one is given', async () => {
  const { tile, top } = await openWorkbench();
  await tile('流程审批').getByText(/^\d+$/).waitFor();
  const count = async () => Number(await tile('流程审批').locator('span').last().textContent());
  const before = await count();

  await tile('流程审批').tap();
  const web = top().frameLocator('iframe');
  await web.getByRole('link').first().tap();
  await web.getByRole('button', { name: '同意' }).tap();
  await expect.poll(count).toBe(before - 1);
});

test('an application opens once, or says why it does not', async () => {
  const { demo, page, tile, top, title } = await openWorkbench();
  await tile('流程审批').getByText(/^\d+$/).waitFor();
  demo.next('GET /api/identity/users/ex-user', { status: 500, json: errorBody('服务器正在维护') });
  await tile('外出登记').tap();
  await page.getByRole('status').getByText('服务器正在维护').waitFor();
  expect(await title()).toBe('工作台');

  await tile('面试').evaluate((button: HTMLElement) => {
    button.click();
    button.click();
  });
  await page.getByRole('status').getByText('请勿重复操作').waitFor();
  await expect.poll(title).toBe('面试');
  await top().getByLabel('返回').tap();
  await expect.poll(title).toBe('工作台');
});

test('what failed without a network loads when the network returns', async () => {
  const { page, tap, top } = await openApp();
  await top().getByText('审批助手').waitFor();
  await page.context().setOffline(true);
  await tap('工作台');
  await top().getByText('加载失败').waitFor();
  await page.context().setOffline(false);
  await top().getByText('外出登记').waitFor();
});

test('coming back to the app shows no notice, without a network and if the services of the messages refuse', async () => {
  const { page, top } = await openApp();
  await top().getByText('审批助手').waitFor();
  async function comeBack(event: 'requestfailed' | 'response') {
    const ends = [/user-notification-statistics/, /user-task-count/].map(part =>
      event === 'response'
        ? page.waitForResponse(part)
        : page.waitForEvent(event, request => part.test(request.url())),
    );
    await page.evaluate(() => document.dispatchEvent(new Event('visibilitychange')));
    await Promise.all(ends);
    await page.waitForTimeout(300);
    expect(await page.locator('.toast').allTextContents()).toEqual([]);
  }
  await page.context().setOffline(true);
  await comeBack('requestfailed');
  await page.context().setOffline(false);
  await page.route(/user-notification-statistics|user-task-count/, route =>
    route.fulfill({ status: 403, json: errorBody('未开通待办功能') }),
  );
  await comeBack('response');
  expect(await top().getByText('审批助手').count()).toBe(1);
});

test('a browser does not ask for an update of the app', async () => {
  const { demo, tile } = await openWorkbench();
  await tile('流程审批').getByText(/^\d+$/).waitFor();
  expect(demo.requests.filter(({ path }) => path.includes('appHistoryVersion'))).toEqual([]);
});
