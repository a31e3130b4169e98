import { expect, test } from 'vitest';
import { errorBody } from '../../demo/Api';
import { type App, openApp } from '../support/phone';

const VALID_ID = '11010519491231002X';
const CERTIFY = '/api/user-certification/certification-new';
const SAVE_PROFILE = '/api/identity/users/update-personalinfo';

const shows = ({ top }: App, text: string) => top().getByText(text).first().waitFor();

async function go(app: App, ...rows: string[]) {
  await app.page.getByRole('navigation').getByText('我的').tap();
  for (const row of rows) await app.tap(row);
}

/** Answers the file chooser that `open` opens with a picture of 400 by 200. */
async function givePicture({ page }: App, open: () => Promise<void>) {
  const png = await page.evaluate(() => {
    const canvas = Object.assign(document.createElement('canvas'), { width: 400, height: 200 });
    canvas.getContext('2d')!.fillRect(150, 50, 100, 100);
    return canvas.toDataURL().split(',')[1]!;
  });
  const [chooser] = await Promise.all([page.waitForEvent('filechooser'), open()]);
  await chooser.setFiles({ name: 'photo.png', mimeType: 'image/png', buffer: Buffer.from(png, 'base64') });
}

async function pick(app: App, row: string, entry?: string) {
  await app.tap(row);
  if (entry) await app.top().getByRole('dialog').getByText(entry, { exact: true }).dispatchEvent('click');
  await app.press('完成');
}

test('the avatar is cropped and changed; a failed upload keeps the crop', async () => {
  const app = await openApp();
  const { demo, top, tap, title } = app;
  await go(app, '个人信息', '头像');
  await givePicture(app, () => tap('打开相册，选取照片'));
  await tap('正方形');
  const middleOf = async (part: string) => {
    const { y, height } = (await app.top().locator(`.reactEasyCrop_${part}`).boundingBox())!;
    return Math.round(y + height / 2);
  };
  expect(await middleOf('Image')).toBe(await middleOf('CropArea'));
  demo.next('POST /api/account/profile-picture/', { status: 500, json: errorBody('存储空间已满') });
  await app.press('完成');
  await app.said('存储空间已满');
  expect(await title()).toBe('头像裁剪');
  await app.press('完成');
  await expect.poll(title).toBe('个人信息');
  const size = () =>
    top()
      .locator('img')
      .evaluate((picture: HTMLImageElement) => [picture.naturalWidth, picture.naturalHeight]);
  await expect.poll(size).toEqual([200, 200]);
  expect(app.bodies('/api/account/profile-picture/')[1]).toMatchObject({
    type: '2',
    imageContent: { name: 'avatar.jpg' },
  });
});

test('an edit of the profile wipes no other field, also when a load fails', async () => {
  const app = await openApp();
  const { demo, top, tap, back } = app;
  const readUser = 'GET /api/identity/users/ex-user';
  await go(app);
  demo.next(readUser, 'drop');
  await tap('个人信息');
  await shows(app, '加载失败');
  expect(await top().getByText('昵称').count()).toBe(0);
  await tap('重新加载');

  await tap('昵称');
  await top().getByRole('textbox').fill('');
  await app.press('确认');
  await app.said('昵称不能为空');
  await top().getByRole('textbox').fill('老陈');
  demo.next(`PUT ${SAVE_PROFILE}`, { status: 200, json: false });
  await app.press('确认');
  await app.said('系统繁忙，请稍后重试');
  demo.next(readUser, 'drop');
  await app.press('确认');

  await tap('个性签名');
  await top().getByRole('textbox').fill('安全第一');
  await app.press('确认');
  await shows(app, '江苏省苏州市虎丘区');
  expect(app.bodies(SAVE_PROFILE).at(-1)).toEqual({
    surname: '老陈',
    personalProfile: '安全第一',
    countryRegion: '中国大陆',
    provinceId: '320000',
    cityId: '320500',
    countyId: '320505',
    streetAddress: '',
  });
  await pick(app, '所在省市', '浙江省');
  await shows(app, '浙江省');
  expect(app.bodies(SAVE_PROFILE).at(-1)).toMatchObject({
    surname: '老陈',
    personalProfile: '安全第一',
    provinceId: '330000',
  });
  await back();
  await shows(app, '专业版');
});

test('another terminal is signed out, and this one cannot be', async () => {
  const app = await openApp();
  const { demo, top, tap, back } = app;
  const [desktop, { terminal }] = [...demo.api.tokens].find(
    ([, session]) => session.user.phone === '13800000001' && session.terminal?.clientId === 'VOZ_Web',
  )!;
  const desktopStatus = async () =>
    (await fetch(`${demo.url}api/account/current-users`, { headers: { Authorization: desktop } })).status;
  expect(await desktopStatus()).toBe(200);

  await go(app, '安全中心', '2台终端', '当前设备');
  await shows(app, '终端类型');
  expect(await top().getByText('退出登录').count()).toBe(0);
  await back();
  await tap('办公室电脑');
  demo.next(`POST /api/login-record/logout/${terminal!.id}`, {
    status: 500,
    json: errorBody('服务暂不可用'),
  });
  await tap('退出登录');
  await app.said('服务暂不可用');
  await app.opened('登录终端管理');
  await tap('办公室电脑');
  demo.next(`POST /api/login-record/logout/${terminal!.id}`, 'lost');
  await tap('退出登录');
  await app.said('操作可能已生效');
  await top().getByRole('region', { name: '登录终端记录' }).getByText('办公室电脑').waitFor();
  expect(await desktopStatus()).toBe(401);
  await back();
  await shows(app, '1台终端');
});

test('when the last step of closing the account is refused, the user is told why and stays', async () => {
  const app = await openApp();
  await go(app, '安全中心', '注销账号');
  await app.top().getByRole('checkbox').tap();
  await app.press('注销账号');
  await app.tap('获取验证码');
  await shows(app, '已发送');
  app.demo.next('GET /api/account/logout', { status: 403, json: errorBody('请先转让组织') });
  await app.top().getByLabel('点击输入').fill('123456');
  await app.said('请先转让组织');
  await app.opened('注销账号');
});

test('the account is closed only with consent and the right code', async () => {
  const app = await openApp();
  const { demo, page, top, tap } = app;
  const exists = () => demo.api.people.users.some(({ phone }) => phone === '13800000001');
  const code = () => top().getByLabel('点击输入');
  await go(app, '安全中心', '注销账号');
  await shows(app, '永久清除');
  const [organisationToken] = [...demo.api.tokens].find(([, { tenantId }]) => tenantId)!;
  await app.press('注销账号');
  await app.said('请阅读并同意服务协议与隐私协议');
  await top().getByRole('checkbox').tap();
  await app.press('注销账号');
  await code().fill('123456');
  await app.said('请获取验证码');
  await tap('获取验证码');
  await shows(app, '已发送');
  await code().fill('000000');
  await app.said('验证码错误或已失效');
  expect(exists()).toBe(true);
  await code().fill('123456');
  await shows(app, '欢迎使用vuda');
  await expect.poll(() => page.locator('.layer').count()).toBe(1);
  expect(exists()).toBe(false);
  const signOutToken = () =>
    demo.requests.find(({ path }) => path === '/api/account/logout')?.headers.authorization;
  await expect.poll(signOutToken).toBe(organisationToken);
});

test('the scan button leads through the automatic certification; a refusal says why and keeps the input', async () => {
  const app = await openApp({ account: '13800000006' });
  const { top, tap, title } = app;
  await top().getByLabel('扫一扫').tap();
  await tap('继续认证');
  await app.said('请阅读并同意vuda隐私政策');
  await top().getByRole('checkbox').tap();
  await tap('继续认证');
  await top().getByLabel('真实姓名').fill('孙丽');
  await top().getByLabel('身份证号').fill(VALID_ID.toLowerCase());
  await app.press('确认');
  await app.said('姓名与身份证号不一致');
  await top().getByLabel('真实姓名').fill('孙丽华');
  // The user's record says what the lost answer would have said.
  app.demo.next(`POST ${CERTIFY}`, 'lost');
  await app.press('确认');
  await app.said('认证成功');
  await expect.poll(title).toBe('消息');
  await go(app, '个人信息', '认证通过');
  await shows(app, '110**********1002X');
});

test('a user is certified by hand with a passport: refused at first, then accepted', async () => {
  const app = await openApp({ account: '13800000007' });
  const { demo, page, top, tap, back } = app;
  const photoLoads = () => demo.requests.filter(({ path }) => path.includes('get-picture-file')).length;

  async function addPhoto(hint: string) {
    const count = await top().getByLabel('查看图片').count();
    await app.press(hint);
    await givePicture(app, () => tap('打开相册，选取照片'));
    await top().getByLabel('查看图片').nth(count).waitFor();
  }

  async function fillIn() {
    await top().getByLabel('证件号码').fill('E12345678');
    await top().getByLabel('真实姓名').fill('吴磊');
    await pick(app, '请选择证件类型', '护照');
    await pick(app, '选择生日', '1990年');
    await pick(app, '选择性别');
    await pick(app, '选择国家/地区');
    await app.press('提交');
    await app.said('请上传身份证照片');
    await addPhoto('证件内容页');
  }

  /** The review ends while the user looks at the request. */
  async function awaitReview() {
    await tap('认证中');
    await shows(app, '平台认证中...');
    await shows(app, 'E123*5678');
    demo.endReviews();
    await back();
  }

  await go(app, '个人信息', '实名认证');
  await top().getByRole('checkbox').tap();
  await tap('继续认证');
  await app.press('申请人工审核');
  await fillIn();
  demo.next(`POST ${CERTIFY}`, { status: 200, json: { result: false, msg: '该证件已被其他账号认证' } });
  await app.press('提交');
  await app.said('该证件已被其他账号认证');
  await app.press('提交');
  await awaitReview();
  expect(app.bodies(CERTIFY)[1]).toMatchObject({
    certificationMode: 2,
    documentType: 7,
    gender: 1,
    certificateFrontImage: '',
  });

  await tap('认证失败');
  await shows(app, '认证失败，请重新提交');
  await shows(app, '点击查看照片');
  expect(photoLoads()).toBe(0);
  await tap('点击查看照片');
  await top().locator('img[src^="blob:"]').waitFor();
  await app.press('人工认证');
  await fillIn();
  await addPhoto('手持证件合影');
  await app.press('提交');
  await awaitReview();
  await tap('认证通过');
  await shows(app, '护照');
  expect(await page.evaluate(() => JSON.stringify([localStorage, sessionStorage]))).not.toContain('12345678');
});

test('a user whose review has ended meanwhile is told so on the way to founding an organisation', async () => {
  const app = await openApp({ account: '13800000008' });
  const { demo, tap, back, title } = app;
  await go(app, '组织信息', '我管理的');
  const read = app.page.waitForRequest(/ex-user/);
  await tap('创建组织');
  await shows(app, '正在审核中');
  await (await read).response(); // the review ends only after it
  await back();
  demo.api.people.users.find(({ phone }) => phone === '13800000008')!.certificationState = 2;
  await tap('创建组织');
  await shows(app, '您已通过实名认证');
  await back();
  await tap('创建组织');
  await expect.poll(title).toBe('创建组织');
});

test('the duties on the business card run no script and lead nowhere', async () => {
  const app = await openApp();
  const { demo, page, top, tap, title } = app;
  const fieldDesc = `<p>排产</p><a href="${demo.url}other">制度</a><img src="x" onerror="document.title='run'">
    <form action="/other"><input></form><style>body{display:none}</style><iframe src="/"></iframe>`;
  demo.next('GET /api/employee-addressbook/addressbook-info/', {
    status: 200,
    json: [{ fieldName: 'PostId', fieldShowName: '岗位', fieldValue: '计划员', fieldDesc }],
  });
  await go(app, '企业名片', '计划员', '制度');
  expect(await title()).toBe('岗位职责');
  expect(await top().locator('article :is([href], [onerror], form, input, style, iframe)').count()).toBe(0);
  expect(page.url()).toBe(demo.url);
  await tap('排产');
});

test('a dragged topic keeps its new place', async () => {
  const app = await openApp();
  const { top, tap, back, tapsCount } = app;
  const topics = () => top().locator('[data-drag]');
  await go(app, '设置', '隐私', '内容推荐管理');
  await topics().first().waitFor();
  await tapsCount();
  await topics().nth(0).dragTo(topics().nth(2));
  await back();
  await tap('内容推荐管理');
  await expect
    .poll(() => topics().allTextContents())
    .toEqual(['行业咨询', '职场经验', '企业管理', '自我提升', '教育考试']);
});

test('feedback counts as sent only when an address has accepted it', async () => {
  const app = await openApp();
  const { demo, page, top, title } = app;
  async function write() {
    await go(app, '设置', '关于我们', '意见反馈');
    await top().getByRole('textbox').fill('扫码页面在弱光下识别很慢');
  }

  await write();
  await givePicture(app, () => top().getByLabel('添加截图').tap());
  await top().getByLabel('删除图片').waitFor();
  demo.next('POST /api/feedback', 'lost');
  await app.press('提交');
  await app.said('内容可能已保存，可以再次提交');
  await app.press('提交');
  await app.said('提交成功');
  expect(app.bodies('/api/feedback')[1]).toMatchObject({
    description: '扫码页面在弱光下识别很慢',
    screenshot1: { name: 'photo.png' },
  });

  await page.route(demo.url, async route => {
    const response = await route.fetch();
    await route.fulfill({
      response,
      body: (await response.text()).replace(/"feedback":"[^"]*"/, '"feedback":""'),
    });
  });
  await page.reload();
  await write();
  await app.press('提交');
  await app.said('暂未开通在线反馈');
  expect(await title()).toBe('意见反馈');
  expect(app.bodies('/api/feedback')).toHaveLength(2);
});
