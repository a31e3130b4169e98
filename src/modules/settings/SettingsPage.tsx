import { push } from '#/stack';
import { Screen } from '#/ui/basics';
import { CustomCellRow } from '#/ui/CustomCellRow';
import { GlobeIcon, PaletteIcon } from '#/ui/icons';
import { useI18n } from './I18n';
import { LanguagePage, ThemeColorPage } from './pages';

export default function SettingsPage() {
  const i18n = useI18n();
  return (
    <Screen title={i18n.settings}>
      <div className="pt-10">
        <CustomCellRow icon={<PaletteIcon />} title={i18n.theme} onClick={() => push(ThemeColorPage, {})} />
        <CustomCellRow icon={<GlobeIcon />} title={i18n.language} onClick={() => push(LanguagePage, {})} />
      </div>
    </Screen>
  );
}
