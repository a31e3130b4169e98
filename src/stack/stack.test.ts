import { beforeEach, expect, expectTypeOf, test } from 'vitest';
import { openNamed, registerRoutes, resetTo } from './routes';
import { backTo, closeTo, goBack, openLayers, type Page, push, reset, stack } from './stack';

const Home: Page = () => null;
const Unit: Page<{ name: string }, number> = () => null;

const open = () => openLayers().map(layer => layer.page);
const settle = () => new Promise(resolve => setTimeout(resolve));

beforeEach(async () => {
  stack.set({ layers: [], hasLeft: false });
  reset(Home, {});
  await settle();
});

test('a page answers its opener, also when another page is above it', async () => {
  const answer = push(Unit, { name: 'A' });
  expectTypeOf(answer).resolves.toEqualTypeOf<number | undefined>();
  const below = openLayers().at(-1)!;
  void push(Home, {});
  below.close(7);
  below.close(8); // a second tap
  expect(await answer).toBe(7);
  expect(open()).toEqual([Home, Home]);
});

test('a page can say beforehand what its opener is told when the user goes back', async () => {
  const answer = push(Unit, { name: 'A' });
  openLayers().at(-1)!.willAnswer(7);
  goBack(1);
  expect(await answer).toBe(7);

  const later = push(Unit, { name: 'B' });
  openLayers()
    .at(-1)!
    .willAnswer(settle().then(() => 8));
  goBack(1);
  expect(await later).toBe(8);
});

test('the back button closes pages until one has a leave guard or is the first page', async () => {
  const answers = [push(Unit, { name: 'A' }), push(Unit, { name: 'B' }), push(Unit, { name: 'C' })];
  const [first, , guarded] = openLayers();
  guarded!.mayLeave = () => false;
  expect(goBack(3)).toBe(guarded);
  expect(await answers[2]).toBeUndefined();
  await guarded!.back();
  expect(open()).toEqual([Home, Unit, Unit]);

  guarded!.mayLeave = undefined;
  expect(goBack(9)).toBe(first);
  expect(open()).toEqual([Home]);
  await first!.back();
  expect(stack.state.hasLeft).toBe(true);
});

test('a page known by name opens with the texts of its query, and the home shell only once', async () => {
  registerRoutes([
    { name: '/home', page: Home, isFirst: true },
    { name: '/unit', page: Unit },
    { name: '/unit', page: Home },
  ]);
  openNamed('/unit?name=R%26D%20销售&id=7');
  await settle();
  expect(openLayers().at(-1)).toMatchObject({ page: Unit, args: { name: 'R&D 销售', id: '7' } });
  const home = openLayers()[0];
  openNamed('/home');
  expect(openLayers()).toEqual([home]);
  resetTo('/home');
  await settle();
  expect(openLayers()).toHaveLength(1);
  expect(openLayers()[0]).not.toBe(home);
});

test('closes down to the page that is looked for', async () => {
  const answers = ['A', 'B', 'C'].map(name => push(Unit, { name }));
  expect(closeTo(Unit, ({ name }) => name === 'X')).toBe(false);
  expect(closeTo(Unit, ({ name }) => name === 'A')).toBe(true);
  expect(await Promise.all(answers.slice(1))).toEqual([undefined, undefined]);
  expect(open()).toEqual([Home, Unit]);
});

test('on the way back to a page, each page that wants to stay is asked', async () => {
  for (const name of ['A', 'B', 'C', 'D']) void push(Unit, { name });
  const [, a, , c] = openLayers();
  c!.mayLeave = () => true;
  a!.mayLeave = () => false;
  await backTo(Home);
  expect(open()).toEqual([Home, Unit]);
  a!.mayLeave = undefined;
  await backTo(Home);
  expect(open()).toEqual([Home]);
});

test('a page that has been left is not replaced', () => {
  void push(Unit, { name: 'A' });
  const left = openLayers().at(-1)!;
  goBack(1);
  left.replace(Home, {});
  expect(open()).toEqual([Home]);
});

test('a page that is left while its code still loads does not open later', async () => {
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

test('a page whose code is there replaces another in one change, so the history does not move', () => {
  const counts: number[] = [];
  const stop = stack.watch(() => counts.push(openLayers().length));
  void openLayers()[0]!.replace(Unit, { name: 'A' });
  stop();
  expect(counts).toEqual([1]);
});
