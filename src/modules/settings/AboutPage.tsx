/*
 * Shows a tile with the letter v and, below it, the version label in the current language with the
 * value of the global `__APP_VERSION__`.
 */
import { Screen } from '#/ui/page/Screen';
import { useI18n } from './I18n';

export default function AboutPage() {
  const i18n = useI18n();
  return (
    <Screen title={i18n.about}>
      <div className="flex flex-col items-center gap-24 pt-60">
        <div className="grid size-80 place-items-center rounded-12 bg-linear-to-br from-brand-light to-brand text-[40px] font-bold text-white">
          v
        </div>
        <p className="text-17 text-soft">
          {i18n.version}: {__APP_VERSION__}
        </p>
      </div>
    </Screen>
  );
}
