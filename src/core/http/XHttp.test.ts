import { afterAll, afterEach, beforeAll, beforeEach, expect, test, vi } from 'vitest';
import { busy, notice, notices } from '#/core/notices';
import { AccountManager } from '#/core/session/AccountManager';
import { SPUtils } from '#/core/session/SPUtils';
import { XEvent } from '#/core/XEvent';
import { integer, listOf, record, text } from '#/records/codec';
import { errorBody, type Fault } from '../../../demo/Api';
import { type Demo, startDemo } from '../../../demo/startDemo';
import { showError } from './handleError';
import { path } from './path';
import { decoded, XHttp } from './XHttp';

const Row = record('Row', { id: text, count: integer });
const PATH = '/api/rows';
const UNKNOWN_ERROR = '系统繁忙，请稍后重试';

let demo: Demo;
let stored: () => Response;
beforeAll(async () => {
  demo = await startDemo();
  demo.api.get(PATH, () => [{ id: 'a', count: 1 }], 'anonymous');
  demo.api.post(PATH, ({ body }) => body, 'anonymous');
  demo.api.delete(PATH, () => undefined, 'anonymous');
  const content = 'x'.repeat(300_000);
  const file = () => new Response(content, { headers: { 'content-length': '300000' } });
  demo.api.get('/api/file', file, 'anonymous');
  for (const address of ['/api/stored', '/api/stored/:name'])
    demo.api.get(address, () => stored(), 'anonymous');
  SPUtils.setEnvironment('custom');
  SPUtils.setCustomBrand('demo', demo.url, demo.webUrl);
});
afterAll(() => demo.close());

const tokens = (access_token: string) => ({ access_token, token_type: 'Bearer', refresh_token: null });
let endings = 0;
XEvent.on('sessionEnded', () => endings++);
beforeEach(() => {
  endings = 0;
  demo.requests.length = 0;
  notices.set({ notice: undefined });
  vi.spyOn(console, 'error').mockImplementation(() => {});
  AccountManager.signIn(tokens('host'));
  SPUtils.setTenantToken('Bearer tenant');
});
afterEach(() => {
  vi.useRealTimers();
  vi.restoreAllMocks();
});

const settle = () => new Promise(resolve => setTimeout(resolve, 5));
const rows = () => XHttp.get(PATH, { as: listOf(Row) });
/** Loads the rows and shows a failure, as a page does. */
const ask = () => rows().catch(showError);

test.each<[name: string, Fault, notice: string, isLogin: boolean]>([
  ['a refusal', { status: 400, json: errorBody('库存不足') }, '库存不足', true],
  [
    'a refusal that does not say it is JSON',
    { status: 400, text: JSON.stringify(errorBody('库存不足')) },
    '库存不足',
    true,
  ],
  ['a refusal without a reason', { status: 403, json: errorBody('') }, UNKNOWN_ERROR, true],
  [
    'a refused password',
    { status: 400, json: { error: 'x', error_description: '密码错误' } },
    '密码错误',
    true,
  ],
  ['a refusal of another form', { status: 400, json: { error: 'x' } }, UNKNOWN_ERROR, true],
  ['a refusal without a body', { status: 500 }, '连接超时，请重试', true],
  ['the page of a gateway', { status: 502, text: '<html>' }, UNKNOWN_ERROR, true],
  ['a token that has run out', { status: 401, json: {} }, '请重新登录', false],
  ['the same without a body', { status: 401 }, '请重新登录', false],
  ['a sign-in on another phone', { status: 409, json: {} }, '当前账号已在其他设备登录', false],
  ['a file that is too large', { status: 413 }, '文件或内容过大，服务器未接收', true],
  ['a lost connection', 'drop', '网络连接错误，请重试', true],
  ['the sign-in page of a Wi-Fi', { status: 200, text: '<html>' }, UNKNOWN_ERROR, true],
  ['an empty answer in place of a list', { status: 200 }, UNKNOWN_ERROR, true],
  ['null in place of a list', { status: 200, json: null }, UNKNOWN_ERROR, true],
  ['a record with a wrong type', { status: 200, json: [{ id: 5 }] }, UNKNOWN_ERROR, true],
])('%s', async (_, fault, text, isLogin) => {
  demo.next(`GET ${PATH}`, fault);
  await ask();
  await settle();
  expect(notices.state.notice).toMatchObject({ kind: 'error', text });
  expect(AccountManager.state.isLogin).toBe(isLogin);
  expect(endings).toBe(isLogin ? 0 : 1);
  expect(Boolean(SPUtils.getHostToken() || SPUtils.getTenantToken())).toBe(isLogin);
  expect(demo.requests).toHaveLength(1);
});

test.each<[name: string, Fault, notice: string]>([
  [
    'a count of errors',
    { status: 200, json: { errorCount: 1, errorMessages: ['单据已被审核'] } },
    '单据已被审核',
  ],
  ['a code', { status: 200, json: { code: 1, errorMessages: [null, '库存不足'] } }, '库存不足'],
  ['errors without a reason', { status: 200, json: { errorCount: 2 } }, UNKNOWN_ERROR],
  ['the page of a gateway', { status: 200, text: '\n<!DOCTYPE html><p>系统维护中' }, UNKNOWN_ERROR],
  [
    'a page that begins with a comment',
    { status: 200, text: '<!-- --><p>', type: 'text/plain' },
    UNKNOWN_ERROR,
  ],
  ['a page that begins with words', { status: 200, text: '系统维护中<br>' }, UNKNOWN_ERROR],
])('%s makes a failure of what looks like a success', async (_, fault, text) => {
  demo.next(`POST ${PATH}`, fault);
  await expect(XHttp.postJson(PATH, {}).catch(showError)).resolves.toBeUndefined();
  expect(notices.state.notice).toMatchObject({ kind: 'error', text });
});

test.each([{ errorCount: 0, errorMessages: [] }, { code: 0, errorMessages: [] }, { code: '1' }])(
  '%j is a success',
  async answer => {
    expect(await XHttp.postJson(PATH, answer)).toEqual(answer);
  },
);

test('JSON is read whatever its header says, and may hold HTML', async () => {
  demo.next(`GET ${PATH}`, { status: 200, text: '[{"id":"<p>"}]', type: 'text/html' });
  expect(await rows()).toEqual([{ id: '<p>', count: null }]);
});

test('a caller can read the code itself, and have decimals as text', async () => {
  const text = '{"code":1,"errorMessages":["a \\" 1.0"],"pay":[22.00,-0.50,22,"1.50"]}';
  demo.next(`GET ${PATH}`, { status: 200, text, type: 'application/json' });
  expect(await XHttp.get(PATH, { readsCode: true, decimalsAsText: true })).toEqual({
    code: 1,
    errorMessages: ['a " 1.0'],
    pay: ['22.0', '-0.5', 22, '1.50'],
  });
});

test('a redirect of the own server is not followed', async () => {
  const stranger = await startDemo();
  stranger.api.get(PATH, () => [], 'anonymous');
  demo.next(`GET ${PATH}`, { status: 302, location: `${stranger.url}api/rows` });
  await expect(XHttp.get(PATH)).rejects.toMatchObject({ kind: 'foreign' });
  stranger.close();
  expect(stranger.requests).toEqual([]);
});

test.each<[Fault, number, sentKB?: number]>([
  ['hang', 45_000],
  ['hang', 145_000, 1000],
  ['stall', 30_000],
])('a silent server (%s) is given up after %s ms, and not asked again', async (fault, patience, sentKB) => {
  vi.useFakeTimers({ toFake: ['setTimeout', 'clearTimeout'] });
  demo.next(`${sentKB ? 'POST' : 'GET'} ${PATH}`, fault);
  const sent = vi.spyOn(globalThis, 'fetch');
  const asked = sentKB ? XHttp.postJson(PATH, 'x'.repeat(sentKB * 1000 - 2)).catch(showError) : ask();
  // Wait until the server has the request, and for 'stall' until its answer has begun. Then move the clock.
  while (!demo.requests.length) await new Promise(resolve => setImmediate(resolve));
  if (fault === 'stall') await sent.mock.results[0]!.value;
  await vi.advanceTimersByTimeAsync(patience - 1);
  expect(notices.state.notice).toBeUndefined();
  await vi.advanceTimersByTimeAsync(1);
  await asked;
  await vi.advanceTimersByTimeAsync(1);
  expect(notices.state.notice?.text).toBe('连接超时，请重试');
  expect(demo.requests).toHaveLength(1);
});

const told = () => notices.state.notice?.text;

test('the end of the session is told also after a change', async () => {
  notice.success('新增成功');
  demo.next(`GET ${PATH}`, { status: 401, json: {} });
  await ask();
  await settle();
  expect([told(), endings]).toEqual(['请重新登录', 1]);
});

test('a user who has left the organisation keeps the session until the home page has told him', async () => {
  const left = vi.fn();
  XEvent.on('isOrganization', left);
  // The account's token is sent to enter another organisation. Its refusal says nothing about this one.
  demo.next(`GET ${PATH}`, { status: 451, json: {} });
  await expect(XHttp.get(PATH, { scope: 'host' })).rejects.toMatchObject({ status: 451 });
  await settle();
  expect(left).not.toHaveBeenCalled();
  demo.next(`GET ${PATH}`, { status: 451, json: {} });
  await expect(rows()).rejects.toMatchObject({ status: 451, isAnnounced: false });
  await settle();
  expect(left).toHaveBeenCalledOnce();
  expect(AccountManager.state.isLogin).toBe(true);
});

test('a request that its page gives up ends silently', async () => {
  demo.next(`GET ${PATH}`, 'hang');
  const page = new AbortController();
  const asked = XHttp.get(PATH, { signal: page.signal });
  // Otherwise newer versions of Node.js would not send it, and the next test would hang.
  await expect.poll(() => demo.requests).toHaveLength(1);
  page.abort();
  await expect(asked).rejects.toMatchObject({ kind: 'cancelled' });
  await expect(XHttp.get(PATH, { signal: page.signal })).rejects.toMatchObject({ kind: 'cancelled' });
  await settle();
  expect(notices.state.notice).toBeUndefined();
});

test('several refusals of one token end the session once', async () => {
  demo.next(`GET ${PATH}`, { status: 401, json: {} });
  demo.next(`GET ${PATH}`, { status: 409, json: {}, after: 20 });
  await Promise.all([ask(), ask()]);
  await settle();
  expect(endings).toBe(1);
  expect(notices.state.notice?.text).toBe('请重新登录');
});

test('the waiting indicator ends with the session', async () => {
  void busy(new Promise(() => {}));
  demo.next(`GET ${PATH}`, { status: 401, json: {} });
  await ask();
  await settle();
  expect(notices.state.waiting).toEqual([]);
});

test('a late refusal of a former token ends nothing', async () => {
  for (const takeOver of [
    () => AccountManager.renewHostToken(tokens('renewed')),
    () => AccountManager.signIn(tokens('next user')),
  ]) {
    demo.next(`GET ${PATH}`, { status: 401, json: {}, after: 20 });
    const asked = XHttp.get(PATH, { scope: 'host' }).catch(() => {});
    takeOver();
    await asked;
    await settle();
    expect(AccountManager.state.isLogin).toBe(true);
    expect(notices.state.notice).toBeUndefined();
  }
  expect(endings).toBe(0);
});

test('an answer for the former user is dropped', async () => {
  demo.next(`GET ${PATH}`, { status: 200, json: [{ id: 'secret', count: 1 }], after: 20 });
  const asked = rows();
  AccountManager.loginOut();
  await expect(asked).rejects.toMatchObject({ kind: 'cancelled' });
});

test('tokens and what identifies the phone go to the chosen server only', async () => {
  const stranger = await startDemo();
  stranger.api.get(PATH, () => [], 'anonymous');
  SPUtils.setBusinessToken('Bearer business');
  for (const scope of ['tenant', 'host', 'business', { token: 'Bearer kept' }] as const)
    await XHttp.get(PATH, { scope });
  await XHttp.get(`${stranger.url}api/rows`, { addActionHeader: true });
  stranger.close();

  expect(demo.requests.map(({ headers }) => headers.authorization)).toEqual([
    'Bearer tenant',
    'Bearer host',
    'Bearer business',
    'Bearer kept',
  ]);
  const own = ['authorization', 'clientname', 'deviceid', 'devicename', 'devicetype', 'action'];
  expect(own.filter(name => name in demo.requests[0]!.headers)).toEqual(own.slice(0, 3));
  expect(own.filter(name => name in stranger.requests[0]!.headers)).toEqual([]);
});

test('bodies are sent as the server wants them', async () => {
  const form = await XHttp.postUrlencoded(PATH, { name: '王 & 明' }, { addActionHeader: true });
  expect(form).toEqual({ name: '王 & 明' });
  expect(demo.requests[0]!.headers).toMatchObject({ action: 'login', devicename: 'Browser' });
  expect(await XHttp.postJson(PATH, [{ a: 1 }], { params: { page: 2, none: null } })).toEqual([{ a: 1 }]);
  expect(demo.requests[1]).toMatchObject({
    query: { page: '2' },
    headers: { 'content-type': 'application/json' },
  });
  expect(await XHttp.delete(PATH)).toBeUndefined();
  expect(demo.requests[2]!.body).toBeNull();

  const picture = new File(['x'], `${'长'.repeat(60)}.jpg`, { type: 'image/jpeg' });
  const sheet = new File(['x'], 'a/b\\表.xlsx', { type: 'application/vnd.ms-excel' });
  await XHttp.upload(PATH, { picType: '1', imageContent: picture, file: sheet });
  expect(demo.requests[3]!.body).toMatchObject({
    picType: '1',
    imageContent: { name: `${'长'.repeat(46)}.jpg`, type: 'image/jpg' },
    file: { name: '表.xlsx', type: 'application/vnd.ms-excel' },
  });
});

test('a download says how far it is', async () => {
  const parts: number[] = [];
  const file = await XHttp.downloadFile('/api/file', {
    onProgress: ({ done, total }) => parts.push(done / total!),
  });
  expect(file.size).toBe(300_000);
  expect(parts.at(-1)).toBe(1);
  expect(parts).toEqual(parts.toSorted((a, b) => a - b));
});

const page = '\n<!DOCTYPE html><p>请登录 Wi-Fi';
const html = { 'content-type': 'text/html; charset=utf-8' };
test.each<[name: string, content: string, headers: Record<string, string>, isForeign: boolean]>([
  ['报告.pdf', page, html, true],
  ['报告', page, html, true],
  ['报告.html', page, html, false],
  ['报告', page, { ...html, 'content-disposition': 'attachment' }, false],
  ['报告.xls', page, { 'content-type': 'application/vnd.ms-excel' }, false], // a table that was exported as HTML
  ['报告.pdf', '%PDF-1.4', html, false],
])('a download of %s that brings %j with %j is a failure: %s', async (name, content, headers, isForeign) => {
  stored = () => new Response(content, { headers });
  // The name can stand in the address, in the query, or only on the screen.
  for (const download of [
    () => XHttp.downloadFile(path`/api/stored/${name}`),
    () => XHttp.downloadFile('/api/stored', { params: { name, type: 1 } }),
    () => XHttp.downloadFile('/api/stored', { name }),
  ])
    if (isForeign) await expect(download()).rejects.toMatchObject({ kind: 'foreign' });
    else expect(await (await download()).text()).toBe(content);
});

test.each([
  [{ a: 1 }, { a: 1 }],
  [[], []],
  [5, 5],
  [true, true],
  [1.5, null],
  ['{"a":1}', { a: 1 }],
  ['7', null],
  ['abc', null],
  [undefined, null],
])('%j counts as %j', (content, value) => {
  expect(decoded(content)).toEqual(value);
});
