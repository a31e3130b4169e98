import { expect, test } from 'vitest';
import {
  attachmentSize,
  formatDouble,
  formatLeftSecondsTime,
  formatSize,
  formatTaskDuration,
  formatTwoDecimals,
  getFileInfo,
} from './formats';

const pickedSize = (size: number) => getFileInfo({ name: 'a.pdf', size } as File).fileSize;

test.each([
  [formatDouble, 12, '12'],
  [formatDouble, 100.25, '100.25'],
  [formatDouble, 0.1 + 0.2, '0.30000000000000004'],
  [formatDouble, 1.5e-7, '0.00000015'],
  [formatDouble, 1e21, '1000000000000000000000'],
  [formatDouble, null, undefined],
  [formatTwoDecimals, 12, '12.00'],
  [formatTwoDecimals, 12.5, '12.50'],
  [formatTwoDecimals, null, undefined],
  [formatLeftSecondsTime, 90_061, '1天1小时1分1秒'],
  [formatLeftSecondsTime, 3900, '1小时5分0秒'],
  [formatLeftSecondsTime, 86_400, '1天0小时0分0秒'],
  [formatLeftSecondsTime, 59, '59秒'],
  [formatLeftSecondsTime, 1.9, '1秒'],
  [formatLeftSecondsTime, 0, ''],
  [formatLeftSecondsTime, -1, ''],
  [pickedSize, 0, '0 B'],
  [pickedSize, 1023, '1023.00 B'],
  [pickedSize, 1024, '1.00 KB'],
  [pickedSize, 1536, '1.50 KB'],
  [pickedSize, 1024 ** 2, '1.00 MB'],
  [attachmentSize, 1023, '1023 B'],
  [attachmentSize, 1536, '1.5 KB'],
  [attachmentSize, 1024 ** 2, '1.00 MB'],
  [formatSize, 0, '0.00B'],
  [formatSize, 1024, '1024.00B'],
  [formatSize, 1536, '1.50K'],
  [formatSize, 1024 ** 2, '1024.00K'],
  [formatSize, 1024 ** 2 + 1, '1.00M'],
  [formatSize, 2048 * 1024 ** 3, '2048.00G'],
] as [(value: number | null) => string | undefined, number | null, string | undefined][])(
  '%o of %s is %s',
  (format, value, text) => {
    expect(format(value)).toBe(text);
  },
);

test('a task takes as long as its times are apart', () => {
  expect(formatTaskDuration('2024-05-01T08:00:00Z', '2024-05-01T16:00:01.900')).toBe('1秒');
  expect(formatTaskDuration('2024-05-01T08:00:00Z', null)).toBe('');
  expect(formatTaskDuration('soon', '2024-05-01')).toBe('');
});
