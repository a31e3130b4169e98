import { usePage } from '#/stack';

/** The lists on one page. A change in one tab can move a row to another tab, so they are loaded again together. */
class PageLists {
  readonly all = new Set<{ reread(): Promise<void> }>();

  /** Loads the rows of all lists again. */
  reread = async (except?: object) => {
    await Promise.all([...this.all].map(list => list !== except && list.reread()));
  };

  /** Does so after another page has closed, if that page answered something. */
  rereadAfter = async (visit: Promise<unknown>) => {
    if ((await visit) !== undefined) await this.reread();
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
