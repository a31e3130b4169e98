import { useRef } from 'react';
import { isClearRefusal, isUnknown } from '#/core/http/CallFailed';
import { notice } from '#/core/notices';
import type { Page } from '#/stack';
import { AccountScreen } from './AccountScreen';
import { CodeField, PasswordField, PhoneField } from './form/AccountFields';
import { AccountForm } from './form/AccountForm';
import { useAccountForm } from './form/useAccountForm';
import { land } from './land';
import { rememberNewAccount } from './remembered';
import { createAccount } from './requests';
import type { Entries } from './rules/checks';
import { findLanding, signInByPassword } from './session';

const RegisterPage: Page = () => {
  const form = useAccountForm();
  /** The number that is already registered. If the sign-in after it fails, the next try skips the registration. */
  const registered = useRef('');
  /** A number that was sent without an answer. If it was registered then, the server refuses the next try. */
  const unanswered = useRef('');

  async function register({ account, password, code }: Entries, signal: AbortSignal) {
    let refused: unknown;
    if (registered.current !== account) {
      try {
        await createAccount(account, password, code);
        registered.current = account;
        notice.success('注册成功');
      } catch (error) {
        if (isUnknown(error)) unanswered.current = account;
        if (!isClearRefusal(error) || unanswered.current !== account) throw error;
        refused = error;
      }
    }
    await signInByPassword(account, password, signal).catch(error => {
      throw refused ?? error;
    });
    rememberNewAccount(account);
    const landing = await findLanding(signal);
    notice.success('登录成功');
    await land(landing);
  }

  return (
    <AccountScreen title="欢迎注册vuda" hint="请完善好个人信息">
      <AccountForm form={form} action="注册" onSubmit={() => form.submit('register', '提交中', register)}>
        <PhoneField form={form} />
        <PasswordField form={form} isNew hint="请输入8-20位数字和英文密码" />
        <CodeField form={form} purpose="register" />
      </AccountForm>
    </AccountScreen>
  );
};
export default RegisterPage;
