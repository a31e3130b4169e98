/*
 * Shows every section of `crmSections` as a titled block of tiles, in the order of the object's
 * keys.
 */
import { MenuTiles } from '#/kit/menu/MenuTiles';
import { Screen } from '#/ui/page/Screen';
import { crmSections } from './entries';

export const CrmMenu = () => (
  <Screen title="菜单">
    <div className="flex-1 overflow-y-auto px-12 pb-20">
      {Object.entries(crmSections).map(([title, tiles]) => (
        <MenuTiles key={title} title={title} tiles={tiles} columns={4} needsCompany />
      ))}
    </div>
  </Screen>
);
