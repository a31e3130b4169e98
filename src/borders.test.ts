import { readdirSync, readFileSync } from 'node:fs';
import { dirname, join } from 'node:path';
import { expect, test } from 'vitest';

/** Each folder may use those that stand before it, and itself. */
const order = [['records'], ['core', 'phone'], ['stack'], ['ui'], ['kit'], ['modules'], ['app']];
const rankOf = (folder: string) => order.findIndex(folders => folders.includes(folder));

test('imports go downwards only, and a module is entered through its index', () => {
  const wrong: string[] = [];
  const files = readdirSync('src', { recursive: true, encoding: 'utf8' }).filter(name =>
    /\/.*\.tsx?$/.test(name),
  );
  for (const file of files.map(name => `src/${name}`)) {
    const [, folder, module] = file.split('/');
    for (const [, path] of readFileSync(file, 'utf8').matchAll(/(?:from|import\() ?'(\.[^']+)'/g)) {
      const target = join(dirname(file), path!);
      const [, targetFolder, targetModule, inside] = target.split('/');
      const isOutside = targetFolder !== folder || (folder === 'modules' && targetModule !== module);
      if (!target.startsWith('src/') || !isOutside) continue;
      const isInside = targetFolder === 'modules' && inside !== undefined;
      if (rankOf(targetFolder!) > rankOf(folder!) || isInside) wrong.push(`${file} → ${path}`);
    }
  }
  expect(wrong).toEqual([]);
});
