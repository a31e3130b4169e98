import { expect, test, vi } from 'vitest';
import { CallFailed } from '#/core/http/CallFailed';
import { notices } from '#/core/notices';
import { Form } from '#/kit/form/Form';
import { linesOf } from '#/kit/form/lines';
import type { Draft, DraftChanges, SourceField } from './definition';
import { Filling } from './Filling';

interface Head {
  sourceNo: string | null;
}
interface Line {
  name: string;
  batchNo?: string;
  quantity?: number;
  made?: string;
}

/** A request that the test answers when it wants to. */
function slow<Answer>() {
  const asked: { about: unknown; resolve(answer: Answer): void; reject(error: unknown): void }[] = [];
  const ask = (about: unknown) =>
    new Promise<Answer>((resolve, reject) => asked.push({ about, resolve, reject }));
  const settle = () => new Promise(done => setTimeout(done));
  return {
    ask,
    asked,
    answer(index: number, answer: Answer) {
      asked[index]!.resolve(answer);
      return settle();
    },
    fail(index: number, error: unknown) {
      asked[index]!.reject(error);
      return settle();
    },
  };
}

function open(first: Partial<Draft<Head, Line>> = {}, completesInAnyOrder = false) {
  const form = new Form<Draft<Head, Line>>({
    sourceNo: null,
    isNew: true,
    lines: [],
    files: [],
    ...first,
  });
  const [sources, batches] = [slow<DraftChanges<Head, Line>>(), slow<Partial<Line>>()];
  const renewals = slow<Partial<Line>>();
  const renewed = vi.fn();
  const renew = { from: (line: Line) => line.made, ask: renewals.ask, done: renewed };
  const closing = new AbortController();
  const filling = new Filling<Head, Line>(
    { complete: batches.ask, completesInAnyOrder, renew },
    form,
    closing.signal,
  );
  filling.start();
  const source: SourceField<Head, Line> = {
    kind: 'source',
    label: '来源单据',
    key: 'sourceNo',
    pick: async () => undefined,
    take: sources.ask,
  };
  const lines = linesOf(
    () => form.values.lines,
    all => form.change({ lines: all }),
  );
  const choose = (no: string, keepsSame = false) => filling.take({ ...source, keepsSame }, { id: no, no });
  return { form, lines, sources, batches, renewals, renewed, closing, choose, filling };
}

const named = (...names: string[]) => names.map(name => ({ name }));
const refused = new CallFailed('refused', 403, { error: { message: '没有编码规则' } });

test('the source that was chosen last wins, however the older ones end', async () => {
  const { form, sources, choose } = open();
  const taken = [choose('A'), choose('B'), choose('C')];
  await sources.answer(2, { sourceNo: 'C', lines: named('c') });
  await sources.answer(0, { sourceNo: 'A', lines: named('a') });
  await sources.fail(1, refused);
  await Promise.all(taken);
  expect(form.values).toMatchObject({ sourceNo: 'C', lines: named('c') });
});

test('a source that fails to load leaves the old one whole', async () => {
  const { form, sources, choose } = open({ sourceNo: 'A', lines: named('a') });
  const failing = expect(choose('B')).rejects.toBe(refused);
  await sources.fail(0, refused);
  await failing;
  expect(form.values).toMatchObject({ sourceNo: 'A', lines: named('a') });
});

test('going back ends the loading of a source, and sending does not wait for it', async () => {
  const { form, sources, choose, filling } = open({ sourceNo: 'A', lines: [] });
  void choose('B');
  const isComplete = form.isComplete();
  filling.stopTaking();
  expect(await isComplete).toBe(true);
  await sources.answer(0, { sourceNo: 'B' });
  expect(form.values.sourceNo).toBe('A');
});

test('choosing the present source again can keep the lines, and drops one that is still loading', async () => {
  const { form, sources, choose } = open({ sourceNo: 'A', lines: named('a') });
  void choose('B', true);
  await choose('A', true);
  await sources.answer(0, { sourceNo: 'B', lines: [] });
  expect(sources.asked).toHaveLength(1);
  expect(form.values).toMatchObject({ sourceNo: 'A', lines: named('a') });
});

test('choosing the present source again brings the lines that could not be loaded before', async () => {
  const { form, sources, choose } = open({ sourceNo: 'A', lines: [] });
  const taken = choose('A', true);
  await sources.answer(0, { sourceNo: 'A', lines: named('a') });
  await taken;
  expect(form.values.lines).toEqual(named('a'));
});

test('lines are completed one after the other, around what the user does meanwhile', async () => {
  const { form, lines, batches } = open({ lines: named('a', 'b', 'c', 'd') });
  const [a, b, c] = form.values.lines;
  expect(batches.asked).toHaveLength(1);
  lines.change(a!, { quantity: 5 });
  lines.change(b!, { batchNo: 'typed' });
  await batches.answer(0, { batchNo: 'PC1' });
  await batches.answer(1, { batchNo: 'PC2' });
  lines.remove(c!);
  await batches.answer(2, { batchNo: 'PC3' });
  await batches.answer(3, { batchNo: 'PC4' });
  expect(form.values.lines).toEqual([
    { name: 'a', quantity: 5, batchNo: 'PC1' },
    { name: 'b', batchNo: 'typed' },
    { name: 'd', batchNo: 'PC4' },
  ]);
});

test('requests that only read are sent side by side, each line once', async () => {
  const names = [...'abcdefgh'];
  const { form, batches } = open({ lines: named(...names) }, true);
  expect(batches.asked).toHaveLength(6);
  await batches.answer(3, { batchNo: 'PC1' });
  await batches.fail(0, lost);
  for (const index of [1, 2, 4, 5, 6, 7]) await batches.answer(index, {});
  expect(batches.asked.map(({ about }) => (about as Line).name)).toEqual(names);
  expect(form.values.lines[3]).toEqual({ name: 'd', batchNo: 'PC1' });
});

test('the lines of a replaced source are not completed, and saving waits for those of the new one', async () => {
  const { form, sources, batches, choose } = open({ lines: named('a1', 'a2') });
  const save = vi.fn();
  void choose('B');
  void form.isComplete().then(save);
  await batches.answer(0, { batchNo: 'PC1' });
  await sources.answer(0, { lines: named('b') });
  await batches.answer(1, { batchNo: 'PC2' });
  expect(save).not.toHaveBeenCalled();
  await batches.answer(2, { batchNo: 'PC3' });
  expect(form.values.lines).toEqual([{ name: 'b', batchNo: 'PC3' }]);
  expect(save).toHaveBeenCalled();
});

const lost = new CallFailed('timeout');

test('a failure costs one line its values; after a lost answer they are asked for again before sending', async () => {
  const { form, batches } = open({ lines: named('a', 'b', 'c') });
  await batches.fail(0, refused);
  expect(notices.state.notice?.text).toBe('没有编码规则');
  await batches.fail(1, lost);
  await batches.answer(2, { batchNo: 'PC1' });
  const isComplete = form.isComplete();
  await batches.answer(3, { batchNo: 'PC2' });
  expect(await isComplete).toBe(true);
  expect(form.values.lines.map(line => line.batchNo)).toEqual([undefined, 'PC2', 'PC1']);
});

test('three failures in a row stop the asking; the form is not complete until all numbers have come', async () => {
  const { form, batches } = open({ lines: named('a', 'b', 'c', 'd') });
  const failThree = async (first: number) => {
    for (const index of [0, 1, 2]) await batches.fail(first + index, lost);
  };
  await failThree(0);
  expect(batches.asked).toHaveLength(3);
  expect((await Promise.all([form.isComplete(), failThree(3)]))[0]).toBe(false);
  expect((await Promise.all([form.isComplete(), failThree(6)]))[0]).toBe(false);
});

test('a date that is picked before the first number has come still gets into the number', async () => {
  const { form, lines, batches, renewals, renewed, closing } = open({ lines: named('a') });
  const save = vi.fn();
  lines.change(form.values.lines[0]!, { made: '0501' });
  void form.isComplete().then(save);
  await batches.answer(0, { batchNo: 'PC1' });
  expect(renewals.asked[0]!.about).toMatchObject({ batchNo: 'PC1', made: '0501' });
  expect(save).not.toHaveBeenCalled();
  await renewals.answer(0, { batchNo: 'PC-0501' });
  expect(form.values.lines[0]!.batchNo).toBe('PC-0501');
  expect(save).toHaveBeenCalledWith(true);

  lines.change(form.values.lines[0]!, { made: '0502' });
  lines.change(form.values.lines[0]!, { batchNo: 'typed' });
  await renewals.answer(1, { batchNo: 'PC-0502' });
  expect(form.values.lines[0]!.batchNo).toBe('typed');

  lines.change(form.values.lines[0]!, { made: '0503' });
  closing.abort();
  await renewals.answer(2, { batchNo: 'PC-0503' });
  // The user hears only of the number that was replaced.
  expect(renewed.mock.calls).toMatchObject([[{ batchNo: 'PC1' }]]);
});

test('sending waits for proposed lines, and hears that they have failed', async () => {
  const proposals = slow<readonly Line[]>();
  const { form } = open({ proposeLines: proposals.ask });
  const isComplete = form.isComplete();
  await proposals.fail(0, lost);
  expect(await isComplete).toBe(false);
});

test('a saved document completes only the lines that are added, and only while its form is open', async () => {
  const { lines, batches, closing } = open({ isNew: false, lines: named('saved') });
  lines.add(...named('a', 'b'));
  closing.abort();
  await batches.answer(0, {});
  expect(batches.asked.map(({ about }) => about)).toEqual(named('a'));
});

test('proposed lines fill an empty form, but never one with a line or a source of the user', async () => {
  const proposals = slow<readonly Line[]>();
  const proposed = () => ({ lines: [], proposeLines: (signal: AbortSignal) => proposals.ask(signal) });
  const { form, lines, sources, choose } = open(proposed());
  void choose('B');
  await sources.answer(0, proposed());
  await proposals.answer(0, named('of the first source'));
  expect(form.values.lines).toEqual([]);
  await proposals.answer(1, named('b'));
  expect(form.values).toMatchObject({ lines: named('b'), proposeLines: undefined });

  void choose('C');
  await sources.answer(1, proposed());
  lines.add({ name: 'by hand' });
  await proposals.answer(2, named('c'));
  expect(form.values.lines).toEqual(named('by hand'));
});

test.each([
  ['picks a line', named('c'), ['c']],
  ['goes back', undefined, ['proposed']],
])('proposed lines come while the picker is open, and the user %s', async (_, picked, left) => {
  const proposals = slow<readonly Line[]>();
  const pickers = slow<readonly Line[] | undefined>();
  const { form, lines, filling } = open({ proposeLines: proposals.ask });
  const adding = filling.adding(() => pickers.ask(undefined));
  await proposals.answer(0, named('proposed'));
  await pickers.answer(0, picked);
  lines.add(...((await adding) ?? []));
  expect(form.values.lines.map(({ name }) => name)).toEqual(left);
});
