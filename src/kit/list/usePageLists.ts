import { useEffect, useEffectEvent } from 'react';
import { openLayers, usePage } from '#/stack';

/** `quiet` is false if the user has asked for it. Otherwise a failure shows no notice, only a line above the old content. */
type Reread = (options?: { quiet?: boolean }) => Promise<unknown>;

/**
 * The lists on one page, and its record if it has one. A change in one tab can move a row to another tab, or change
 * the figures of the record. So they are loaded again together.
 */
class PageLists {
  readonly all = new Set<{ reread: Reread }>();
  /** Set by a detail page. It is told of each change as it begins. The promise says whether something has changed. */
  onChange?: (change: Promise<boolean>) => void;

  /** Loads all of them again. */
  reread = async ({ except, quiet }: { except?: object; quiet?: boolean } = {}) => {
    await Promise.all([...this.all].map(list => list !== except && list.reread({ quiet })));
  };

  /** Loads them again after another page has closed with an answer. */
  rereadAfter = async (visit: Promise<unknown>) => {
    const change = visit.then(answer => answer !== undefined);
    this.onChange?.(change);
    if (await change) await this.reread();
  };
}

const listsByPage = new WeakMap<object, PageLists>();

/** For a button outside of the lists: `const lists = usePageLists()`, then `lists.rereadAfter(push(AddPage, {}))`. */
export function usePageLists(): PageLists {
  const page = usePage();
  const lists = listsByPage.get(page) ?? new PageLists();
  listsByPage.set(page, lists);
  return lists;
}

/** Registers the record of a page of your own. It is then loaded again together with the page's lists. */
export function usePageRecord(reload: Reread) {
  const { all } = usePageLists();
  const reread = useEffectEvent(reload);
  useEffect(() => {
    const record: { reread: Reread } = { reread: options => reread(options) };
    all.add(record);
    return () => void all.delete(record);
  }, [all]);
}

/** Loads the records and lists of all open pages again, because a change may have been made. */
export const rereadOpenPages = () => Promise.all(openLayers().map(page => listsByPage.get(page)?.reread()));
