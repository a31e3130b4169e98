import { Store } from './Store';

export interface Notice {
  id: number;
  kind: 'toast' | 'success' | 'error' | 'info';
  text: string;
}

/** What lies above all pages: the latest notice, and the waiting indicator while `waiting` has texts. */
export const notices = new Store<{ notice?: Notice; waiting: readonly { text: string }[] }>({ waiting: [] });

let count = 0;
const show = (kind: Notice['kind']) => (text: string) => notices.set({ notice: { id: ++count, kind, text } });

/** Says something in passing. */
export const toast = show('toast');

/** Says how something went, with its sign. A new notice replaces the one on the screen. */
export const notice = { success: show('success'), error: show('error'), info: show('info') };

/** Shows the waiting indicator above all pages until the work has ended, well or not. */
export async function busy<Result>(work: Promise<Result>, text = '加载中...'): Promise<Result> {
  const entry = { text };
  notices.set({ waiting: [...notices.state.waiting, entry] });
  try {
    return await work;
  } finally {
    notices.set({ waiting: notices.state.waiting.filter(other => other !== entry) });
  }
}
