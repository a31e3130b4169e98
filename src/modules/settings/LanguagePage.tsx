import { useStore } from '../../core/Store';
import { Screen } from '../../ui/basics';
import { CustomCellRow } from '../../ui/CustomCellRow';
import { TickIcon } from '../../ui/icons';
import { useI18n } from './I18n';
import { LocaleModel } from './LocaleModel';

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
          <CustomCellRow
            key={key}
            title={<span className={key === locale ? 'text-brand' : ''}>{name}</span>}
            onClick={() => LocaleModel.choose(key)}
          >
            {key === locale && <TickIcon className="size-20 text-brand" />}
          </CustomCellRow>
        ))}
      </div>
    </Screen>
  );
}
