import { APIS } from '#/core/RequestConfig';
import { WebPage } from '#/modules/web';
import { push } from '#/stack';

const AgreementLink = ({ title, url }: { title: string; url: string }) => (
  <a
    href={url}
    className="pressable text-brand"
    onClick={event => {
      event.preventDefault();
      event.stopPropagation(); // the tap must not tick the box around the link
      void push(WebPage, { title, url });
    }}
  >
    {title}
  </a>
);

export const ServiceAgreement = () => <AgreementLink title="《服务协议》" url={APIS.USER_AGREEMENT_URL} />;
export const PrivacyPolicy = () => <AgreementLink title="《隐私政策》" url={APIS.PRIVACY_URL} />;
