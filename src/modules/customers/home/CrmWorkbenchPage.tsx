/*
 * Shows all applications of the module and, below them, the shortcuts that the user picked. The
 * shortcuts come from the order stored on the phone, which the settings page writes and this page
 * reads again afterwards. Without shortcuts a hint offers a second way to the settings.
 */
import { useState } from 'react';
import { MenuTiles } from '#/kit/menu/MenuTiles';
import { CrmWorkbenchQuickSettingPage } from '#/modules/customers/pages';
import { push } from '#/stack';
import { IconButton } from '#/ui/buttons/IconButton';
import { TextButton } from '#/ui/buttons/TextButton';
import { SettingsIcon } from '#/ui/icons';
import { Screen } from '#/ui/page/Screen';
import { crmApplications, storedQuickOrder, tileOfEntry } from './entries';

export default function CrmWorkbenchPage() {
  // The function itself is passed, so the stored order is read on the first render only.
  const [{ selected }, setOrder] = useState(storedQuickOrder);

  // That page stores each change at once, also if the user then goes back.
  async function openSetting() {
    await push(CrmWorkbenchQuickSettingPage, {});
    // This page stays mounted under the settings page, so it would keep showing the old shortcuts
    // without a second read.
    setOrder(storedQuickOrder());
  }

  return (
    <Screen title="客户管理工作台">
      <div className="flex-1 overflow-y-auto px-12 pb-20">
        <MenuTiles title="全部应用" tiles={crmApplications} columns={4} needsCompany />
        <div className="relative">
          <MenuTiles title="快捷入口" tiles={selected.map(tileOfEntry)} columns={4} needsCompany />
          <IconButton label="快捷新建设置" className="absolute top-0 right-4 text-soft" onClick={openSetting}>
            <SettingsIcon className="size-22" />
          </IconButton>
        </div>
        {selected.length === 0 && (
          <div className="flex flex-col items-center pt-16 text-13 text-faint">
            暂无快捷入口，前往设置添加
            <TextButton onClick={openSetting}>去设置</TextButton>
          </div>
        )}
      </div>
    </Screen>
  );
}
