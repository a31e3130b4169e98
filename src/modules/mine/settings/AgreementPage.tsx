import { APIS } from '#/core/config/RequestConfig';
import { RowGroup } from '#/modules/mine/RowGroup';
import { WebPage } from '#/modules/web';
import { push } from '#/stack';
import { Screen } from '#/ui/page/Screen';
import { MenuRow } from '#/ui/rows/MenuRow';

export default function AgreementPage() {
  const agreements = [
    ['服务协议', APIS.USER_AGREEMENT_URL],
    ['隐私政策', APIS.PRIVACY_URL],
    ['应用权限说明', APIS.APP_PERMISSIONS_URL],
  ] as const;
  return (
    <Screen title="协议与政策">
      <RowGroup>
        {agreements.map(([title, url]) => (
          <MenuRow key={url} title={title} onClick={() => push(WebPage, { title: `《${title}》`, url })} />
        ))}
      </RowGroup>
    </Screen>
  );
}
