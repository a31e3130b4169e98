/*
 * Holds the texts of the settings pages in two languages. The hook subscribes to LocaleModel, so a
 * page redraws in the new language once another is chosen.
 */
import { useStore } from '#/core/Store';
import { LocaleModel, pickLocale } from './LocaleModel';

const english = {
  about: 'About',
  version: 'Version',
  settings: 'Settings',
  theme: 'Theme',
  darkTheme: 'Dark Theme',
  language: 'Language',
  english: 'English',
  chinese: 'Chinese',
  auto: 'Auto',
};

/**
 * The type makes a key that is missing here a compile error.
 */
const chinese: typeof english = {
  about: '关于',
  version: '版本号',
  settings: '设置',
  theme: '主题',
  darkTheme: '深色主题',
  language: '语言',
  english: '英语',
  chinese: '简体中文',
  auto: '系统默认',
};

export const textsOf = (locale: string) => (locale.startsWith('zh') ? chinese : english);

/** The texts in the current language. */
export function useI18n() {
  const { locale } = useStore(LocaleModel);
  return textsOf(pickLocale(locale, navigator.language));
}
