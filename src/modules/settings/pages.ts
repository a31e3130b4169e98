import { lazyPage } from '#/stack';

export const SettingsPage = lazyPage(() => import('./SettingsPage'));
export const ThemeColorPage = lazyPage(() => import('./ThemeColorPage'));
export const LanguagePage = lazyPage(() => import('./LanguagePage'));
export const AboutPage = lazyPage(() => import('./AboutPage'));
