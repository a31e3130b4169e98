export { AppTheme } from './AppTheme';
export { LocaleModel } from './LocaleModel';
export { AboutPage, SettingsPage, ThemeColorPage } from './pages';
