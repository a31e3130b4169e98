import { Store } from './Store';
import { XEvent } from './XEvent';

interface ShownNotice {
  id: number;
  kind: 'toast' | 'success' | 'error' | 'info';
  text: string;
}

/** A message at the top of the screen, with one action. */
export interface Banner {
  title: string;
  text: string;
  /** The label of the button that calls `follow`. */
  action: string;
  follow(): unknown;
}

interface Notices {
  notice?: ShownNotice;
  banners: readonly Banner[];
  waiting: readonly { text: string }[];
}

/** What lies above all pages: the latest notice, banners, and the waiting indicator while `waiting` has texts. */
export const notices = new Store<Notices>({ banners: [], waiting: [] });

let count = 0;
const show = (kind: ShownNotice['kind']) => (text: string) =>
  notices.set({ notice: { id: ++count, kind, text } });

/** Shows a short text without an icon. */
export const toast = show('toast');

/** Shows a short text with an icon. A new notice replaces the one on the screen. */
export const notice = { success: show('success'), error: show('error'), info: show('info') };

/**
 * While the screen says that a change has worked, the app loads pages and lists again by itself. If that fails, a notice
 * would look as if the change had failed. The page says by itself that it could not be loaded.
 */
export const isSuccessShown = () => notices.state.notice?.kind === 'success';

/** Hides the notice and answers why something has failed. */
export function takeNotice() {
  const { notice } = notices.state;
  notices.set({ notice: undefined });
  return notice?.kind === 'success' ? undefined : notice?.text;
}

/** Shows a banner until the user has answered it. A later one covers it. */
export const showBanner = (banner: Banner) => notices.set({ banners: [...notices.state.banners, banner] });
export const hideBanner = (banner: Banner) =>
  notices.set({ banners: notices.state.banners.filter(other => other !== banner) });

// When the session ends, the indicator stops waiting for its requests.
XEvent.on('sessionEnded', () => notices.set({ waiting: [] }));

/** Shows the waiting indicator above the current page until the work has succeeded or failed. */
export async function busy<Result>(work: Promise<Result>, text = '加载中...'): Promise<Result> {
  const entry = { text };
  notices.set({ waiting: [...notices.state.waiting, entry] });
  try {
    return await work;
  } finally {
    notices.set({ waiting: notices.state.waiting.filter(other => other !== entry) });
  }
}
