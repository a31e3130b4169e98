import { expect, test } from 'vitest';
import { afterDepartmentTap, topDepartments, withAllBelow } from './departmentTree';

/** "b<a" is the department b below a. Its code is its id. */
const treeOf = (text: string) =>
  text.split(' ').map(entry => {
    const [id = '', parentId = null] = entry.split('<');
    return { id, parentId, code: id };
  });
const idsOf = (units: readonly { id: string }[]) => units.map(({ id }) => id).join('');

test.each([
  ['a parent that the user cannot see', 'c<x a b<a', 'ac'],
  ['a circle', 'b<a a<b', 'ab'],
])('the top level with %s', (_, tree, top) => expect(idsOf(topDepartments(treeOf(tree)))).toBe(top));

test('everything below a department follows it, and a circle ends', () => {
  const all = treeOf('a<d c<a b<a d<b e');
  expect(idsOf(withAllBelow(all, [all[0]!], all[0]!))).toBe('abdc');
});

test.each([
  ['all below it', 'a b<a c<a d<b', 'a', 'abdc'],
  ['the parents that it completes', 'a b<a c<b d<b', 'cd', 'cdba'],
  ['a parent that keeps one child', 'a b<a c<a d<b', 'ab', 'ac'],
  ['parents that lose their last child', 'a b<a c<b', 'ac', ''],
  ['a circle', 'a<b b<a', 'a', 'ab'],
])('a tap on a department, and %s', (_, tree, taps, ticked) => {
  const all = treeOf(tree);
  let chosen: readonly (typeof all)[number][] = [];
  for (const tap of taps) chosen = afterDepartmentTap(all, chosen, all.find(({ id }) => id === tap)!);
  expect(idsOf(chosen)).toBe(ticked);
});
