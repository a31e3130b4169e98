import { expect, test, vi } from 'vitest';
import { type App, openApp } from '../support/phone';

/** What every captcha shows. */
const CAPTCHA = '4711';
vi.mock('node:crypto', async original => ({
  ...(await original<typeof import('node:crypto')>()),
  randomInt: () => Number(CAPTCHA),
}));

/** A phone that has seen the guide, and on which nobody is signed in. */
const openSignIn = () => openApp({ account: null, store: { is_agree_privacy: '1', key_is_guide: 'false' } });

const agree = ({ top }: App) =>
  top()
    .getByRole('checkbox')
    .tap({ position: { x: 12, y: 22 } });

async function signIn(app: App, account: string) {
  const { top } = app;
  await top().getByPlaceholder('请输入账号或手机号').fill(account);
  await top().getByPlaceholder('请输入密码').fill('demo1234');
  await agree(app);
  await top().getByRole('button', { name: '登录', exact: true }).tap();
}

const stored = ({ page }: App) => page.evaluate(() => ({ ...localStorage }));

test('the first start asks for consent, introduces the app and leads into it', async () => {
  const app = await openApp({ account: null });
  const { page, top, tap } = app;
  const consent = top().getByRole('dialog', { name: '服务协议与隐私政策' });
  await consent.waitFor();
  await tap('《隐私政策》');
  await top().getByRole('heading', { name: '隐私政策' }).waitFor();
  await page.goBack();
  await consent.waitFor();
  await page.goBack(); // going back does not skip the question
  await consent.getByRole('button', { name: '同意', exact: true }).tap();

  const last = top().getByRole('region').last();
  await last.scrollIntoViewIfNeeded();
  await last.tap();
  await signIn(app, '13800000002');
  await top().getByRole('button', { name: '工作台' }).waitFor();

  await page.reload();
  await top().getByRole('button', { name: '工作台' }).waitFor();
});

test('a user with several organisations chooses one, and can cancel a switch', async () => {
  const app = await openSignIn();
  const { demo, page, top, tap } = app;
  await signIn(app, '13800000004');
  await expect.poll(() => top().getByRole('button', { name: '已停用' }).count()).toBe(2);
  await top().getByPlaceholder('请输入组织名称搜索').fill('没有');
  await top().getByText('未找到相关组织').waitFor();
  await tap('返回');
  expect(await top().getByPlaceholder('请输入密码').inputValue()).toBe('demo1234');

  await top().getByRole('button', { name: '登录', exact: true }).tap();
  await tap('宁波海锐');
  await top().getByRole('button', { name: '工作台' }).waitFor();
  expect(await stored(app)).toMatchObject({
    key_company_ou_name: '宁波海锐模具有限公司',
    userTel: '13800000004',
  });

  // Going back cancels the switch. It must not happen when the answer comes late.
  const before = await stored(app);
  await top().getByLabel('打开菜单').tap();
  await tap('切换组织');
  demo.next('GET /api/identity/organization-units/switch/tenant-hengjing/tenant', {
    status: 200,
    json: { access_token: 'late', token_type: 'Bearer' },
    after: 500,
  });
  await tap('苏州恒精');
  await page.goBack();
  await top().getByText('切换组织').waitFor();
  await page.waitForTimeout(700);
  expect(await stored(app)).toEqual(before);
});

test('a user without an organisation reaches the home page, also at the next start', async () => {
  const app = await openSignIn();
  const { page, top, tap } = app;
  await signIn(app, '13800000003');
  await top().getByRole('heading', { name: '操作指引' }).waitFor();
  await top().getByRole('button', { name: '返回' }).tap();
  await tap('我的');
  expect(await top().getByRole('navigation').getByRole('button').allTextContents()).toEqual(['消息', '我的']);
  await page.reload();
  await top().getByRole('navigation').waitFor();
});

test('a network failure does not sign the user out', async () => {
  const { demo, page, top, tap } = await openApp();
  await top().getByRole('navigation').waitFor();
  demo.next('GET /api/account/current-users', 'drop');
  await page.reload();
  await tap('重试');
  await top().getByRole('navigation').waitFor();

  demo.expire('13800000001');
  await page.reload();
  await top().getByText('欢迎使用vuda').waitFor();
});

test('a new account begins with a captcha, and is signed in at once', async () => {
  const app = await openSignIn();
  const { demo, top, tap } = app;
  await tap('创建账号');
  await top().getByPlaceholder('请输入手机号码').fill('13900000001');
  await top().getByPlaceholder('请输入8-20位数字和英文密码').fill('abc12345');
  await tap('发送验证码');
  const captcha = top().getByPlaceholder('请输入图片验证码');
  await top().getByRole('img', { name: '图片验证码' }).waitFor(); // each new picture clears the field
  await captcha.fill('0000');
  await tap('确认');
  await app.said('图片验证码错误');
  await expect.poll(() => captcha.inputValue()).toBe('');
  await captcha.fill(CAPTCHA);
  await tap('确认');
  await app.said('短信验证码已发送');

  await top().getByPlaceholder('请输入验证码').fill('123456');
  await agree(app);
  // The account is created, but the answer is lost. The next try is refused, and only signs in.
  demo.next('POST /api/account/register', 'lost');
  await top().getByRole('button', { name: '注册' }).tap();
  await app.said('网络连接错误，请重试');
  demo.next('POST /connect/token', 'drop');
  await top().getByRole('button', { name: '注册' }).tap();
  await app.said('手机号已被注册');
  await top().getByRole('button', { name: '注册' }).tap();
  await top().getByRole('heading', { name: '操作指引' }).waitFor();
});

test('a forgotten password is reset, and filled in on the sign-in page', async () => {
  const app = await openSignIn();
  const { demo, top, tap } = app;
  await tap('忘记密码');
  await top().getByPlaceholder('请输入手机号码').fill('13800000002');
  await tap('发送验证码');
  await app.said('短信验证码已发送');
  await top().getByPlaceholder('请输入验证码').fill('123456');
  await top().getByPlaceholder('请输入新密码').fill('a1'.repeat(11));
  await agree(app);
  await top().getByRole('button', { name: '重置密码' }).tap();
  await app.said('密码最多20位');

  // A maintenance page answers the second step. The code is used up by then, so only that step is repeated.
  await top().getByPlaceholder('请输入新密码').fill('new12345');
  demo.next('POST /api/account/reset-password', { status: 200, text: '<p>系统维护中' });
  await top().getByRole('button', { name: '重置密码' }).tap();
  await app.said('系统繁忙，请稍后重试');
  await top().getByRole('button', { name: '重置密码' }).tap();
  await expect.poll(() => top().getByPlaceholder('请输入密码').inputValue()).toBe('new12345');
  expect(Object.values(await stored(app))).not.toContain('new12345');
  await agree(app);
  await top().getByRole('button', { name: '登录', exact: true }).tap();
  await top().getByRole('navigation').waitFor();
});

test('a password whose answer was lost is saved, and the next try says so', async () => {
  const app = await openSignIn();
  const { demo, top, tap, press } = app;
  await tap('忘记密码');
  await top().getByPlaceholder('请输入手机号码').fill('13800000002');
  await tap('发送验证码');
  await app.said('短信验证码已发送');
  await top().getByPlaceholder('请输入验证码').fill('123456');
  await top().getByPlaceholder('请输入新密码').fill('new12345');
  await agree(app);
  demo.next('POST /api/account/reset-password', 'lost');
  await press('重置密码');
  await app.said('操作可能已生效');
  await press('重置密码');
  await app.said('密码可能已重置，请用新密码登录');
});

test('a code from a text message is sent only once, also when the network fails afterwards', async () => {
  const app = await openSignIn();
  const { demo, page, top, tap, press } = app;
  const failed = page.getByRole('status').getByText('网络连接错误，请重试');
  async function fails(button: string) {
    await press(button);
    await failed.waitFor();
    await failed.waitFor({ state: 'detached' });
  }
  await tap('验证码登录');
  await top().getByPlaceholder('请输入手机号码').fill('+86 138 0000 0002');
  demo.next('POST /api/send-sms/vcode', 'lost');
  await fails('发送验证码');
  await top().getByPlaceholder('请输入验证码').fill('验证码：123456，5分钟内有效');
  await agree(app);
  demo.next('GET /api/identity/organization-units/user-in-tenants', 'drop');
  await fails('登录');
  await page.route('**/assets/home-*', route => route.abort());
  await fails('登录'); // signed in, but the home page does not come
  await page.unrouteAll();
  await press('登录');
  await top().getByRole('navigation').waitFor();
});

test('a double tap signs in once', async () => {
  const app = await openSignIn();
  const { demo, top } = app;
  await signIn(app, '13800000002x');
  await app.said('用户名或密码错误');
  await top().getByPlaceholder('请输入账号或手机号').fill('13800000002');
  demo.requests.length = 0;
  await top()
    .getByRole('button', { name: '登录', exact: true })
    .evaluate((button: HTMLElement) => {
      button.click();
      button.click();
    });
  await top().getByRole('navigation').waitFor();
  expect(demo.requests.filter(({ path }) => path === '/connect/token')).toHaveLength(1);
});

test('a session that ends leaves the screen before the sign-in page can be fetched', async () => {
  const { demo, page, top } = await openApp();
  await page.route('**/LoginPage-*', () => {}); // no answer, no failure
  await top().getByRole('navigation').waitFor();
  demo.expire('13800000001');
  await top().getByLabel('扫一扫').tap();
  await expect.poll(() => page.locator('body').textContent()).not.toMatch(/消息/);
  await page.unroute('**/LoginPage-*');
});

test('after signing out nothing of the user is left', async () => {
  const app = await openApp();
  const { demo, page, top, tap } = app;
  const before = await stored(app);
  const secrets = Object.keys(before).filter(key => /token|company|user/.test(key));
  demo.next('GET /api/account/logout', 'drop');
  await tap('我的');
  await tap('设置');
  await tap('退出登录');
  await top().getByText('欢迎使用vuda').waitFor();
  const after = await stored(app);
  expect(secrets.filter(key => after[key])).toEqual([]);
  expect(await page.locator('body').textContent()).not.toMatch(/陈建国|恒精/);
});

test('typed text can be read in dark brightness', async () => {
  const store = { is_agree_privacy: '1', key_is_guide: 'false', key_brightness: 'true' };
  const { top } = await openApp({ account: null, store });
  const field = top().getByPlaceholder('请输入账号或手机号');
  await field.fill('13800000002');
  const [ink, paper] = await field.evaluate(async input => {
    const row = input.parentElement!;
    await Promise.all(row.getAnimations().map(({ finished }) => finished));
    const colours = [getComputedStyle(input).color, getComputedStyle(row).backgroundColor];
    return colours.map(colour => Number(/\d+/.exec(colour)));
  });
  expect(ink! - paper!).toBeGreaterThan(150);
});

test('a full store is announced, and the user can still sign in', async () => {
  const app = await openSignIn();
  await app.top().getByText('欢迎使用vuda').waitFor();
  await app.page.evaluate(() => {
    Storage.prototype.setItem = () => {
      throw new DOMException('full', 'QuotaExceededError');
    };
  });
  await signIn(app, '13800000002');
  await app.top().getByRole('navigation').waitFor();
  await app.page.getByText('存储空间不足').waitFor();
});
