import { useState } from 'react';
import { SPUtils } from '#/core/session/SPUtils';
import { ContentRecommendationPage, SystemPermissionsPage } from '#/modules/mine/pages';
import { RowGroup } from '#/modules/mine/RowGroup';
import { push } from '#/stack';
import { Switch } from '#/ui/inputs/Switch';
import { chooseAction } from '#/ui/overlays/overlays';
import { Screen } from '#/ui/page/Screen';
import { MenuRow } from '#/ui/rows/MenuRow';

export default function PrivacyPage() {
  const [isPersonalised, setIsPersonalised] = useState(SPUtils.getSwitchPersonalise);

  /** The switch moves only after the user has confirmed. */
  function ask(isOn: boolean) {
    function run() {
      SPUtils.setSwitchPersonalise(isOn);
      setIsPersonalised(isOn);
    }
    return isOn
      ? chooseAction('开启后，将展示个性化内容推荐提升您的浏览体验', [{ label: '确定开启', run }])
      : chooseAction('关闭后，将不再展示个性化内容推荐', [{ label: '确定关闭', isDangerous: true, run }]);
  }

  return (
    <Screen title="隐私">
      <RowGroup>
        <MenuRow title="系统权限" onClick={() => push(SystemPermissionsPage, {})} />
        <MenuRow title="个性化内容推荐">
          <Switch label="个性化内容推荐" isOn={isPersonalised} onChange={ask} />
        </MenuRow>
        {isPersonalised && (
          <MenuRow title="内容推荐管理" onClick={() => push(ContentRecommendationPage, {})} />
        )}
      </RowGroup>
    </Screen>
  );
}
