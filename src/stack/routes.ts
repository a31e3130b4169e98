import { closeTo, type Page, push, reset } from './stack';

export interface NamedRoute {
  name: string;
  page: Page<any, any>;
  /** It is never above another page, and there is only one of it: the home shell, the sign-in page. */
  isFirst?: boolean;
}

let routes: readonly NamedRoute[] = [];

/** Names the pages, so that folders below can open the few that they cannot import. */
export const registerRoutes = (table: readonly NamedRoute[]) => void (routes = table);

/** The first entry of that name, and the texts behind its "?" as arguments. */
export function findRoute(name: string, table = routes) {
  const [path, query] = name.split('?', 2);
  const route = table.find(one => one.name === path);
  return route && { ...route, args: Object.fromEntries(new URLSearchParams(query)) };
}

/** Opens a page by its name. One that is always the first page is gone back to, if it is open. */
export function openNamed(name: string) {
  const { page, args, isFirst } = known(name);
  if (!isFirst) void push(page, args);
  else if (!closeTo(page)) reset(page, args);
}

/** Leaves the page of this name as the only one. */
export function resetTo(name: string) {
  const { page, args } = known(name);
  void reset(page, args);
}

/** Fetches the code of a page, so that it opens at once. */
export const prepare = async (name: string) => known(name).page.load?.();

function known(name: string) {
  const route = findRoute(name);
  if (!route) throw new Error(`No page is called ${name}`);
  return route;
}
