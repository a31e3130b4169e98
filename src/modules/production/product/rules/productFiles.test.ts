/*
 * Tests how product files are filtered, grouped and sorted, and how their sizes are written.
 */
import { expect, test } from 'vitest';
import { formatFileSize, groupsOfProductFiles } from './productFiles';

test('files of other modules are left out, and the known types come first', () => {
  const rows = [
    ['a', 5, null, 0],
    ['b', 9, 'MES,WMS', 2],
    ['c', null, '', 0],
    ['d', 2, 'MES', 0],
    ['e', 9, null, null],
    ['f', 1, 'WMS', 0],
    ['g', 1, 'mes', 0],
    ['h', 0, null, 1],
  ] as const;
  // Files f and g drop out: one names only another module, the other has 'mes' in small letters. A
  // null sort puts e before b, and a null type joins type 0.
  const groups = groupsOfProductFiles(
    rows.map(([name, productAttachmentType, moduleType, sort]) => ({
      name,
      productAttachmentType,
      moduleType,
      sort,
    })),
  );
  expect(groups.map(({ type, files }) => `${type} ${files.map(file => file.name).join('')}`)).toEqual([
    '2 d',
    '9 eb',
    '5 a',
    '0 ch',
  ]);
});

// The unit changes at exactly 1024 × 1024 bytes. One byte less still rounds to 1024.00 KB.
test.each([
  [null, '--'],
  [0, '0.00 KB'],
  [1_048_575, '1024.00 KB'],
  [1_048_576, '1.00 MB'],
])('%s bytes are shown as %s', (bytes, text) => expect(formatFileSize(bytes)).toBe(text));
