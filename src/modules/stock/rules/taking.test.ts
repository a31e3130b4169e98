import { expect, test } from 'vitest';
import {
  batchEntry,
  batchOfEntry,
  missingBefore,
  NO_SHELF_DATES,
  type Taken,
  withBatch,
  withDates,
  withPlace,
} from './taking';

const [a, b] = [
  { id: 'a', name: 'A-01' },
  { id: 'b', name: 'B-01' },
];
const [first, second] = [
  { id: '1', no: 'PC1' },
  { id: '2', no: 'PC2' },
];
const dates = { ...NO_SHELF_DATES, produceDate: '2026-05-01' };
const later = { ...NO_SHELF_DATES, produceDate: '2026-06-01' };
const all: Taken = { place: a, batch: first, dates, serials: [{ sequenceNo: 'SN1' }] };
const onlyPlace: Taken = { place: a, serials: [] };

test.each<[string, Taken, Taken]>([
  ['another place', withPlace(all, b, 9), { place: b, serials: [], stock: 9 }],
  ['no place', withPlace(all, undefined, undefined), { serials: [], stock: 0 }],
  ['the same place keeps the stock of the batch', withPlace(all, a, 90), all],
  ['the same place renews its stock', withPlace(onlyPlace, a, 4), { ...onlyPlace, stock: 4 }],
  ['the same place, not loaded', withPlace(onlyPlace, a, undefined), onlyPlace],
  ['another batch', withBatch(all, second, 3), { place: a, batch: second, serials: [], stock: 3 }],
  ['the same batch', withBatch(all, first, 3), { ...all, stock: 3 }],
  [
    'the dates of another row',
    withDates(all, second, later, 2),
    { place: a, batch: second, dates: later, serials: [], stock: 2 },
  ],
  ['the same dates', withDates(all, first, dates, 2), { ...all, stock: 2 }],
])('%s', (_, now, expected) => expect(now).toEqual(expected));

const everything = { productFeature: { isBatchManagementEnabled: true, isShelfLifeManagementEnabled: true } };

test.each([
  ['batch', everything, { serials: [] }, 'place'],
  ['batch', everything, onlyPlace, undefined],
  ['dates', everything, onlyPlace, 'batch'],
  ['dates', {}, onlyPlace, undefined],
  ['serials', everything, { ...onlyPlace, batch: first }, 'dates'],
  ['serials', everything, all, undefined],
] as const)('what is missing before %s, case %#', (step, line, taken, missing) =>
  expect(missingBefore(step, line, taken)).toBe(missing),
);

test.each([
  ['7&PC1', '7', 'PC1'],
  ['&PC1', '', 'PC1'],
  ['7&R&D', '7', 'R&D'],
  ['PC1', 'PC1', 'PC1'],
])('the batch entry %s', (entry, id, no) => {
  expect(batchOfEntry(entry)).toEqual({ id, no });
  expect(batchEntry({ id, no })).toBe(entry);
});
