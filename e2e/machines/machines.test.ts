import type { Route } from 'playwright-core';
import { expect, onTestFinished, test } from 'vitest';
import { errorBody } from '../../demo/Api';
import type { Demo } from '../../demo/startDemo';
import { cameraWith } from '../support/cameraWith';
import { openApp } from '../support/phone';

const own = { tenantId: 'tenant-hengjing', userId: 'user-01', loginUserId: 'user-01' };
const TERMINALS = '/api/modian-machines';
const offline = { status: 500, json: errorBody('设备离线') };

/** The app, with a code before its camera. */
async function openWith(code: string) {
  const camera = await cameraWith(code);
  onTestFinished(camera.remove);
  const app = await openApp({ args: camera.args });
  const { page, top, tap, demo } = app;
  const see = (text: string | RegExp) => page.getByText(text).filter({ visible: true }).first().waitFor();
  const wheel = (index: number) => top().getByRole('spinbutton').nth(index);
  return {
    ...app,
    camera,
    see,
    press: (name: string) => top().getByRole('button', { name, exact: true }).first().tap(),
    /** Taps a row and turns the wheels of its picker. */
    async pick(row: string | RegExp, ...texts: string[]) {
      await tap(row);
      for (const [index, text] of texts.entries())
        await wheel(index).getByText(text, { exact: true }).dispatchEvent('click');
      await tap('完成');
    },
    sent: (path: string) => demo.requests.filter(request => request.path === path).map(({ body }) => body),
    async leave() {
      await top().getByLabel('返回').tap();
    },
  };
}

/** Opens a page of the machines by its code. */
async function scan(code: object) {
  const app = await openWith(JSON.stringify({ ...own, ...code }));
  await app.page.getByLabel('扫一扫').tap();
  return app;
}

/** Another administrator changes a terminal. */
const asColleague = (demo: Demo, method: string, path: string, body: object) =>
  fetch(new URL(`${TERMINALS}/${path}`, demo.url), {
    method,
    headers: {
      Authorization: demo.requests.at(-1)!.headers.authorization!,
      'Content-Type': 'application/json',
    },
    body: JSON.stringify(body),
  });

const openTerminal = (attendanceMachineId: string) => scan({ code: 204, attendanceMachineId });

test('a machine is added by scanning, and deleted; after a lost answer the user is warned', async () => {
  const { page, demo, see, tap, press, sent } = await openWith('ZW100/25#7');
  await page.getByRole('navigation').getByText('工作台').tap();
  await press('打卡');
  await tap(/^设置$/);
  await tap('考勤机管理');
  await see('24人');
  await tap('新增考勤机');
  await tap('扫描二维码');
  await see('ZW-100 指纹考勤机');

  await page.getByLabel('考勤机名称').fill('食堂考勤机');
  await press('保存');
  await see('考勤机名称已存在');
  await page.getByLabel('考勤机名称').fill('仓库考勤机');
  await press('保存');
  await see(/^0人$/);
  expect(sent('/api/attendance-machines/create').at(-1)).toMatchObject({
    machineId: 'iot-ZW100/25#7',
    machineName: '仓库考勤机',
    faceRecognition: false,
    fingerprintRecognition: true,
  });

  await tap('仓库考勤机');
  await tap('删除考勤机');
  await page.getByText('仓库考勤机').waitFor({ state: 'detached' });

  await tap('新增考勤机');
  await tap('扫描二维码');
  await page.getByLabel('考勤机名称').fill('车间考勤机');
  demo.next('POST /api/attendance-machines/create', 'lost');
  await press('保存');
  await see('刚才的提交可能已成功');
  await press('取消');
  await press('确定');
  await see('车间考勤机');
});

test('a refused face says why, a photo survives a lost line, and the employee becomes a member', async () => {
  const { page, top, demo, camera, see, tap, press, sent, leave } = await scan({
    code: 205,
    userId: 'person-0-2',
  });
  async function takePhoto(button: string) {
    await press(button);
    await page.getByLabel('人脸轮廓').waitFor();
    await press('拍照');
    await press('使用照片');
  }
  await see('特征详情');
  await tap('人脸特征');
  await see('请录入人脸');
  await takePhoto('录入人脸');
  await see('未检测到人脸');
  const size = (picture: HTMLImageElement) => [picture.naturalWidth, picture.naturalHeight];
  await expect.poll(() => page.getByAltText('未录入的照片').evaluate(size)).toEqual([360, 480]);
  for (const reason of ['光线过暗', '面部有遮挡']) {
    await takePhoto('重新拍摄');
    await see(reason);
  }
  demo.next('POST /api/file/upload-picture', 'drop');
  await takePhoto('重新拍摄');
  await see('上传图片失败');
  await press('重新上传');
  await see('更新人：陈建国');
  await leave();
  await top().getByText('已录入').waitFor();

  await camera.show(JSON.stringify({ ...own, code: 203 }));
  await leave();
  await page.getByLabel('扫一扫').tap();
  await see('12人');
  await tap('食堂考勤机');
  await tap('成员管理');
  await press('新增成员');
  await press('添加');
  const { name, phone } = demo.api.people.organisations[0]!.staff[2]!;
  await top().getByPlaceholder('搜索').fill(` ${phone} `);
  await expect.poll(() => top().getByRole('checkbox').count()).toBe(1);
  await tap(name);
  await leave(); // the tick stays
  demo.next('POST /api/employee-feature/add-machine-employee', 'lost');
  await press('保存');
  await see('操作可能已生效');
  await top().getByLabel('批量删除').waitFor();
  await top().getByText(name).waitFor();
  expect(sent('/api/employee-feature/add-machine-employee')).toEqual([
    { attendanceMachineId: 'machine-2', employeeFeatureIds: ['feature-person-0-2'] },
  ]);

  await press('批量删除');
  await tap(name);
  demo.next('POST /api/employee-feature/batch-del-machine-employee', 'lost');
  await press('删除成员');
  await page.getByText(name).waitFor({ state: 'detached' });
  await top().getByText('新增成员').waitFor();
});

test('a phone without a viewer draws the help document itself, and only then fetches the code for it', async () => {
  const { page, top, tap, button, routeOnce } = await scan({ code: 205, userId: 'person-0-1' });
  await page.evaluate(() => Object.defineProperty(navigator, 'pdfViewerEnabled', { value: false }));
  await routeOnce('**/*.pdf', route => route.fulfill({ body: 'no document' }));
  await tap('人脸特征');
  await button('帮助文档').waitFor();
  const fetched = await page.evaluate(() => performance.getEntriesByType('resource').map(({ name }) => name));
  expect(fetched.filter(name => /pdf/i.test(name))).toEqual([]);
  await button('帮助文档').tap();
  await top().getByText('加载失败').waitFor();
  await button('打开文档').waitFor();

  // A reader whose code stalls on the way does not keep the user waiting for ever.
  await page.clock.install();
  let readers = 0;
  await page.route('**/pdf.worker*', route => (readers++ ? route.continue() : undefined));
  await button('重新加载').tap();
  await expect.poll(() => readers).toBe(1);
  await page.clock.fastForward('02:00');
  await button('重新加载').tap();
  const hasInk = (canvas: HTMLCanvasElement) =>
    canvas
      .getContext('2d')!
      .getImageData(0, 0, canvas.width, 300)
      .data.some(shade => shade < 100);
  expect(await top().locator('canvas').evaluate(hasInk)).toBe(true);
});

test('a face that is refused after the user has left is still reported', async () => {
  const { page, demo, see, tap, press, back } = await scan({ code: 205, userId: 'person-0-1' });
  const store = '/api/employee-feature/set-employee-face';
  await tap('人脸特征');
  await press('录入人脸');
  await page.getByLabel('人脸轮廓').waitFor();
  await press('拍照');
  const held = new Promise<Route>(hold => void page.route(`**${store}`, hold));
  demo.next(`POST ${store}`, { status: 403, json: errorBody('未检测到人脸') });
  await press('使用照片');
  const request = await held;
  await back();
  await page.getByText('请录入人脸').waitFor({ state: 'detached' });
  await request.continue();
  await see('未检测到人脸');
});

test('the filter of the features takes out one person, and tells "not recorded" from "all"', async () => {
  const { see, tap, press, pick, sent } = await scan({ code: 206 });
  await see('(人脸、指纹、NFC)');
  await press('筛选');
  await press('添加人员');
  await tap('生产部');
  await tap('李明');
  await tap('郭秀英');
  await press('确定');
  await press('移除李明');
  await pick(/^请选择$/, '未录入');
  await press('查询');
  await see('没有更多了');
  expect(sent('/api/employee-feature/page').at(-1)).toMatchObject({
    userIds: ['person-0-8'],
    hasFace: false,
    hasFingerprint: null,
    hasNFC: null,
  });
});

test('a person without an account is refused by the filter of the features, which stores flags', async () => {
  const { page, top, tap, press, said } = await scan({ code: 206 });
  await page.route('**/api/**', async route => {
    const response = await route.fetch();
    const body = (await response.text()).replaceAll('"userId":"person-0-8"', '"userId":null');
    await route.fulfill({ response, body });
  });
  await press('筛选');
  await press('添加人员');
  await tap('生产部');
  await tap('郭秀英');
  await press('确定');
  await said('郭秀英还没有账号');
  await top().getByText('请选择').last().tap();
  await tap('未录入');
  await tap('完成');
  await press('查询');
  const stored = () =>
    page.evaluate(() => Object.entries(localStorage).find(([key]) => key.includes('feature-filter'))?.[1]);
  await expect
    .poll(async () => JSON.parse((await stored()) ?? '{}'))
    .toMatchObject({ hasNFC: false, hasFace: null, selectPeopleListJson: '[]' });
  await page.unrouteAll({ behavior: 'ignoreErrors' });
});

test('a terminal gets a new network, whose password stays hidden and is not stored', async () => {
  const { page, top, see, tap, press, pick, sent, leave } = await openTerminal('machine-3');
  await tap('网络设置');
  await see('192.168.8.21');
  await press('重新配网');
  await pick(/^无线$/, '有线');
  await pick('DHCP', '静态地址');
  await press('生成配网码');
  await see('请完善静态地址信息');

  await pick(/^有线$/, '无线');
  await page.getByLabel('wifi名称').fill('Workshop');
  await page.getByLabel('wifi密码').fill('very-secret');
  expect(await page.getByLabel('wifi密码').getAttribute('type')).toBe('password');
  await press('生成配网码');
  await expect
    .poll(() => page.getByAltText('配网码').evaluate((code: HTMLImageElement) => code.naturalWidth))
    .toBeGreaterThan(0);
  expect(sent(`${TERMINALS}/network/set`)).toEqual([
    {
      networkType: 2,
      id: 'machine-3',
      connectType: 1,
      cableStatic: null,
      wifiInfo: { ssid: 'Workshop', password: 'very-secret' },
    },
  ]);

  for (let pages = 0; pages < 3; pages++) await leave();
  await tap('网络设置');
  await see('Workshop');
  expect(await page.content()).not.toContain('very-secret');
  await press('显示密码');
  await top().getByText('very-secret').waitFor();
  expect(
    await page.evaluate(() => JSON.stringify([localStorage, sessionStorage, history.state])),
  ).not.toContain('very-secret');
});

test('after a failed load 保存 sends nothing; after a good one the times are set', async () => {
  const { demo, see, tap, press, pick, sent, leave } = await openTerminal('machine-3');
  for (const [row, name] of [
    ['语音设置', 'acvoice'],
    ['通行设置', 'passage'],
  ]) {
    demo.next(`GET ${TERMINALS}/${name}/get`, offline);
    await tap(row!);
    await see('设备离线');
    await press('保存');
    await see('设置尚未加载');
    expect(sent(`${TERMINALS}/${name}/update`)).toEqual([]);
    if (name === 'acvoice') await leave();
  }

  await press('重新加载');
  await tap('周日');
  await pick('07:30', '12时', '0分');
  await press('保存');
  await see('结束时间必须大于开始时间');
  await pick('开始时间', '6时', '45分');
  await press('保存');
  await see('保存成功');
  expect(sent(`${TERMINALS}/passage/update`)).toEqual([
    {
      id: 'machine-3',
      openWeekDays: [1, 2, 3, 4, 5, 6],
      groupPeriodList: [
        { beginTime: '06:45', endTime: '12:00' },
        { beginTime: '13:00', endTime: '20:00' },
      ],
    },
  ]);
});

test('old values are not offered when the load after a save has failed', async () => {
  const { top, demo, see, tap, press, pick, sent } = await openTerminal('machine-2');
  await tap('人脸识别设置');
  await see('0.8米');
  demo.next(`GET ${TERMINALS}/recognize/config`, 'late').release(); // read before the change is sent
  demo.next(`GET ${TERMINALS}/recognize/config`, offline);
  await pick('识别距离', '最远距离');
  await see('加载失败');
  expect(await top().getByText('识别模式').count()).toBe(0);
  await press('重新加载');
  await pick('识别模式', '多人');
  await expect
    .poll(() => sent(`${TERMINALS}/recognize/update`)[1])
    .toMatchObject({ recognitionMode: 0, recognitionDistance: 0, attenceOpeningDelay: 10 });
});

test('a new voice configuration keeps the others, also after a failed load', async () => {
  const { demo, see, tap, press, pick, sent } = await openTerminal('machine-2');
  demo.next(`GET ${TERMINALS}/rvoice/list`, offline);
  await tap('语音设置');
  await see('设备离线');
  await press('新增语音配置');
  await see('设置尚未加载');

  await press('重新加载');
  await see(/^06:30$/);
  await press('新增语音配置');
  await pick(/语音文件$/, '请佩戴好安全帽');
  await pick('开始时间', '11时', '0分');
  await pick('结束时间', '12时', '30分');
  const changed = [{ ttsId: '1', startTime: '06:00:00', endTime: '09:00:00' }];
  await asColleague(demo, 'POST', 'rvoice/edit', { id: 'machine-2', segmentList: changed });
  await press('保存');
  await see('保存成功');
  expect(sent(`${TERMINALS}/rvoice/edit`)[1].segmentList).toEqual([
    ...changed,
    { ttsId: '3', startTime: '11:00', endTime: '12:30' },
  ]);
});

test('what another administrator changes meanwhile is kept, and the page asks before it is left', async () => {
  const { demo, top, see, tap, press, pick, sent, back } = await openTerminal('machine-3');
  await tap('通行设置');
  await see('07:30');
  const groupPeriodList = [{ beginTime: '07:30', endTime: '12:00' }];
  await asColleague(demo, 'PUT', 'passage/update', { id: 'machine-3', openWeekDays: [3], groupPeriodList });
  await pick('07:30', '6时', '45分');
  await back();
  await top().getByText('确定离开吗').waitFor();
  await press('取消');
  await press('保存');
  await see('保存成功');
  expect(sent(`${TERMINALS}/passage/update`)[1]).toMatchObject({ openWeekDays: [3] });
});

test('after a lost answer a terminal shows its true settings, and a new voice file is not sent twice', async () => {
  const { demo, top, see, tap, press, pick, leave } = await openTerminal('machine-2');
  await see(/模式$/);
  demo.next(`PUT ${TERMINALS}/volume/update`, 'lost');
  await pick('音量大小', '静音模式');
  await top()
    .getByRole('button', { name: /音量大小.*静音模式/ })
    .waitFor();

  await tap('语音设置');
  await press('语音文件');
  await press('新增语音文件');
  await top().getByLabel('语音文案').fill('小心叉车');
  demo.next(`POST ${TERMINALS}/voice/create`, 'lost');
  await press('保存');
  await see('刚才的提交可能已成功');
  await leave();
  await press('确定');
  await see('小心叉车');
});

test('an empty answer is a failed load, and not the default settings', async () => {
  const { demo, tap, button } = await openTerminal('machine-3');
  demo.next(`GET ${TERMINALS}/passage/get`, { status: 200 });
  await tap('通行设置');
  await button('重新加载').waitFor();
});

test('a voice id of 19 digits keeps its digits', async () => {
  const { page, demo, see, tap, press, pick, button } = await openTerminal('machine-2');
  const id = '1790123456789012345';
  await page.route('**/voice/all', route =>
    route.fulfill({ contentType: 'application/json', body: `[{"voiceId":${id},"content":"注意安全"}]` }),
  );
  demo.next(`GET ${TERMINALS}/rvoice/list`, { status: 200 });
  await tap('语音设置');
  await button('重新加载').tap();
  await see(/^06:30$/);
  await press('新增语音配置');
  await pick(/语音文件$/, '注意安全');
  await pick('开始时间', '11时', '0分');
  await pick('结束时间', '12时', '30分');
  const [request] = await Promise.all([page.waitForRequest('**/rvoice/edit'), press('保存')]);
  expect(request.postData()).toContain(`"ttsId":"${id}"`);
});

test('one voice file is read aloud at a time, until a second tap or the end of the page', async () => {
  const { page, tap, press, leave } = await openTerminal('machine-2');
  const heard: string[] = [];
  await page.exposeFunction('hear', (text: string) => heard.push(text));
  await page.evaluate(
    'speechSynthesis.speak = words => hear(words.text); speechSynthesis.cancel = () => hear("stop"); 0',
  );
  await tap('语音设置');
  await press('语音文件');
  for (const file of ['请佩戴', '早上好', '早上好', '请佩戴']) await tap(file);
  await leave();
  await expect
    .poll(() => heard.join(' '))
    .toBe('请佩戴好安全帽 stop 早上好，注意安全 stop 请佩戴好安全帽 stop');
});
