import { useAccount } from '#/core/session/AccountManager';
import { useLoad } from '#/kit/load/useLoad';
import { ChangePhoneNumberPage, ForgetPassPage, SMSVerifyDialog } from '#/modules/auth';
import { HeadedContent } from '#/modules/mine/HeadedContent';
import { ColseAccountPage, LoginManagePage } from '#/modules/mine/pages';
import { loadSignInCount } from '#/modules/mine/requests';
import { push, showOverlay } from '#/stack';
import { Button } from '#/ui/buttons/Button';
import { ShieldIcon } from '#/ui/icons';
import { BottomBar } from '#/ui/page/BottomBar';
import { Screen } from '#/ui/page/Screen';
import { MenuRow } from '#/ui/rows/MenuRow';

const CHANGE_PHONE_CODE_TYPE = 5;

export default function SecurityCenterPage() {
  const phoneNumber = useAccount().userInfo?.userDto.phoneNumber ?? '';
  const count = useLoad(loadSignInCount, { quiet: true });

  /** The user must first show that the old number is theirs. */
  async function changePhone() {
    if (await showOverlay(SMSVerifyDialog, { phoneNumber, codeType: CHANGE_PHONE_CODE_TYPE }))
      await push(ChangePhoneNumberPage, {});
  }

  async function showTerminals() {
    await push(LoginManagePage, {});
    void count.reread();
  }

  return (
    <Screen title="安全中心">
      <HeadedContent Icon={ShieldIcon} head="保护您的账号安全">
        <div>
          <MenuRow title="手机号码" onClick={changePhone}>
            {phoneNumber || '-'}
          </MenuRow>
          <MenuRow title="密码" onClick={() => push(ForgetPassPage, {})}>
            已设置
          </MenuRow>
          <MenuRow title="登录终端管理" onClick={showTerminals}>
            {count.value !== undefined && `${count.value}台终端`}
          </MenuRow>
        </div>
      </HeadedContent>
      <BottomBar>
        <Button isDangerous onClick={() => push(ColseAccountPage, {})}>
          注销账号
        </Button>
      </BottomBar>
    </Screen>
  );
}
