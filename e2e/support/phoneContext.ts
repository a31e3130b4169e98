import type { BrowserContextOptions } from 'playwright-core';

/** The phone of the journeys and the measurements. `store` is what the app at `url` finds in its store. */
export function phoneContext(url: string, store: Record<string, string>): BrowserContextOptions {
  const localStorage = Object.entries(store).map(([name, value]) => ({ name, value }));
  return {
    viewport: { width: 375, height: 812 },
    deviceScaleFactor: 2,
    isMobile: true,
    hasTouch: true,
    locale: 'zh-CN',
    timezoneId: 'Asia/Shanghai',
    storageState: { cookies: [], origins: [{ origin: new URL(url).origin, localStorage }] },
  };
}
