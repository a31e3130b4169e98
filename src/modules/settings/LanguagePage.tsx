/*
 * Lists the three language choices as radio buttons. A tap goes to LocaleModel, which saves the
 * choice and informs its subscribers, so this page redraws its own texts and the tick at once.
 */
import { useStore } from '#/core/Store';
import { TickIcon } from '#/ui/icons';
import { Screen } from '#/ui/page/Screen';
import { useI18n } from './I18n';
import { LocaleModel } from './LocaleModel';

export default function LanguagePage() {
  const i18n = useI18n();
  const { locale } = useStore(LocaleModel);
  // The keys are the values that get stored. With "auto" that row is ticked, not the language it
  // leads to.
  const languages = [
    ['en_US', i18n.english],
    ['zh_CN', i18n.chinese],
    ['auto', i18n.auto],
  ] as const;
  return (
    <Screen title={i18n.language}>
      <div role="radiogroup" aria-label={i18n.language} className="mt-10 bg-white">
        {languages.map(([key, name]) => (
          <button
            key={key}
            role="radio"
            aria-checked={key === locale}
            className={`flex h-52 w-full items-center justify-between border-line border-b px-15 text-15 active:bg-press ${key === locale ? 'text-brand' : ''}`}
            onClick={() => LocaleModel.choose(key)}
          >
            {name}
            {key === locale && <TickIcon className="size-20" />}
          </button>
        ))}
      </div>
    </Screen>
  );
}
