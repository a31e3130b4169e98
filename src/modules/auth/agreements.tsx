import { APIS } from '#/core/config/RequestConfig';
import { WebPage } from '#/modules/web';
import { push } from '#/stack';

/** Opens a legal text. `text` is what the link reads, if that is not the title of the page. */
export const AgreementLink = ({
  title,
  text = title,
  url,
}: {
  title: string;
  text?: string;
  url: string;
}) => (
  <a
    href={url}
    className="pressable text-brand"
    onClick={event => {
      event.preventDefault();
      event.stopPropagation(); // the tap must not tick the box around the link
      void push(WebPage, { title, url });
    }}
  >
    {text}
  </a>
);

export const ServiceAgreement = () => <AgreementLink title="《服务协议》" url={APIS.USER_AGREEMENT_URL} />;
export const PrivacyPolicy = () => <AgreementLink title="《隐私政策》" url={APIS.PRIVACY_URL} />;
