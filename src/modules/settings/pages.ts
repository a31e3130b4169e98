import { lazyPage, type Page } from '#/stack';

/** 设置 */
export const SettingsPage: Page = lazyPage(() => import('./SettingsPage'));
/** 主题 */
export const ThemeColorPage: Page = lazyPage(() => import('./ThemeColorPage'));
/** 语言 */
export const LanguagePage: Page = lazyPage(() => import('./LanguagePage'));
/** 关于 */
export const AboutPage: Page = lazyPage(() => import('./AboutPage'));
