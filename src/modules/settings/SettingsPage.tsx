import { push } from '../../stack';
import { Screen } from '../../ui/basics';
import { GlobeIcon, PaletteIcon } from '../../ui/icons';
import { useI18n } from './I18n';
import { LanguagePage, ThemeColorPage } from './pages';
import { Row } from './Row';

export default function SettingsPage() {
  const i18n = useI18n();
  return (
    <Screen title={i18n.settings}>
      <div className="pt-10">
        <Row icon={<PaletteIcon />} text={i18n.theme} onClick={() => push(ThemeColorPage, {})} />
        <Row icon={<GlobeIcon />} text={i18n.language} onClick={() => push(LanguagePage, {})} />
      </div>
    </Screen>
  );
}
