import { useState } from 'react';
import { toast } from '#/core/notices';
import { useAccount } from '#/core/session/AccountManager';
import { PrivacyPolicy, ServiceAgreement, SMSVerifyDialog } from '#/modules/auth';
import { ConsentRow } from '#/modules/mine/ConsentRow';
import { showOverlay } from '#/stack';
import { Button } from '#/ui/buttons/Button';
import { TrashIcon } from '#/ui/icons';
import { BottomBar } from '#/ui/page/BottomBar';
import { Screen } from '#/ui/page/Screen';

export default function ColseAccountPage() {
  const phoneNumber = useAccount().userInfo?.userDto.phoneNumber ?? '';
  const [hasAgreed, setHasAgreed] = useState(false);

  /** After the right code, the dialog ends the session. */
  async function closeAccount() {
    if (hasAgreed) await showOverlay(SMSVerifyDialog, { phoneNumber });
    else toast('请阅读并同意服务协议与隐私协议');
  }

  return (
    <Screen title="注销账号">
      <div className="flex flex-1 overflow-y-auto bg-white">
        <div className="m-auto p-24 text-center">
          <span className="mx-auto mb-24 grid size-96 place-items-center rounded-full bg-danger/10 text-danger">
            <TrashIcon className="size-48" />
          </span>
          <p className="text-15 font-medium">账号注销会永久清除您的数据</p>
          <p className="mt-6 text-13 text-faint">本操作不可撤销且数据无法恢复，请谨慎操作</p>
        </div>
      </div>
      <BottomBar>
        <div className="-mt-6 flex-1">
          <ConsentRow isOn={hasAgreed} onChange={setHasAgreed}>
            <ServiceAgreement />和<PrivacyPolicy />
          </ConsentRow>
          <Button isDangerous onClick={closeAccount}>
            注销账号
          </Button>
        </div>
      </BottomBar>
    </Screen>
  );
}
