import { useStore } from '../../core/Store';
import { Screen } from '../../ui/basics';
import { useI18n } from './I18n';
import { LocaleModel } from './LocaleModel';
import { Row } from './Row';

export default function LanguagePage() {
  const i18n = useI18n();
  const { locale } = useStore(LocaleModel);
  const languages = [
    ['en_US', i18n.english],
    ['zh_CN', i18n.chinese],
    ['auto', i18n.auto],
  ] as const;
  return (
    <Screen title={i18n.language}>
      <div className="pt-10">
        {languages.map(([key, name]) => (
          <Row key={key} text={name} isChosen={key === locale} onClick={() => LocaleModel.choose(key)} />
        ))}
      </div>
    </Screen>
  );
}
