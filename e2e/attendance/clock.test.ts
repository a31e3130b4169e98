import { expect, test } from 'vitest';
import { errorBody } from '../../demo/Api';
import { attendanceBook } from '../../demo/attendance/AttendanceBook';
import { daysAgo } from '../../demo/moments';
import { greyPhoto } from '../support/greyPhoto';
import { openApp } from '../support/phone';
import { standAtGate } from './clocking';

const PUSH = '/api/attendance/user/userclock-push';
const DAY = /get-user-current-day-clock/;

interface Start {
  /** The server's time of day. The shift is from 08:30 to 17:30. */
  time?: string;
  /** How far from the gate. Null: the app may not know the position. */
  metres?: number | null;
  account?: string;
  /** In the organisation that clocks in by Wi-Fi. */
  byWifi?: boolean;
  /** Runs in the browser before the app does. */
  host?(): void;
}

async function openClock({ time = '08:20', metres = 0, account, byWifi, host }: Start = {}) {
  const app = await openApp({ account, organisation: byWifi ? 1 : 0 });
  const { demo, page, top, tap, title } = app;
  const book = attendanceBook(demo.api);
  book.setTime(time);
  if (metres !== null) await standAtGate(page, metres);
  if (host) {
    await page.addInitScript(host);
    await page.reload();
  }
  await page.getByRole('navigation').getByText('工作台').tap();
  await app.press('打卡');
  await expect.poll(title).toBe('打卡');

  async function stampPhoto(openCamera: () => Promise<unknown>) {
    // The browser opens the camera only within 5 s of a gesture, too short on a busy machine. A script counts as one.
    const gestures = setInterval(() => page.evaluate('0').catch(() => {}), 500);
    const opening = Promise.all([page.waitForEvent('filechooser'), openCamera()]);
    const [chooser] = await opening.finally(() => clearInterval(gestures));
    await chooser.setFiles(greyPhoto);
    await expect.poll(title).toBe('签到图片');
    await tap('保存');
  }
  return {
    ...app,
    book,
    stampPhoto,
    sees: (text: string | RegExp) => top().getByText(text).filter({ visible: true }).first().waitFor(),
    hears: (text: string) => page.getByRole('status').getByText(text).waitFor(),
    pushes: () => demo.requests.filter(({ path }) => path === PUSH).map(({ body }) => body),
    /** The start of work, such as "2026-05-06T08:43:00". */
    clockInAtMachine(time: string) {
      const [organisation] = demo.api.people.organisations;
      const byMachine = {
        method: 0,
        address: '',
        coordinates: '',
        remark: '',
        pictures: [],
        isOutside: false,
      };
      const on = { ...byMachine, time, type: 'normal', minutes: 0 } as const;
      book.save(organisation!, 'user-01', { ...book.day(organisation!, 'user-01'), on });
    },
    /** The app comes back to the screen. */
    resume: () => page.evaluate(() => document.dispatchEvent(new Event('visibilitychange'))),
  };
}

test('clocking in by place: once for a double tap, and the clock-out can be updated', async () => {
  const { book, button, sees, pushes } = await openClock();
  await sees('已进入指定考勤范围: 恒精机械一厂');
  await button('上班打卡').dblclick();
  await sees('上班打卡成功');
  await sees('打卡时间 08:20:00');
  expect(pushes()).toMatchObject([
    { clockType: 0, clockMethods: 0, exceptFlag: false, attendanceRecordRegion: '江苏省苏州市吴中区' },
  ]);
  await button('关闭').tap();
  await sees('08:20已打卡');

  book.setTime('17:31');
  await button('下班打卡').tap();
  await button('关闭').tap();
  book.setTime('18:05');
  await button('更新打卡').tap();
  await button('关闭').tap();
  await sees('18:05已打卡');
});

test('too far away: a field clock-in with an adjusted place, a remark and a photo', async () => {
  const { page, top, tap, title, back, tapsCount, button, sees, hears, stampPhoto, pushes } = await openClock(
    { metres: 900 },
  );
  await tap('超出管理员指定打卡范围');
  await sees('300米（距离900米）');
  await back();
  await button('外勤打卡').tap();
  await expect.poll(title).toBe('外勤打卡');
  await top().locator('.leaflet-tile-loaded').first().waitFor();
  const submit = () => button(/外勤打卡$/).tap();
  await submit();
  await hears('外勤打卡需要拍照');
  await stampPhoto(() => button('拍照').tap());
  await button('查看图片').waitFor();
  await submit();
  await hears('请填写外勤备注');
  await top().getByLabel('备注（必填）').fill(' 给客户送样件 ');

  await tap('定位微调');
  await top().getByPlaceholder('搜索地址或地点').fill('火车站');
  await tap('苏州火车站');
  await hears('超出范围');
  await button('清除').tap();
  await top().locator('.map-area').waitFor();
  const map = (await top().getByLabel('地图').boundingBox())!;
  await tapsCount();
  await page.touchscreen.tap(map.x + map.width / 2, map.y + map.height / 2 - 98); // 100 m to the north
  await tap('确定');
  await expect.poll(title).toBe('外勤打卡');
  await submit();
  await sees('上班打卡成功');

  expect(pushes()).toMatchObject([
    {
      clockType: 1,
      attendanceRecordMark: '给客户送样件',
      attendanceRecordPicOne: expect.stringMatching(/png$/),
    },
  ]);
  const latitude = Number(pushes()[0].coordinates.split(';')[1]);
  expect((latitude - 31.2401) * 111_195).toBeCloseTo(1000, -1);
});

test('late: the remark and the photo outlast refusals and changed rules', async () => {
  const { demo, book, top, button, sees, hears, stampPhoto, pushes } = await openClock({ time: '08:41' });
  await button('上班打卡').tap();
  await top().getByLabel('备注（选填）').fill('高架堵车');
  await stampPhoto(() => button('拍照').tap());
  await button('查看图片').waitFor();

  demo.next(`POST ${PUSH}`, { status: 403, json: errorBody('考勤正在结算') });
  await button('迟到打卡').tap();
  await hears('考勤正在结算');
  book.changeRules();
  await button('迟到打卡').tap();
  await hears('考勤规则已变更，请确认后再次打卡');
  demo.next(`POST ${PUSH}`, { status: 200, json: { successful: false } });
  await button('迟到打卡').tap();
  await hears('打卡失败，请重试');
  await button('迟到打卡').tap();
  await sees('上班打卡成功');

  expect(pushes()).toHaveLength(4);
  const [organisation] = demo.api.people.organisations;
  expect(book.day(organisation!, 'user-01').on).toMatchObject({
    type: 'late',
    remark: '高架堵车',
    pictures: [expect.any(String)],
  });
});

test('a clock-in whose answer was lost shows its result, and no word of trying again', async () => {
  const { demo, page, button, sees, pushes } = await openClock({ time: '08:41' });
  demo.next(`POST ${PUSH}`, 'lost');
  await button('上班打卡').tap();
  await button('迟到打卡').tap();
  await sees('上班打卡成功');
  expect(await page.getByText('请重试').count()).toBe(0);
  expect(pushes()).toHaveLength(1);
});

test('while the line stays away a tap only reads the day, also in the field and without cards', async () => {
  const { demo, page, back, opened, button, sees, said, sent, pushes } = await openClock({ byWifi: true });
  await back();
  await opened('工作台');
  await page.route(DAY, route => route.abort());
  await page.waitForTimeout(1000); // a tile takes one tap a second
  await button('打卡').tap();
  await button('外勤打卡').tap();
  await opened('外勤打卡');
  demo.next(`POST ${PUSH}`, 'lost');
  await button(/外勤打卡$/).tap();
  await said('还不能确定是否已打卡');
  await page.unroute(DAY);
  await button(/外勤打卡$/).tap();
  await sees('上班打卡成功');
  expect(sent('/pre-userclock-push')).toHaveLength(1);
  expect(pushes()).toHaveLength(1);
});

test('a clock-in that hangs while the user leaves and comes back is sent once, and not as the clock-out', async () => {
  const { page, back, opened, routeOnce, button, doubleTap, sees, pushes } = await openClock();
  let goOn = () => {};
  const hanging = new Promise<void>(resolve => (goOn = resolve));
  await routeOnce(new RegExp(PUSH), route => hanging.then(() => route.continue()));
  await Promise.all([page.waitForRequest(new RegExp(PUSH)), button('上班打卡').tap()]);
  await back();
  await opened('工作台');
  await page.waitForTimeout(1000); // a tile takes one tap a second
  await button('打卡').tap();
  await sees('上班');
  await doubleTap(button('上班打卡'));
  goOn();
  await sees('上班打卡成功');
  await button('关闭').tap();
  await sees('08:20已打卡');
  await button('下班打卡').waitFor();
  expect(pushes()).toHaveLength(1);
});

test('who leaves before the clock-in is sent reads that it was not made', async () => {
  const { demo, page, back, opened, button, said, pushes } = await openClock();
  demo.next('POST /api/attendance/user/pre-userclock-push', 'hang');
  await Promise.all([page.waitForRequest(/pre-userclock-push/), button('上班打卡').tap()]);
  await back();
  await said('打卡未完成，请重新打卡');
  await opened('工作台');
  expect(pushes()).toEqual([]);
});

test.each([
  ['page', '(查看规则)', '考勤规则'],
  ['tab', '统计', '统计'],
])(
  '外勤打卡 does not open above a %s that the user has opened while the phone was locating',
  async (_, link, name) => {
    const { page, tap, button, opened, said, title } = await openClock({
      metres: 900,
      host: () => {
        const locate = navigator.geolocation.getCurrentPosition.bind(navigator.geolocation);
        navigator.geolocation.getCurrentPosition = (...args) =>
          void Promise.resolve((window as { indoors?: Promise<void> }).indoors).then(() => locate(...args));
      },
    });
    await button('外勤打卡').waitFor();
    await page.evaluate(() => {
      const indoors = new Promise<void>(done => Object.assign(window, { goOut: done }));
      Object.assign(window, { indoors });
    });
    await page.clock.setFixedTime(Date.now() + 300_000); // the position is old
    await button('外勤打卡').tap();
    await tap(link);
    await opened(name);
    await page.evaluate(() => (window as unknown as { goOut(): void }).goOut());
    await said('打卡未完成，请重新打卡');
    expect(await title()).toBe(name);
  },
);

test('the remark on a late start that was not sent is not offered for an early end', async () => {
  const { book, top, button, resume, sees } = await openClock({ time: '08:41' });
  await button('上班打卡').tap();
  await top().getByLabel('备注（选填）').fill('高架堵车');
  await button('关闭').tap();
  await button('上班打卡').tap();
  expect(await top().getByLabel('备注（选填）').inputValue()).toBe('高架堵车');
  await button('关闭').tap();

  book.setTime('17:00');
  await resume();
  await button('下班打卡').tap();
  await sees('早退打卡备注');
  expect(await top().getByLabel('备注（选填）').inputValue()).toBe('');
});

test.each([
  ['had loaded', false],
  ['had failed to load', true],
])('a sheet opened when the cards %s sends nothing after a clock-in at a machine', async (_, hasFailed) => {
  const { demo, page, press, clockInAtMachine, button, said, sees, pushes } = await openClock({
    time: '08:41',
  });
  if (hasFailed) {
    await page.route(DAY, route => route.abort());
    await page.reload();
    await page.getByRole('navigation').getByText('工作台').tap();
    await press('打卡');
    await sees('记录刷新失败');
    await page.unroute(DAY);
  }
  await button(/打卡$/).filter({ hasText: ':' }).tap();
  await button('迟到打卡').waitFor();
  clockInAtMachine(daysAgo(0, '08:43'));
  await page.clock.setFixedTime(Date.now() + 3_600_000);
  demo.next('GET /api/attendance/user/get-user-current-day-clock', 'drop');
  await button('迟到打卡').tap();
  await said('打卡未完成');
  await button('迟到打卡').tap();
  await said('打卡状态已更新');
  await sees('08:43已打卡');
  await button('下班打卡').waitFor();
  expect(pushes()).toEqual([]);
});

test.each([
  ['over midnight', 'evening', daysAgo(1, '19:50'), daysAgo(1, '23:50'), '00:10', '19:50', '23:00'],
  ['before lunch', 'afternoon', daysAgo(0, '08:00'), daysAgo(0, '11:40'), '11:50', '13:20', '15:00'],
])(
  'an early clock-out keeps its remark %s, and its forgotten sheet sends nothing in the %s',
  async (_, __, start, typed, opened, nextStart, tapped) => {
    const { page, top, clockInAtMachine, resume, button, said, sees, pushes } = await openClock({
      time: '17:00',
    });
    const setPhone = (time: string) => page.clock.setFixedTime(`${time}+08:00`);
    const remark = top().getByLabel('备注（选填）');
    clockInAtMachine(start);
    await setPhone(typed);
    await resume();
    await sees(`${start.slice(11, 16)}已打卡`);
    await button('下班打卡').tap();
    await remark.fill('去医院复查');
    await button('关闭').tap();
    await setPhone(daysAgo(0, opened));
    await button('下班打卡').tap();
    await expect.poll(() => remark.inputValue()).toBe('去医院复查');

    clockInAtMachine(daysAgo(0, nextStart));
    await setPhone(daysAgo(0, tapped));
    await button('早退打卡').tap();
    await said('打卡状态已更新');
    expect(pushes()).toEqual([]);
  },
);

test('who has the page open at midnight, and is late after it, can clock in', async () => {
  const { demo, page, resume, button, sees } = await openClock({ time: '00:05' });
  const setPhone = (time: string) => page.clock.setFixedTime(`${time}+08:00`);
  await setPhone(daysAgo(1, '23:58'));
  await Promise.all([page.waitForResponse(DAY), resume()]);
  await setPhone(daysAgo(0, '00:05'));
  const late = { recordType: 4, recordTypeText: '迟到' };
  demo.next('POST /api/attendance/user/pre-userclock-push', { status: 200, json: late });
  await button('上班打卡').tap();
  await button('迟到打卡').waitFor();
  await setPhone(daysAgo(0, '00:08'));
  await button('迟到打卡').tap();
  await sees('上班打卡成功');
});

test('the result stays, without a notice, until the cards could be renewed', async () => {
  const { page, button, sees, resume } = await openClock();
  await button('上班打卡').waitFor();
  await page.route(DAY, route => route.abort());
  await Promise.all([page.waitForEvent('requestfailed'), button('上班打卡').tap()]);
  await sees('上班打卡成功');
  await Promise.all([page.waitForEvent('requestfailed'), resume()]);
  expect(await page.getByText('请重试').count()).toBe(0);
  expect(await button('上班打卡').count()).toBe(0);
  await page.unroute(DAY);
  await resume();
  await button('下班打卡').waitFor();
});

test('clocking in needs neither the user’s record, nor today’s cards, nor the code of the map', async () => {
  const { page, back, title, button, sees, pushes } = await openClock({ byWifi: true });
  await back();
  await expect.poll(title).toBe('工作台');
  for (const lost of [/ex-user/, DAY, /TileMap/]) await page.route(lost, route => route.abort());
  await page.waitForTimeout(1000); // a tile takes one tap a second
  await button('打卡').tap();
  await sees('记录刷新失败，点击重试');
  await button('外勤打卡').tap();
  await sees('地图加载失败，点击重试');
  await button(/外勤打卡$/).tap();
  await sees('上班打卡成功');
  expect(pushes()).toHaveLength(1);
});

test('a position from an hour ago does not count', async () => {
  const { page, button, sees, pushes } = await openClock();
  await button('上班打卡').waitFor();
  await standAtGate(page, 5000);
  await page.clock.setFixedTime(Date.now() + 3_600_000);
  await button('上班打卡').tap();
  await sees('未进入指定考勤范围');
  expect(pushes()).toEqual([]);
});

test('a permission that is given later is noticed, and the photo that the rules ask for is sent', async () => {
  const { page, button, sees, resume, stampPhoto, pushes } = await openClock({
    metres: null,
    account: '13800000004',
  });
  await sees('vuda定位权限关闭');
  expect(await button('无法打卡').isDisabled()).toBe(true);
  await standAtGate(page);
  await resume();
  await stampPhoto(() => button('上班打卡').tap());
  await sees('上班打卡成功');
  expect(pushes()).toMatchObject([
    { exceptFlag: false, attendanceRecordPicOne: expect.stringMatching(/png$/) },
  ]);
});

test('by Wi-Fi in the native shell: a weak signal is not enough, and no position is needed', async () => {
  const { page, tap, button, sees, pushes } = await openClock({
    byWifi: true,
    host: () => {
      navigator.geolocation.getCurrentPosition = () => {}; // deep inside a hall
      const scans = async () => [
        { ssid: 'HaiRui-Workshop', bssid: '1C:FA:68:00:11:23', level: Number(sessionStorage.level ?? -80) },
      ];
      Object.assign(window, { vudaHost: { wifi: { connected: async () => null, scans } } });
    },
  });
  expect(await button('WiFi信号弱').isDisabled()).toBe(true);
  await tap('WiFi 信号弱');
  await sees('-70db');
  await page.evaluate(() => sessionStorage.setItem('level', '-60'));
  await button('重试').tap();
  await sees('已进入WIFI考勤范围: HaiRui-Workshop');
  await button('上班打卡').tap();
  await sees('上班打卡成功');
  expect(pushes()).toMatchObject([{ clockMethods: 1, attendanceRecordAddress: '1C:FA:68:00:11:23' }]);
});

test('by Wi-Fi in a browser: the page says that it can’t, and the field clock-in works', async () => {
  const { title, button, sees, pushes } = await openClock({ byWifi: true });
  await sees('浏览器无法读取 WiFi');
  await button('外勤打卡').tap();
  await expect.poll(title).toBe('外勤打卡');
  await button(/外勤打卡$/).tap();
  await sees('上班打卡成功');
  // This organisation hides the street.
  expect(pushes()).toMatchObject([{ clockType: 1, attendanceRecordAddress: '江苏省苏州市吴中区' }]);
});

test('a shift that was chosen is shown, although the answer was lost', async () => {
  const { demo, tap, said, back, sees } = await openClock({ account: '13800000008' });
  await tap('修改排班');
  demo.next('POST /api/attendance/set-usercurrentday-schedul', 'lost');
  await tap('中班');
  await said('网络连接错误');
  await back();
  await sees('上班 14:00');
});

test('a user without a shift chooses one and finds it in the schedule; one without a group is told so', async () => {
  const { tap, sees } = await openClock({ account: '13800000008' });
  await tap('修改排班');
  await tap('中班');
  await sees('上班 14:00');
  await tap('(查看规则)');
  await tap('查看我的排班表');
  await sees('休息时间 18:00-18:30');

  const other = await openClock({ account: '13800000006' });
  await other.sees('未设置打卡方式');
  expect(await other.button('未加入考勤组').isDisabled()).toBe(true);
});
