import { expect, test } from 'vitest';
import { type Draw, overdrawn } from './overdrawn';
import { NO_SHELF_DATES, type TakenBatch } from './taking';

function draw(basicUnits: number, available: number | null, more: Partial<Draw> = {}): Draw {
  return { skuId: 'bolt', taken: from('a'), basicUnits, rate: 1, available, ...more };
}
const from = (place: string, batch?: string, ...serials: string[]) => ({
  place: { id: place, name: place },
  batch: batch ? { id: batch, no: batch } : undefined,
  serials: serials.map(sequenceNo => ({ sequenceNo })),
});
const madeOn = (produceDate: string, batch?: TakenBatch) => ({
  taken: { ...from('a'), batch, dates: { ...NO_SHELF_DATES, produceDate } },
});

test.each<[string, Draw[], string | undefined]>([
  ['all there is', [draw(10, 10)], undefined],
  ['one more', [draw(11, 10)], '"产品分录1"不得大于可用库存10'],
  ['an unknown stock is left to the server', [draw(11, null)], undefined],
  ['tenths add up exactly', [draw(0.1, 0.3), draw(0.2, 0.3)], undefined],
  [
    'two lines of one stock',
    [draw(6, 10), draw(9, 10, { skuId: 'nut' }), draw(5, 10)],
    '"产品分录1"、"产品分录3"取自同一库存，合计不得大于可用库存10',
  ],
  ['a line has heard of more', [draw(6, 10), draw(6, 12)], undefined],
  ['two production dates', [draw(6, 6, madeOn('2026-05-01')), draw(6, 6, madeOn('2026-06-01'))], undefined],
  [
    'one production date, proposed and picked',
    [draw(4, 6, madeOn('2026-05-01')), draw(4, 6, madeOn('2026-05-01T00:00:00.000', { id: '7', no: '' }))],
    '"产品分录1"、"产品分录2"取自同一库存，合计不得大于可用库存6',
  ],
  ['two places', [draw(6, 10), draw(6, 10, { taken: from('b') })], undefined],
  ['two batches', [draw(6, 6, { taken: from('a', '1') }), draw(6, 6, { taken: from('a', '2') })], undefined],
  [
    'boxes and pieces of one stock',
    [draw(24, 2.5, { rate: 12 }), draw(7, 30)],
    '"产品分录1"、"产品分录2"取自同一库存，合计不得大于可用库存2.5',
  ],
  ['all pieces of a stock whose figure is cut', [draw(2, 0.6666, { rate: 3 })], undefined],
  [
    'one serial number in two lines',
    [draw(1, 9, { taken: from('a', '', 'SN1') }), draw(2, 9, { taken: from('a', '', 'SN2', 'SN1') })],
    '"产品分录2"序列号在分录行中重复：SN1',
  ],
])('%s', (_, draws, message) => expect(overdrawn(draws)).toBe(message));

test('an edited document may keep what it holds, but only in the same place', () => {
  const saved = [draw(6, 0), draw(5, 0)];
  expect(overdrawn(saved, saved)).toBeUndefined();
  expect(overdrawn([draw(6, 0), draw(6, 0)], saved)).toBeDefined();
  expect(overdrawn([draw(6, 5, { taken: from('b') })], saved)).toBeDefined();
});
