import { notice } from '#/core/notices';
import { AccountManager } from '#/core/session/AccountManager';
import { closeIfUnknown, rereadIfUnknown } from '#/kit/actions/sendChange';
import { onNetworkReturn } from '#/phone/life';
import { type Page, usePage } from '#/stack';
import { AccountScreen } from './AccountScreen';
import { CodeField, PhoneField } from './form/AccountFields';
import { AccountForm } from './form/AccountForm';
import { useAccountForm } from './form/useAccountForm';
import { changePhoneNumber, loadUserIfKnown } from './requests';
import type { Entries } from './rules/checks';

const ChangePhoneNumberPage: Page = () => {
  const form = useAccountForm();
  const { close } = usePage();

  async function change({ account, code }: Entries) {
    function leave() {
      readUser();
      close();
    }
    const isChanged = await closeIfUnknown(rereadIfUnknown(changePhoneNumber(account, code)), leave);
    if (!isChanged) return notice.error('验证失败');
    notice.success('更换手机成功');
    showNewNumber(account);
    leave();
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

/** Shows the new number at once. */
function showNewNumber(phoneNumber: string) {
  const { userInfo: user } = AccountManager.state;
  if (user) AccountManager.set({ userInfo: { ...user, userDto: { ...user.userDto, phoneNumber } } });
}

/** The server may have changed more than the number. Without a line, the user is read when it returns. */
function readUser() {
  const { companyOUId } = AccountManager.state;
  void loadUserIfKnown(companyOUId ? 'tenant' : 'host').then(
    renewed => renewed && AccountManager.set({ userInfo: renewed }),
    () => {
      const stop = onNetworkReturn(() => {
        stop();
        if (AccountManager.state.isLogin) readUser();
      });
    },
  );
}
