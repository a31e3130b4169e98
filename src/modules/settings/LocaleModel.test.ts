/*
 * Checks which locale results from the stored choice and the phone's language, and which texts
 * follow.
 */
import { expect, test } from 'vitest';
import { textsOf } from './I18n';
import { pickLocale } from './LocaleModel';

// A bare "en" has no country, so it falls back to Chinese.
test.each([
  ['auto', 'en-GB', 'en_GB', 'Settings'],
  ['auto', 'zh-TW', 'zh_TW', '设置'],
  ['auto', 'ja-JP', 'zh_CN', '设置'],
  ['auto', 'en', 'zh_CN', '设置'],
  ['auto', undefined, 'zh_CN', '设置'],
  ['en_US', 'zh-CN', 'en_US', 'Settings'],
])('%s on a phone that speaks %s', (stored, device, locale, settings) => {
  expect(pickLocale(stored, device)).toBe(locale);
  expect(textsOf(locale).settings).toBe(settings);
});
