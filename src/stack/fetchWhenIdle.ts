import type { Page } from './stack';

/** The code is fetched after this time at the latest. Safari can't tell when it is idle, and always waits so long. */
const IDLE_AFTER_MS = 500;

/** Fetches the code of a page that is likely to be opened next. The returned function calls that off. */
export function fetchWhenIdle(page: Page<any, any>): () => void {
  // A failure is shown when the page is opened.
  const fetchCode = () => void page.load?.().catch(() => {});
  if (typeof requestIdleCallback === 'undefined') {
    const timer = setTimeout(fetchCode, IDLE_AFTER_MS);
    return () => clearTimeout(timer);
  }
  const request = requestIdleCallback(fetchCode, { timeout: IDLE_AFTER_MS });
  return () => cancelIdleCallback(request);
}
