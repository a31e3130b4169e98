import { readdirSync, readFileSync } from 'node:fs';
import { dirname, join } from 'node:path/posix';
import { expect, test } from 'vitest';

/** Each folder may use those that stand before it, and itself. */
const order = ['records', 'core', 'phone', 'stack', 'ui', 'kit', 'modules', 'app'];
const rankOf = (folder: string) => order.indexOf(folder);

const files = readdirSync('src', { recursive: true, encoding: 'utf8' })
  .map(name => name.replaceAll('\\', '/')) // for Windows
  .filter(name => /\/.*\.tsx?$/.test(name))
  .map(name => ({ file: `src/${name}`, code: readFileSync(`src/${name}`, 'utf8') }));

const imports = files.flatMap(({ file, code }) =>
  [...code.matchAll(/(?:from|import\(?) ?'((?:\.|#\/)[^']+)'/g)]
    .map(([, path = '']) => ({
      file,
      path,
      target: path.startsWith('#/') ? `src/${path.slice(2)}` : join(dirname(file), path),
    }))
    .filter(({ target }) => target.startsWith('src/')),
);

const named = ({ file, path }: { file: string; path: string }) => `${file} → ${path}`;

test('imports go downwards only, and a module is entered through its index', () => {
  const wrong = imports.filter(({ file, target }) => {
    const [, folder, module] = file.split('/');
    const [, targetFolder, targetModule, inside] = target.split('/');
    const isOutside = targetFolder !== folder || (folder === 'modules' && targetModule !== module);
    const isInsideModule = targetFolder === 'modules' && inside !== undefined;
    return isOutside && (rankOf(targetFolder!) > rankOf(folder!) || isInsideModule);
  });
  expect(wrong.map(named)).toEqual([]);
});

test('an import that leaves its folder begins with "#/"', () => {
  expect(imports.filter(({ path }) => path.startsWith('..')).map(named)).toEqual([]);
});

test('the address of a request begins with "/"', () => {
  const wrong = files.filter(({ file, code }) => !file.includes('.test.') && /['`]api\//.test(code));
  expect(wrong.map(({ file }) => file)).toEqual([]);
});

test('a page is declared with its type', () => {
  const untyped = /^export const (\w+) = lazyPage\b/gm;
  expect(files.flatMap(({ code }) => [...code.matchAll(untyped)].map(([, name]) => name))).toEqual([]);
});

test('a search for its Chinese title finds a page: the comment above it in `pages.ts` names it', () => {
  const page =
    /^(\/\*\*(?:(?!\*\/).)*\*\/\n|\/\/[^\n]*\n)?export const (\w+):(?:(?!\nexport ).)*?=\s+lazyPage/gms;
  const pages = files
    .filter(({ file }) => file.endsWith('/pages.ts'))
    .flatMap(({ code }) => [...code.matchAll(page)]);
  const untitled = pages.filter(([, comment = '']) => !/\p{Script=Han}/u.test(comment));
  expect(untitled.map(([, , name]) => name)).toEqual([]);
});

test('events are declared in the table of `XEvent` only', () => {
  expect(files.filter(({ code }) => /^declare module/m.test(code)).map(({ file }) => file)).toEqual([]);
});

test('an exported name has one meaning: only one file declares it', () => {
  const declaration = /^export (?:async |abstract )?(?:const|let|function|class|type|interface|enum) (\w+)/gm;
  const places = new Map<string, Set<string>>();
  for (const { file, code } of files) {
    for (const [, name = ''] of code.matchAll(declaration)) {
      // `lazyPage(() => import('#/visits'), 'VisitPage')` only passes on the page of that name.
      if (file.endsWith('/pages.ts') && code.includes(`'${name}'`)) continue;
      places.set(name, (places.get(name) ?? new Set<string>()).add(file));
    }
  }
  const twice = [...places].filter(([, own]) => own.size > 1);
  expect(twice.map(([name, own]) => `${name}: ${[...own].join(', ')}`)).toEqual([]);
});
