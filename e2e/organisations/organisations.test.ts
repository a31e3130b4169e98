import { expect, onTestFinished, test } from 'vitest';
import { errorBody } from '../../demo/Api';
import { cameraWith } from '../support/cameraWith';
import { greyPhoto } from '../support/greyPhoto';
import { openApp } from '../support/phone';

const CREATE = '/api/application/my-organization/create';
const UPDATE = '/api/application/update-organization/company-ruike';
const JOIN = '/api/new-user-audit/create';

async function open(options?: Parameters<typeof openApp>[0]) {
  const app = await openApp(options);
  const { page, top, tap } = app;
  return {
    ...app,
    field: (name: string) => top().getByRole('textbox', { name, exact: true }),
    see: (text: string) => top().getByText(text).filter({ visible: true }).first().waitFor(),
    tab: (name: string) => top().getByRole('navigation').getByText(name).tap(),
    async pick(row: string, entry?: string) {
      await tap(row);
      if (entry) await top().getByRole('dialog').getByText(entry, { exact: true }).dispatchEvent('click');
      await app.button('完成').tap();
    },
    async upload(box: string, name = 'photo.png') {
      await tap(box);
      const [chooser] = await Promise.all([page.waitForEvent('filechooser'), tap('打开相册，选取照片')]);
      await chooser.setFiles({ ...greyPhoto, name });
    },
  };
}
type App = Awaited<ReturnType<typeof open>>;

async function fillInBasics({ field, pick, tap, press, said }: App, name: string) {
  await field('组织名称').fill(name);
  await press('下一步');
  await said('请选择组织类型');
  await pick('请选择组织类型');
  await pick('请选择组织规模');
  await tap('请选择主要行业应用');
  await tap(/^制造业$/);
  await tap('金属制品业');
  await field('主营业务').fill('表面处理');
}

async function openManaged({ tab, tap }: App) {
  await tab('我的');
  await tap('组织信息');
  await tap('我管理的');
}

const manage = ({ top }: App, name: string) =>
  top().locator('.shadow-card', { hasText: name }).getByRole('button', { name: '管理组织' }).tap();

test('a new user is certified by hand, founds an organisation and enters it; nothing typed is lost', async () => {
  const app = await open({ account: null, store: { is_agree_privacy: '1', key_is_guide: 'false' } });
  const { demo, page, top, tap, tab, press, field, see, said, pick, upload, bodies, back, title } = app;
  await tap('创建账号');
  await top().getByPlaceholder('请输入手机号码').fill('13900000001');
  await top().getByPlaceholder('请输入8-20位数字和英文密码').fill('abc12345');
  await tap('发送验证码');
  await expect.poll(demo.captchaText).not.toBe('');
  await top().getByPlaceholder('请输入图片验证码').fill(demo.captchaText());
  await press('确认');
  await said('短信验证码已发送');
  await top().getByPlaceholder('请输入验证码').fill('123456');
  await top()
    .getByRole('checkbox')
    .tap({ position: { x: 12, y: 22 } });
  await press('注册');

  // Founding needs a certified name.
  await tap('立即创建');
  await top().getByRole('checkbox').tap();
  await tap('继续认证');
  await press('申请人工审核');
  await field('证件号码').fill('E12345678');
  await field('真实姓名').fill('沈国平');
  await pick('请选择证件类型', '护照');
  for (const row of ['选择生日', '选择性别', '选择国家/地区']) await pick(row);
  for (const [index, box] of ['手持证件合影', '证件内容页'].entries()) {
    await upload(box);
    await top().getByLabel('查看图片').nth(index).waitFor();
  }
  await press('提交');
  await tap('立即创建');
  await see('您的人工审核申请正在审核中');
  await back();
  demo.endReviews();
  await tap('立即创建');

  await fillInBasics(app, '苏州恒精机械有限公司');
  await press('下一步');
  await press('下一步');
  await said('请上传营业执照图片');
  await upload('点击上传营业执照图片', 'blurred.png');
  await said('无法识别营业执照');
  await press('删除图片');
  await upload('点击上传营业执照图片');
  await see('2046-03-17');
  await press('下一步');
  await tap('使用登录账号信息');
  await field('传真').fill('传真 0512-6688x');
  await press('保存');
  await said('组织名称已存在');

  await press('上一步');
  await top().locator('img[src^="blob:"]').waitFor();
  await press('上一步');
  await field('组织名称').fill('苏州锐科电镀有限公司');
  await back();
  await see('离开后不保留已填内容');
  await top().getByRole('dialog').getByText('取消').tap();
  await app.doubleTap(app.button('下一步'));
  await see('91320506MA1N7T8K3X');
  await press('下一步');
  demo.next(`POST ${CREATE}`, 'drop');
  await press('保存');
  await said('网络连接错误');
  demo.next(`POST ${CREATE}`, { status: 504, after: 3000 });
  await app.doubleTap(app.button('保存'));
  await said('连接超时');
  await press('保存');
  await said('创建成功');

  expect(bodies(CREATE)).toHaveLength(4);
  const { licenseLogoImageId } = bodies(CREATE)[3].licenseDto;
  expect(bodies(CREATE)[3]).toMatchObject({
    baseInfoDto: {
      organizationName: '苏州锐科电镀有限公司',
      organizationType: 1,
      organizationSize: 0,
      country: '中国',
      organizationAreaDto: { countyId: '320506' },
    },
    certificationMode: 0,
    businessInfoDto: { firstLevel: 'A1', secondLevel: 'A14', mainBusiness: '表面处理' },
    licenseDto: { uscCode: '91320506MA1N7T8K3X', termEndDate: '2046-03-17T00:00:00' },
    contactsInfoDto: { contactsName: '沈国平', contactsTel: '13900000001', fax: '0512-6688' },
  });
  // The licence is neither fetched, which would let the browser cache it, nor stored.
  expect(demo.requests.filter(({ path }) => path.includes(licenseLogoImageId))).toEqual([]);
  expect(await page.evaluate(() => JSON.stringify([localStorage, sessionStorage]))).not.toContain(
    'MA1N7T8K3X',
  );

  await expect.poll(title).toBe('工作台');
  await tab('通讯录');
  await see('苏州锐科电镀有限公司');
  await tab('我的');
  await tap('个人信息');
  await tap('认证通过');
  await see('护照');
}, 120_000);

test('a first organisation is founded without a licence, and entered although the line breaks then', async () => {
  const app = await open({ account: '13800000003' });
  const { demo, tap, press, pick, see, bodies, title } = app;
  await openManaged(app);
  await press('创建组织');
  await fillInBasics(app, '志强五金厂');
  await app.upload('点击上传组织logo');
  await app.top().getByLabel('查看图片').waitFor();
  await pick('立即认证', '暂不认证');
  await press('下一步');
  await see('使用登录账号信息');
  await press('上一步');
  await see('暂不认证');
  await press('下一步');
  await tap('使用登录账号信息');
  for (const _ of [1, 2]) demo.next('GET /api/identity/organization-units/user-in-tenants', 'drop');
  await press('保存');
  await press('重试');
  await expect.poll(title).toBe('工作台');
  expect(bodies(CREATE)).toMatchObject([{ certificationMode: 1, licenseDto: null }]);
  const { organizationLogoImageId, organizationLogoThumbId } = bodies(CREATE)[0].baseInfoDto;
  expect(organizationLogoImageId).toMatch(/\.png$/);
  expect(organizationLogoThumbId).toBe(organizationLogoImageId);
});

test('an organisation is edited without losing its logo, and deleted', async () => {
  const app = await open();
  const { demo, top, press, field, see, said, pick, bodies, title } = app;
  await openManaged(app);
  demo.next('GET /api/application/my-organization/company-ruike', 'drop');
  await manage(app, '锐科');
  await app.button('重新加载').waitFor();
  expect(
    await top()
      .getByText(/编辑|删除|去认证/)
      .count(),
  ).toBe(0);
  await press('重新加载');
  await see('101-500人');

  await press('编辑');
  await see('通用设备制造业');
  expect(await field('组织名称').isDisabled()).toBe(true);
  await pick('101-500人', '51-100人');
  await app.doubleTap(app.button('下一步'));
  await field('联系人').fill('林晓燕');
  const { release } = demo.next('PUT /api/application/update-organization/company-ruike', 'late');
  await press('保存');
  await app.back();
  await press('确定');
  await app.opened('管理组织');
  expect(await app.button('编辑').isDisabled()).toBe(true); // the record is old
  release();
  await said('编辑成功');
  await see('负责人：林晓燕');
  await see('51-100人');
  expect(bodies(UPDATE)).toMatchObject([
    {
      baseInfoDto: {
        organizationLogoImageId: 'sample-锐科自动.svg',
        organizationLogoThumbId: 'sample-锐科.svg',
      },
    },
  ]);

  demo.next('DELETE /api/application/delete-myorganization/company-ruike', {
    status: 403,
    json: errorBody('组织内还有成员'),
  });
  await press('删除');
  await press('确定');
  await said('组织内还有成员');
  await press('删除');
  await press('确定');
  await expect.poll(title).toBe('组织信息');
  await see('太仓鼎盛');
  await expect.poll(() => top().getByText('锐科').count()).toBe(0);
});

test('a refused licence can be replaced, and a certified organisation can only be read', async () => {
  const app = await open();
  const { top, press, field, see, said, upload, back } = app;
  await openManaged(app);
  await manage(app, '锐科');
  await press('去认证');
  expect(await field('主营业务').isDisabled()).toBe(true);
  expect(await top().getByLabel('删除图片').count()).toBe(0); // the stored logo
  await press('下一步');
  await upload('点击上传营业执照图片', 'expired.png');
  await see('2021-03-17');
  await press('提交认证');
  await said('营业执照已过期');
  await press('删除图片');
  await press('提交认证');
  await said('请上传营业执照图片');
  await upload('点击上传营业执照图片', 'endless.png');
  await see('长期');
  await press('提交认证');
  await said('认证成功');
  await see('已认证');
  expect(
    await top()
      .getByText(/编辑|删除|去认证/)
      .count(),
  ).toBe(0);
  await back();
  await top().locator('.shadow-card', { hasText: '锐科' }).getByText('已认证').waitFor();
});

test('a scanned invitation leads to an application', async () => {
  const camera = await cameraWith(JSON.stringify({ code: 201, message: 'tenant-mingtai' }));
  onTestFinished(camera.remove);
  const app = await open({ account: '13800000002', args: camera.args });
  const { demo, tab, tap, press, see, said, bodies, back, title } = app;
  await tab('我的');
  await tap('组织信息');
  await press('加入组织');
  await see('佛山铭泰铝业有限公司');
  await back(); // does not leave this page

  demo.next(`POST ${JOIN}`, { status: 200, json: false, after: 3000 });
  await app.doubleTap(app.button('提交申请'));
  await said('系统繁忙');
  await press('提交申请');
  await said('提交申请成功');
  await expect.poll(title).toBe('组织信息');
  expect(bodies(JOIN).map(({ isAdd }) => isAdd)).toEqual([false, true, true]);
  expect(bodies(JOIN)[2].tenantId).toBe('tenant-mingtai');
});

test('a user without an organisation is taken into the one that accepts them', async () => {
  const camera = await cameraWith(JSON.stringify({ code: 201, message: 'tenant-mingtai' }));
  onTestFinished(camera.remove);
  const { demo, sent, tab, tap, press, said, back, title } = await open({
    account: '13800000003',
    args: camera.args,
  });
  await tab('我的');
  await tap('组织信息');
  await press('加入组织');
  await press('提交申请');
  await said('提交申请成功');
  await expect.poll(title).toBe('组织信息');
  // It can't be entered at once. The user stays where they are.
  const entering = 'GET /api/identity/organization-units/switch/tenant-mingtai/tenant';
  demo.next(entering, { status: 403, json: errorBody('该组织暂时无法进入') });
  await back();
  await expect.poll(() => sent(/\/switch\//)).toHaveLength(1);
  await tap('设置');
  await back();
  await tab('工作台');
});

test('an organisation whose answer was lost is not founded twice; deleting it takes the user out of it', async () => {
  const app = await open({ account: '13800000003' });
  const { top, tab, tap, press, pick, see, said, bodies, title } = app;
  await openManaged(app);
  await press('创建组织');
  await fillInBasics(app, '志强五金厂');
  await pick('立即认证', '暂不认证');
  await press('下一步');
  await tap('使用登录账号信息');
  const { release } = app.demo.next(`POST ${CREATE}`, 'late');
  await app.page.route(`**${CREATE}`, route => route.fetch().then(() => route.abort()));
  await press('保存');
  await app.back();
  await see('正在提交');
  await press('确定');
  release();
  await said('操作可能已生效');
  await see('志强五金厂');

  await press('创建组织');
  await fillInBasics(app, '志强五金厂');
  await pick('立即认证', '暂不认证');
  await press('下一步');
  await tap('使用登录账号信息');
  await press('保存');
  await expect.poll(title).toBe('工作台');
  expect(bodies(CREATE)).toHaveLength(1);

  await openManaged(app);
  await press('管理组织');
  // A server need not answer 451 to the token of an organisation that is gone.
  await app.page.route('**/ex-user', async route => {
    const response = await route.fetch();
    await route.fulfill({ response, status: response.status() === 451 ? 404 : response.status() });
  });
  await app.button('删除').waitFor();
  const id = app
    .sent(/\/my-organization\/(?!create)/)
    .at(-1)!
    .path.split('/')
    .at(-1);
  app.demo.next(`DELETE /api/application/delete-myorganization/${id}`, 'lost');
  await press('删除');
  await press('确定');
  await said('您已不在当前组织');
  await tab('我的');
  await see('安全中心');
  expect(
    await top()
      .getByText(/志强五金厂|企业名片|工作台/)
      .count(),
  ).toBe(0);
});
