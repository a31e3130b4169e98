import { closeTo, type Page, push, reset } from './stack';

export interface NamedRoute {
  name: string;
  page: Page<any, any>;
  /** It is never above another page, and there is only one of it: the home shell, the sign-in page. */
  isFirst?: boolean;
  /** Arguments that the page needs, and that a name can't carry. */
  defaults?(): object;
}

let routes: readonly NamedRoute[] = [];
let loadAllRoutes: () => Promise<typeof routes>;

/**
 * Gives pages a name, so that lower folders can open pages that they may not import.
 * `loadAll` fetches the whole table when `openNamed` meets a name that is not in this one.
 */
export function registerRoutes(table: typeof routes, loadAll = async () => table) {
  routes = table;
  loadAllRoutes = loadAll;
}

/** The first entry of that name, and the texts behind its "?" as arguments. */
export function findRoute(name: string, table = routes) {
  const [path, query] = name.split('?', 2);
  const route = table.find(one => one.name === path);
  return (
    route && { ...route, args: { ...route.defaults?.(), ...Object.fromEntries(new URLSearchParams(query)) } }
  );
}

/** Opens a page by its name. If it is a first page and already open, the pages above it close. */
export async function openNamed(name: string) {
  if (!findRoute(name)) routes = await loadAllRoutes();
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
