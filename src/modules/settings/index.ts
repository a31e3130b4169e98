export { AppTheme } from './AppTheme';
export { LocaleModel } from './LocaleModel';
export { AboutPage, LanguagePage, SettingsPage, ThemeColorPage } from './pages';
