import { expect, test } from 'vitest';
import { CallFailed } from '#/core/http/CallFailed';
import { handleError } from '#/core/http/handleError';
import { toast } from '#/core/notices';
import { AccountManager } from './AccountManager';
import { holdSession } from './holdSession';

test.each([
  ['账号或组织已切换，刚才的内容没有保存', () => AccountManager.loginOut()],
  [
    '当前账号已在其他设备登录，刚才的内容没有保存',
    () => handleError(new CallFailed('refused', 409), 'Bearer token'),
  ],
])('when the session ends before the work is saved, the user reads: %s', (message, end) => {
  const checkSession = holdSession();
  end();
  toast('请输入密码'); // on the sign-in page
  expect(() => checkSession()).toThrow(expect.objectContaining({ body: { error: { message } } }));
});
