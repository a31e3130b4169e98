import { lazyPage, type Page } from '#/stack';

export const SettingsPage: Page = lazyPage(() => import('./SettingsPage'));
export const ThemeColorPage: Page = lazyPage(() => import('./ThemeColorPage'));
export const LanguagePage: Page = lazyPage(() => import('./LanguagePage'));
export const AboutPage: Page = lazyPage(() => import('./AboutPage'));
