import { useRef } from 'react';
import { isClearRefusal, isUnknown, refusal } from '#/core/http/CallFailed';
import { notice } from '#/core/notices';
import { XEvent } from '#/core/XEvent';
import { rereadIfUnknown } from '#/kit/actions/sendChange';
import { type Page, usePage } from '#/stack';
import { AccountScreen } from './AccountScreen';
import { CodeField, PasswordField, PhoneField } from './form/AccountFields';
import { AccountForm } from './form/AccountForm';
import { useAccountForm } from './form/useAccountForm';
import { rememberNewPassword } from './remembered';
import { checkResetCode, resetPassword } from './requests';
import type { Entries } from './rules/checks';

const ForgetPassPage: Page = () => {
  const form = useAccountForm();
  const { close } = usePage();
  /** The server accepts a code only once. If saving the password fails, the next try starts from here. */
  const checked = useRef<{ account: string; code: string; userId: string; resetToken: string }>(undefined);
  /** A password that was sent without an answer. If it was saved, the server refuses to save it again. */
  const unanswered = useRef('');

  async function reset({ account, password, code }: Entries) {
    if (checked.current?.account !== account || checked.current.code !== code) {
      const permit = await checkResetCode({ phoneNumber: account, verificationCode: code });
      checked.current = { account, code, ...permit };
      notice.success('验证成功');
    }
    const { userId, resetToken } = checked.current;
    await rereadIfUnknown(resetPassword({ userId, resetToken, password })).catch(error => {
      if (isUnknown(error)) unanswered.current = password;
      else if (isClearRefusal(error) && unanswered.current === password)
        throw refusal('密码可能已重置，请用新密码登录');
      throw error;
    });
    rememberNewPassword(account, password);
    XEvent.post('saveNewPassword', { account, password });
    close();
  }

  return (
    <AccountScreen title="重置密码">
      <AccountForm
        form={form}
        action="重置密码"
        onSubmit={() => form.submit('resetPassword', '提交中', reset)}
      >
        <PhoneField form={form} />
        <CodeField form={form} purpose="resetPassword" />
        <PasswordField form={form} isNew hint="请输入新密码" />
      </AccountForm>
    </AccountScreen>
  );
};
export default ForgetPassPage;
