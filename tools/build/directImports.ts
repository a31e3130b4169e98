import { existsSync, readFileSync } from 'node:fs';
import type { Plugin } from 'vite';

/**
 * Turns `import { X } from '#/modules/m'` into an import of the file that defines `X`. Without this, the route
 * table would pull everything that any `index.ts` exports into the first load.
 */
export const directImports: Plugin = {
  name: 'direct-imports',
  apply: 'build',
  enforce: 'post', // the types are gone by then
  transform: {
    filter: { code: '#/modules/' },
    handler: code => ({
      code: code.replace(
        /^import \{([^}]+)\} from ["']#\/modules\/(\w+)["'];/gm,
        (_, names: string, module: string) => {
          const files = filesByExport(module);
          return namesIn(names)
            .map(
              name => `import { ${name} } from '#/modules/${module}${files.get(name.split(' ')[0]!) ?? ''}';`,
            )
            .join('');
        },
      ),
      map: null,
    }),
  },
};

const namesIn = (list: string) =>
  list
    .split(',')
    .map(name => name.trim())
    .filter(Boolean);

/** Where a module's exports come from, such as "/pages". A name that is not found here still comes through the index. */
function filesByExport(module: string) {
  const read = (file: string) =>
    ['.ts', '.tsx']
      .map(ending => `src/modules/${module}${file}${ending}`)
      .filter(existsSync)
      .map(path => readFileSync(path, 'utf8'))
      .join();
  const files = new Map<string, string>();
  for (const [, list, file = ''] of read('/index').matchAll(
    /^export (?:\*|\{([^}]+)\}) from '\.(\/[^']+)';/gm,
  )) {
    const names = list
      ? namesIn(list)
      : [...read(file).matchAll(/^export (?:const|function|async function|class) (\w+)/gm)].map(
          ([, name]) => name!,
        );
    for (const name of names) files.set(name, file);
  }
  return files;
}
