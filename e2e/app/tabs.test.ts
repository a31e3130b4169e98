import { expect, test } from 'vitest';
import { openApp } from '../support/phone';
import { signedInStore } from '../support/signedInStore';

const SEVERAL_ORGANISATIONS = '13800000004';

/** What another tab leaves in the store that all tabs share. */
const storeFromOtherTab = (store: Record<string, string>) => void Object.assign(localStorage, store);

// A tab that was asleep hears of the store only after it is shown.
test.each(['visibilitychange', 'storage'])('a tab follows one that has signed in: %s', async event => {
  const { demo, page, top } = await openApp({
    account: null,
    store: { is_agree_privacy: '1', key_is_guide: 'false' },
  });
  await top().getByPlaceholder('请输入密码').waitFor();
  await page.evaluate(storeFromOtherTab, await signedInStore(demo, '13800000001'));
  await page.evaluate(type => void document.dispatchEvent(new Event(type, { bubbles: true })), event);
  await top().getByRole('button', { name: '工作台' }).waitFor();
});

test('a tab that comes back in the organisation of another tab says so', async () => {
  const { demo, page, press, opened, top } = await openApp({
    account: SEVERAL_ORGANISATIONS,
    organisation: 0,
  });
  await opened('消息');
  await page.reload();
  await opened('消息');
  const banner = page.getByRole('alert');
  expect(await banner.count()).toBe(0);

  const other: Record<string, string> = await signedInStore(demo, SEVERAL_ORGANISATIONS, 1);
  await page.evaluate(storeFromOtherTab, other);
  await page.reload();
  await banner.getByRole('heading', { name: `当前组织：${other.key_company_ou_name}` }).waitFor();
  await press('切换组织', banner);
  await opened('切换组织');

  // Who must sign in again chooses the organisation then.
  await page.evaluate(storeFromOtherTab, await signedInStore(demo, SEVERAL_ORGANISATIONS));
  demo.expire(SEVERAL_ORGANISATIONS);
  await page.reload();
  await top().getByPlaceholder('请输入密码').waitFor();
  expect(await banner.count()).toBe(0);
});
