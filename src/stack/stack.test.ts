import { beforeEach, expect, expectTypeOf, test } from 'vitest';
import { closeTo, goBack, openLayers, type Page, push, reset, stack } from './stack';

const Home: Page = () => null;
const Unit: Page<{ name: string }, number> = () => null;

const open = () => openLayers().map(layer => layer.page);
const settle = () => new Promise(resolve => setTimeout(resolve));

beforeEach(async () => {
  stack.set({ layers: [] });
  reset(Home, {});
  await settle();
});

test('a page answers its opener from wherever it lies', async () => {
  const answer = push(Unit, { name: 'A' });
  expectTypeOf(answer).resolves.toEqualTypeOf<number | undefined>();
  const below = openLayers().at(-1)!;
  void push(Home, {});
  below.close(7);
  below.close(8); // a second tap
  expect(await answer).toBe(7);
  expect(open()).toEqual([Home, Home]);
});

test('the back button closes pages down to one that may want to stay, and never the first', async () => {
  const answers = [push(Unit, { name: 'A' }), push(Unit, { name: 'B' }), push(Unit, { name: 'C' })];
  const guarded = openLayers()[2]!;
  guarded.mayLeave = () => false;
  expect(goBack(3)).toBe(guarded);
  expect(await answers[2]).toBeUndefined();
  expect(open()).toEqual([Home, Unit, Unit]);

  guarded.mayLeave = undefined;
  expect(goBack(9)).toBeUndefined();
  expect(open()).toEqual([Home]);
});

test('closes down to the page that is looked for', async () => {
  const answers = ['A', 'B', 'C'].map(name => push(Unit, { name }));
  expect(closeTo(Unit, ({ name }) => name === 'X')).toBe(false);
  expect(closeTo(Unit, ({ name }) => name === 'A')).toBe(true);
  expect(await Promise.all(answers.slice(1))).toEqual([undefined, undefined]);
  expect(open()).toEqual([Home, Unit]);
});

test('a page that is left while its code still loads does not come in late', async () => {
  let arrive = () => {};
  const Slow: Page = () => null;
  Slow.load = () => new Promise(resolve => (arrive = resolve));
  const answer = push(Slow, {});
  goBack(1);
  arrive();
  expect(await answer).toBeUndefined();
  expect(open()).toEqual([Home]);
});

test('a page whose code cannot be fetched fails its opener and leaves the stack as it was', async () => {
  const Missing: Page = () => null;
  Missing.load = () => Promise.reject(new Error('offline'));
  await expect(push(Missing, {})).rejects.toThrow('offline');
  expect(open()).toEqual([Home]);
});
