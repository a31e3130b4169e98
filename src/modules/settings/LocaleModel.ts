import { Store } from '#/core/Store';
import { SPUtils } from '#/core/session/SPUtils';

/** The language that the user chose: "zh_CN", "en_US", or "auto" for that of the phone. */
class Locale extends Store<{ locale: string }> {
  restore() {
    this.watch(() => {
      document.documentElement.lang = pickLocale(this.state.locale, navigator.language).replace('_', '-');
    });
    this.set({ locale: SPUtils.getLocale() });
  }

  choose(locale: string) {
    if (locale === this.state.locale) return;
    SPUtils.saveLocale(locale);
    this.set({ locale });
  }
}

export const LocaleModel = new Locale({ locale: 'auto' });

/** The user's choice. Without one, the phone's language if the app has it, else Chinese. */
export function pickLocale(stored: string, device: string | undefined): string {
  if (stored !== 'auto') return stored;
  const [language, country] = device?.split(/[-_]/) ?? [];
  return country && (language === 'zh' || language === 'en') ? `${language}_${country}` : 'zh_CN';
}
