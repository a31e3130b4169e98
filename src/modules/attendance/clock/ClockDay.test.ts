import { afterEach, expect, test, vi } from 'vitest';
import { CallFailed } from '#/core/http/CallFailed';
import { serverMessage } from '#/core/http/handleError';
import { AccountManager } from '#/core/session/AccountManager';
import type { UserClockPushRequestModel } from '#/modules/attendance/records/clockPush';
import { ShiftRecordResponseModel } from '#/modules/attendance/records/shifts';
import { UserInfoResponseModel } from '#/records/userInfo';
import { openLayers } from '#/stack';
import { type ClockDay, clockDayOf } from './ClockDay';

const server = vi.hoisted(() => ({ push: vi.fn(), day: vi.fn() }));
vi.mock('#/modules/attendance/requests', () => ({
  pushClock: server.push,
  loadShiftRecord: server.day,
  loadClockConfig: async () => ({ groupInfo: { id: 'group', lastModifyTime: '2026-05-01T09:00:00' } }),
  preCheckClock: async () => ({ clockTime: '2026-05-06T17:30:20' }),
}));
vi.mock('#/core/session/device', () => ({ platformUDID: () => 'phone' }));

const lost = Object.assign(new CallFailed('network'), { isAnnounced: true });
const refused = (status: number) => new CallFailed('refused', status, { error: { message: '考勤正在结算' } });

interface Case {
  /** What the first push answers. Later ones succeed. */
  answer: CallFailed | { successful: boolean };
  isStored: boolean;
  /** The reads of the day that fail, counted from 0. */
  failingReads?: number[];
}

const tokens = { access_token: 'token', token_type: 'Bearer', refresh_token: null };
const userOf = (tenantId: string) => UserInfoResponseModel.fromJson({ userDto: { id: 'worker', tenantId } });

/** Opens the page. Answers what closes it again. */
async function show(day: ClockDay) {
  const leave = day.show();
  await day.until(({ isLoading }) => !isLoading);
  return leave;
}

/** Answers what the worker is told. */
const tapOn = (day: ClockDay) =>
  day.send({ clockType: 0 } as UserClockPushRequestModel).then(
    ({ name }) => `${name}成功`,
    error => serverMessage(error.body),
  );

/** The worker has clocked in this morning, and now clocks out. */
async function openDay({ answer, isStored, failingReads = [] }: Case) {
  const clockState = [{ isWorkCard: true, isClock: true, clockDTime: '2026-05-06T08:20:00' }];
  const store = () =>
    clockState.push({ isWorkCard: false, isClock: true, clockDTime: '2026-05-06T17:30:00' });
  let reads = 0;
  server.day.mockImplementation(async () => {
    if (failingReads.includes(reads++)) throw lost;
    return ShiftRecordResponseModel.fromJson({ clockState, currentClock: { displayName: '下班打卡' } });
  });
  server.push.mockReset().mockImplementation(async () => {
    const isFirst = server.push.mock.calls.length === 1;
    if (isStored || !isFirst) store();
    if (isFirst && answer instanceof CallFailed) throw answer;
    return isFirst ? answer : { successful: true };
  });
  AccountManager.signIn(tokens);
  const day = clockDayOf(userOf('here'));
  const leave = await show(day);
  await day.preCheck(new AbortController().signal);
  return { day, leave, tap: () => tapOn(day), store };
}

afterEach(() => {
  vi.useRealTimers();
  for (const dialog of openLayers()) dialog.close();
});

const FOUND = { title: '上次下班打卡已成功', question: expect.stringContaining('17:30:00') };
const dialogs = () => openLayers().map(({ args }) => args);

const DONE = '下班打卡成功';
const FAILED = '打卡失败，请重试';
const UNKNOWN = '还不能确定是否已打卡，网络恢复后再点一次可查看结果';

test.each<[string, Case, told: string[], pushes: number]>([
  ['stored, answer lost', { answer: lost, isStored: true }, [DONE, DONE], 1],
  ['stored, status 500', { answer: refused(500), isStored: true }, [DONE], 1],
  ['stored, but a gateway answered', { answer: new CallFailed('foreign', 200), isStored: true }, [DONE], 1],
  ['stored, but called unsuccessful', { answer: { successful: false }, isStored: true }, [DONE], 1],
  ['unsuccessful', { answer: { successful: false }, isStored: false }, [FAILED, DONE], 2],
  ['never arrived', { answer: lost, isStored: false }, [FAILED, DONE], 2],
  ['refused', { answer: refused(403), isStored: false, failingReads: [1] }, ['考勤正在结算', DONE], 2],
  [
    'stored, line stays away',
    { answer: lost, isStored: true, failingReads: [1, 2] },
    [UNKNOWN, UNKNOWN, DONE],
    1,
  ],
  [
    'never arrived, line stays away',
    { answer: lost, isStored: false, failingReads: [1] },
    [UNKNOWN, '刚才的打卡没有成功，请重新打卡', DONE],
    2,
  ],
  ['stored, cards never loaded', { answer: lost, isStored: true, failingReads: [0] }, [DONE], 1],
  ['never arrived, cards never loaded', { answer: lost, isStored: false, failingReads: [0] }, [FAILED], 1],
])('%s', async (_, given, told, pushes) => {
  const { tap } = await openDay(given);
  for (const text of told) expect(await tap()).toBe(text);
  expect(server.push).toHaveBeenCalledTimes(pushes);
});

test('a clock-in that a slow server stores after the day was read is not sent again', async () => {
  const { tap, store } = await openDay({ answer: lost, isStored: false });
  await tap();
  store();
  expect(await tap()).toBe(DONE);
  expect(server.push).toHaveBeenCalledOnce();
});

test('any read of the day that shows the new card brings the result', async () => {
  const { day, tap } = await openDay({ answer: lost, isStored: true, failingReads: [1] });
  await tap();
  await day.resume({ keepsResult: false });
  expect(day.shown.state.result).toMatchObject({ name: '下班打卡', time: '17:30:00' });
});

test('a page above keeps the result, but not into the evening', async () => {
  vi.useFakeTimers({ toFake: ['Date'] });
  const { day, tap } = await openDay({ answer: { successful: true }, isStored: true });
  await tap();
  await day.resume({ keepsResult: true });
  expect(day.shown.state.result).toBeDefined();
  twoHoursLater();
  await day.resume({ keepsResult: true });
  expect(day.shown.state.result).toBeUndefined();
});

test('who unlocks the phone without a line sees no result from hours ago, and no cards of yesterday', async () => {
  vi.useFakeTimers({ toFake: ['Date'] });
  const { day, tap } = await openDay({
    answer: { successful: true },
    isStored: true,
    failingReads: [2, 3, 4, 5],
  });
  await tap();
  await day.until(({ isLoading }) => !isLoading);
  twoHoursLater();
  void day.resume({ keepsResult: false });
  expect(day.shown.state.result).toBeUndefined();
  vi.setSystemTime(Date.now() + 24 * 3_600_000);
  void day.resume({ keepsResult: false });
  expect(day.state.value).toMatchObject({ config: {}, record: undefined });
});

test('who leaves before the cards show the clock-in finds its result again, and does not send a second one', async () => {
  const { day, leave, tap } = await openDay({
    answer: { successful: true },
    isStored: true,
    failingReads: [1, 2],
  });
  await tap();
  leave();
  await show(day);
  expect(await day.findEarlier()).toMatchObject({ name: '下班打卡' });
});

test.each([
  ['comes', { successful: true, clockTime: '2026-05-06T17:30:00' }],
  ['is lost', lost],
])(
  'a phone that was locked right after the tap wakes up in the evening, and the answer %s',
  async (_, answer) => {
    vi.useFakeTimers({ toFake: ['Date'] });
    const { day, tap, store } = await openDay({ answer: lost, isStored: false });
    let wakeUp = () => {};
    server.push.mockImplementation(async () => {
      store();
      await new Promise<void>(done => (wakeUp = done));
      if (answer instanceof CallFailed) throw answer;
      return answer;
    });
    const first = tap();
    await vi.waitFor(() => expect(server.push).toHaveBeenCalled());
    twoHoursLater();
    wakeUp();
    expect(await first).toBe(DONE);
    expect(day.shown.state.result).toBeUndefined(); // it would hide the button
    expect(dialogs()).toMatchObject([FOUND]);
  },
);

test('a result that comes after the page has closed does not wait for hours', async () => {
  vi.useFakeTimers({ toFake: ['Date'] });
  const { day, leave, tap } = await openDay({ answer: { successful: true }, isStored: true });
  const first = tap();
  leave();
  await first;
  twoHoursLater();
  await show(day);
  expect(day.shown.state.result).toBeUndefined();
});

test('the result goes only when the day has been read again', async () => {
  const { day, tap } = await openDay({
    answer: { successful: true },
    isStored: true,
    failingReads: [1, 2, 3],
  });
  await tap();
  await day.resume({ keepsResult: false });
  await day.closeResult();
  expect(day.shown.state.result).toBeDefined();
  await day.resume({ keepsResult: false });
  expect(day.shown.state.result).toBeUndefined();
});

test('a tap on the page that is opened next waits for the clock-in of the last one', async () => {
  const { leave, tap, store } = await openDay({ answer: lost, isStored: false });
  let breakLine = (_: CallFailed) => {};
  server.push.mockImplementation(() => new Promise((_, fail) => (breakLine = fail)));
  const first = tap();
  await vi.waitFor(() => expect(server.push).toHaveBeenCalled());
  leave();
  const next = clockDayOf(userOf('here'));
  await show(next);
  const second = tapOn(next);
  store();
  breakLine(lost);
  // The page loads the day at the same moment.
  void next.load();
  expect(await Promise.all([first, second])).toEqual([DONE, DONE]);
  expect(next.shown.state.result).toMatchObject({ name: '下班打卡' });
  expect(server.push).toHaveBeenCalledOnce();
});

test('the page that is opened next shows a clock-in as soon as its cards do, once, and can send the next', async () => {
  const { leave, tap, store } = await openDay({ answer: lost, isStored: false });
  let answer = (_: object) => {};
  server.push.mockImplementation(() => new Promise(done => (answer = done)));
  const first = tap();
  leave();
  await vi.waitFor(() => expect(server.push).toHaveBeenCalled());
  store();
  const next = clockDayOf(userOf('here'));
  await show(next);
  expect(next.shown.state.result).toMatchObject({ name: '下班打卡', time: '17:30:00' });
  await next.closeResult();
  // The first answer is still on the way.
  server.push.mockResolvedValue({ successful: true });
  expect(await tapOn(next)).toBe(DONE);
  expect(server.push).toHaveBeenCalledTimes(2);
  await next.closeResult();
  answer({ successful: true });
  expect(await first).toBe(DONE);
  expect(next.shown.state.result).toBeUndefined();
});

const lookIntoAnother = () =>
  AccountManager.enter({ companyOUId: 'there', tenantName: null }, tokens, userOf('there'));
test('a clock-in that is still to be sent does not go into the next organisation', async () => {
  const { tap } = await openDay({ answer: { successful: true }, isStored: true });
  lookIntoAnother();
  expect(await tap()).toContain('已切换');
  expect(server.push).not.toHaveBeenCalled();
});

const twoHoursLater = () => vi.setSystemTime(Date.now() + 2 * 3_600_000);

test.each<[string, isKept: boolean, tenantId: string, meanwhile: () => void]>([
  ['the same organisation', true, 'here', () => {}],
  ['the same one after a look into another', true, 'here', lookIntoAnother],
  ['another organisation', false, 'there', () => {}],
  ['the next user', false, 'here', () => AccountManager.loginOut()],
  ['the next clock-in, two hours later', false, 'here', twoHoursLater],
])('after a lost answer, for %s: the clock-in is kept = %s', async (_, isKept, tenantId, meanwhile) => {
  vi.useFakeTimers({ toFake: ['Date'] });
  const { leave, tap } = await openDay({ answer: lost, isStored: true, failingReads: [1, 2, 3] });
  expect(await tap()).toBe(UNKNOWN);
  leave();
  meanwhile();
  const next = clockDayOf(userOf(tenantId));
  await show(next);
  expect(await tapOn(next)).toBe(isKept ? UNKNOWN : '打卡成功');
});

test.each([
  ['the day can be read, and the tap only brings the result', [1], 0, 1],
  ['the same after a tap that found no line', [1, 2], 1, 1],
  ['the day can not be read, and the tap is a new clock-in', [1, 2, 3], 0, 2],
])(
  'on a page that stays open, two hours after a lost answer: %s',
  async (_, failingReads, unsent, pushes) => {
    vi.useFakeTimers({ toFake: ['Date'] });
    const { day, tap } = await openDay({ answer: lost, isStored: true, failingReads });
    expect(await tap()).toBe(UNKNOWN);
    twoHoursLater();
    // Every tap begins with this. Without a line nothing follows.
    for (let taps = 0; taps < unsent; taps++) await day.findEarlier();
    await tap();
    expect(server.push).toHaveBeenCalledTimes(pushes);
    expect(dialogs()).toMatchObject(pushes === 1 ? [FOUND] : []);
  },
);

test('two open pages share the day, and a result that the user has seen ends with them', async () => {
  const { day, leave, tap } = await openDay({ answer: { successful: true }, isStored: true });
  await tap();
  expect(clockDayOf(userOf('here'))).toBe(day);
  const leaveSecond = await show(day);
  leaveSecond();
  expect(day.shown.state.result).toBeDefined();
  leave();
  await vi.waitFor(() => expect(day.shown.state.result).toBeUndefined());
});
