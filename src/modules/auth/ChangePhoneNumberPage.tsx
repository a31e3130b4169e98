import { AccountManager } from '#/core/AccountManager';
import { notice } from '#/core/notices';
import { XHttp } from '#/core/XHttp';
import { type Page, usePage } from '#/stack';
import { AccountScreen } from './AccountScreen';
import { CodeField, PhoneField } from './form/AccountFields';
import { AccountForm } from './form/AccountForm';
import { useAccountForm } from './form/useAccountForm';
import type { Entries } from './rules/checks';
import { userInfo } from './session';

const ChangePhoneNumberPage: Page = () => {
  const form = useAccountForm();
  const { close } = usePage();

  async function change({ account, code }: Entries) {
    const refusal = await XHttp.postData(
      '/api/account/update-currenrt-user-phone-number',
      { newPhoneNumber: account, verificationCode: code },
      { scope: 'host' },
    );
    if (refusal != null) return notice.error('验证失败');
    notice.success('更换手机成功');
    showNewNumber(account);
    close();
  }

  return (
    <AccountScreen title="更换手机">
      <AccountForm form={form} action="提交" onSubmit={() => form.submit('changePhone', '提交中', change)}>
        <PhoneField form={form} />
        <CodeField form={form} purpose="changePhone" />
      </AccountForm>
    </AccountScreen>
  );
};
export default ChangePhoneNumberPage;

/** At once, and then with all that the server has changed beside it. Should that fail, the number is right already. */
function showNewNumber(phoneNumber: string) {
  const { userInfo: user, companyOUId } = AccountManager.state;
  if (user) AccountManager.set({ userInfo: { ...user, userDto: { ...user.userDto, phoneNumber } } });
  void userInfo(companyOUId ? 'tenant' : 'host').then(
    renewed => AccountManager.set({ userInfo: renewed }),
    () => {},
  );
}
