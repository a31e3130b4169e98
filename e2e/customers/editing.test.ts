import { expect, test } from 'vitest';
import { type App, openApp } from '../support/phone';

type Json = Record<string, unknown>;

/** Sends the app's last such request once more, maybe with other values. */
async function sendAgain({ demo }: App, method: 'GET' | 'PUT', path: RegExp, changes?: Json): Promise<Json> {
  const last = demo.requests.findLast(one => one.method === method && path.test(one.path))!;
  const { authorization = '', deviceid = '' } = last.headers;
  const reply = await fetch(`${demo.url}${last.path.slice(1)}?${new URLSearchParams(last.query)}`, {
    method,
    headers: { authorization, deviceid, 'content-type': 'application/json' },
    body: changes && JSON.stringify({ ...(last.body as Json), ...changes }),
  });
  if (!reply.ok) throw new Error(await reply.text());
  return method === 'GET' ? ((await reply.json()) as Json) : {};
}

test.each([
  ['客户', '我管理的客户', '杭州联创', 'remark', /^\/api\/customermanage\/(update\/)?customer-1$/],
  ['联系人', '联系人', '冯雅琴', 'remarks', /^\/api\/contactperson\/(update|get-info)/],
  ['收货地址', '客户收货地址', /1号仓库/, 'remarks', /^\/api\/receiveAddress\/address-/],
  ['跟进记录', '跟进记录', /^客户确认了图纸/, 'content', /^\/api\/followuplog\/(edit|detail)/],
  ['拜访记录', '拜访记录', /^样品试装合格/, 'visitContent', /^\/api\/visitrecord\/(update|detail)/],
])('%s: an edit without a change keeps all values, also those of a colleague', async (...kind) => {
  const [name, list, row, remark, path] = kind;
  const app = await openApp();
  const { tap, press, opened } = app;
  const record = async () => {
    const { lastModifierId, lastModifierUserName, lastModifierName, lastModificationTime, ...values } =
      await sendAgain(app, 'GET', path);
    return values;
  };
  async function edit(meanwhile?: () => Promise<unknown>) {
    if (name === '客户') await press('更多');
    await press('编辑');
    await opened(`编辑${name}`);
    await app.button('提交').waitFor();
    await meanwhile?.();
    const updates = () => app.sent(path).filter(({ method }) => method === 'PUT').length;
    const before = updates();
    await press('提交');
    await expect.poll(updates).toBe(before + 1);
    await opened(`${name}详情`);
  }

  await app.openTile('客户管理');
  await tap(/^菜单$/);
  await press(list);
  await opened(list);
  await tap(row);
  await opened(`${name}详情`);
  await app.button(name === '客户' ? '更多' : '编辑').waitFor();
  const saved = await record();
  await edit();
  expect(await record()).toMatchObject(saved);

  // The page still shows the record from before.
  await sendAgain(app, 'PUT', path, { [remark]: '同事改过' });
  await edit();
  expect(await record()).toMatchObject({ ...saved, [remark]: '同事改过' });

  // The form itself is older than this change.
  await edit(() => sendAgain(app, 'PUT', path, { [remark]: '同事又改过' }));
  expect(await record()).toMatchObject({ ...saved, [remark]: '同事又改过' });
});

test('收货地址: a corrected street keeps its city, although a colleague has changed the city meanwhile', async () => {
  const app = await openApp();
  const { tap, press, opened } = app;
  const path = /^\/api\/receiveAddress\/address-/;
  await app.openTile('客户管理');
  await tap('客户收货地址');
  await tap(/1号仓库/);
  await press('编辑');
  await press('提交');
  await opened('收货地址详情');
  const { province, city, area } = await sendAgain(app, 'GET', path);
  await press('编辑');
  await app.top().getByLabel('详细地址', { exact: true }).fill('创业路9号');
  const shanghai = { province: '310000', city: '310100', area: '310115', detailAddress: '世纪大道100号' };
  await sendAgain(app, 'PUT', path, { ...shanghai, remarks: '同事改过' });
  await press('提交');
  const saved = { province, city, area, detailAddress: '创业路9号', remarks: '同事改过' };
  await expect.poll(() => sendAgain(app, 'GET', path)).toMatchObject(saved);
});
