import { notice } from '#/core/notices';
import { XEvent } from '#/core/XEvent';
import { XHttp } from '#/core/XHttp';
import { required } from '#/records/codec';
import { type Page, usePage } from '#/stack';
import { AccountScreen } from './AccountScreen';
import { CodeField, PasswordField, PhoneField } from './form/AccountFields';
import { AccountForm } from './form/AccountForm';
import { useAccountForm } from './form/useAccountForm';
import {
  AccountCheckVerifcationCodeResponseModel,
  type AccountCheckVerificationCodeRequestModel,
  type AccountResetPasswordRequestModel,
} from './records/AccountRegisterResponseModel';
import { rememberNewPassword } from './remembered';
import type { Entries } from './rules/checks';

const ForgetPassPage: Page = () => {
  const form = useAccountForm();
  const { close } = usePage();

  async function reset(entries: Entries) {
    const { account, password } = entries;
    await resetPassword(entries);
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

async function resetPassword({ account, password, code }: Entries) {
  const proof: AccountCheckVerificationCodeRequestModel = { phoneNumber: account, verificationCode: code };
  const { userDto, resetToken } = await XHttp.postJson('/api/account/check-verification-code', proof, {
    scope: 'host',
    as: required(AccountCheckVerifcationCodeResponseModel),
  });
  if (!userDto.id || !resetToken) throw new Error('The server did not say whose password to reset');
  notice.success('验证成功');
  const request: AccountResetPasswordRequestModel = { userId: userDto.id, resetToken, password };
  await XHttp.postJson('/api/account/reset-password', request, { scope: 'host' });
}
