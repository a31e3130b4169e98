import { resolve } from 'node:path';
import { normalizePath } from 'vite';

/** The files that each kind of start shows first. `firstLoad.ts` fetches their packs together with the start code. */
export const firstScreens = {
  signIn: ['src/modules/auth/LoginPage.tsx'],
  home: ['src/app/home/MainHomePage.tsx', 'src/modules/messages/MessagePage.tsx'],
};

/** Draws the app. It is a pack of its own, so that the start code can run before it has arrived. */
export const APP = 'src/app/showApp.tsx';

export const idOf = (file: string) => normalizePath(resolve(file));

interface Graph {
  getModuleInfo(id: string): { importedIds: string[]; dynamicallyImportedIds: string[] } | null;
}

let packs: Map<string, string> | undefined;

/**
 * Says into which file of the build a source file goes. On a mobile line each request costs half a second, so there
 * are few of them:
 *
 * - `start`: what sends the first requests. `app`: the rest that every start needs, with React's renderer.
 * - `signIn` and `home`: what only that first screen needs.
 * - One pack for each module, with all that only this module uses. Code that modules offer each other is packed by
 *   who uses it, such as `production+stock+warehouse`.
 * - `kit`: the kits, widgets and helpers that several modules use.
 * - A file that imports a library is in none of these, so that the library is fetched only when it is needed.
 *
 * A pack imports only packs that are more widely used. So packs never import each other in a circle, which could run a
 * definition before the one that it needs.
 */
export const packOf = (id: string, graph: Graph) => (packs ??= assign(graph)).get(id);

function assign(graph: Graph) {
  const imported = (id: string) => graph.getModuleInfo(id)?.importedIds ?? [];
  const importedLater = (id: string) => graph.getModuleInfo(id)?.dynamicallyImportedIds ?? [];
  const reach = (roots: readonly string[], next = imported) => {
    const found = new Set(roots);
    for (const id of found) for (const other of next(id)) found.add(other);
    return found;
  };

  const packs = new Map<string, string>();
  const start = reach([idOf('index.html')]);
  const app = reach([idOf(APP)]);
  const signIn = reach(firstScreens.signIn.map(idOf));
  const home = reach(firstScreens.home.map(idOf));
  for (const id of signIn) packs.set(id, home.has(id) ? 'app' : 'signIn');
  for (const id of home) if (!signIn.has(id)) packs.set(id, 'home');
  for (const id of app) packs.set(id, 'app');
  for (const id of start) packs.set(id, 'start');

  const all = [...reach([...start], id => [...imported(id), ...importedLater(id)])];
  // A table of pages is a few lines. It would otherwise become a tiny pack of its own.
  const isPageTable = (id: string) => id.endsWith('/pages.ts') && imported(id).every(other => app.has(other));
  for (const id of all) if (isPageTable(id) && !packs.has(id)) packs.set(id, 'kit');

  const later = all.filter(id => !packs.has(id));
  const isLibrary = (id: string) => id.includes('/node_modules/') && !packs.has(id);
  const light = later.filter(id => ![...reach([id])].some(isLibrary));
  const users = new Map<string, Set<string>>();
  for (const id of later) {
    const module = moduleOf(id);
    if (module) for (const used of reach([id])) users.set(used, (users.get(used) ?? new Set()).add(module));
  }
  for (const id of light) {
    const modules = [...(users.get(id) ?? [])].sort();
    if (modules.length) packs.set(id, modules.length > 1 && !moduleOf(id) ? 'kit' : modules.join('+'));
  }
  return packs;
}

const moduleOf = (id: string) => id.match(/\/src\/modules\/(\w+)\//)?.[1];
