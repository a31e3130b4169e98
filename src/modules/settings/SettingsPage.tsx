/*
 * Offers two rows, each of which pushes another page onto the stack: the theme colours and the
 * language. Both pages are lazy, so their code is loaded apart from this one.
 */
import { push } from '#/stack';
import { GlobeIcon, PaletteIcon } from '#/ui/icons';
import { Screen } from '#/ui/page/Screen';
import { MenuRow } from '#/ui/rows/MenuRow';
import { useI18n } from './I18n';
import { LanguagePage, ThemeColorPage } from './pages';

export default function SettingsPage() {
  const i18n = useI18n();
  return (
    <Screen title={i18n.settings}>
      <div className="pt-10">
        <MenuRow icon={<PaletteIcon />} title={i18n.theme} onClick={() => push(ThemeColorPage, {})} />
        <MenuRow icon={<GlobeIcon />} title={i18n.language} onClick={() => push(LanguagePage, {})} />
      </div>
    </Screen>
  );
}
