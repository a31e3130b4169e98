import { type Page, usePage } from '#/stack';
import { Button } from '#/ui/buttons/Button';
import { Panel } from '#/ui/overlays/overlays';
import { PrivacyPolicy, ServiceAgreement } from './agreements';

const ConsentDialog: Page<{}, boolean> = () => {
  const { close } = usePage<boolean>();
  return (
    <Panel shape="dialog" title="服务协议与隐私政策" closable={false}>
      <div className="flex max-h-[36vh] flex-col gap-8 overflow-y-auto px-20 text-justify text-13 leading-20 text-soft">
        <p>
          感谢您对vuda的信任，我们将按法律法规要求，采取严格的安全保护措施保护您的个人隐私信息。在此，我们郑重的提醒您：
        </p>
        <p>
          1.在您使用我方提供的服务时，建议您详细阅读
          <ServiceAgreement />和<PrivacyPolicy />
          ，详细了解我方收集、存储、使用、披露和保护您的个人信息的举措，进而帮助您更好地保护您的隐私。
        </p>
        <p>
          2.根据相关法律法规要求，网络产品、服务具有收集用户信息功能的，其提供者应当向用户明示并取得同意。我方特通过
          <PrivacyPolicy />
          明确向您告知，并请您知晓我方如何使用用户的必要信息，进而为您提供更好的服务。
        </p>
        <p>
          3.在使用我方各项产品或服务前，请您务必仔细阅读并透彻理解
          <PrivacyPolicy />
          ，如果您不同意
          <PrivacyPolicy />
          的任何内容，您应当立即停止使用我方平台及服务。当您使用我方提供的任一服务时，即表示您已同意我们按照
          <PrivacyPolicy />
          来合法收集、使用和保护您的个人信息。
        </p>
      </div>
      <div className="flex gap-12 p-20">
        <Button quiet onClick={() => close(false)}>
          不同意
        </Button>
        <Button onClick={() => close(true)}>同意</Button>
      </div>
    </Panel>
  );
};
export default ConsentDialog;
