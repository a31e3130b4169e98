import { parseDate } from './dates';

type Missing = null | undefined;

/** "12", "12.5", "0.0000001": all decimals, no trailing zeros. Undefined when missing, which rows show as "--". */
export function formatDouble(value: number): string;
export function formatDouble(value: number | Missing): string | undefined;
export function formatDouble(value: number | Missing) {
  if (value == null) return undefined;
  const text = String(value);
  if (!text.includes('e')) return text;
  return value.toLocaleString('en-US', { useGrouping: false, maximumFractionDigits: 20 });
}

/** "12.0", "12.5": always with at least one decimal. */
export const formatReal = (value: number) =>
  Number.isInteger(value) ? `${formatDouble(value)}.0` : formatDouble(value);

/** "12.50". Undefined when missing, which rows show as "--". */
export const formatTwoDecimals = (value: number | Missing) => value?.toFixed(2);

/** "1天0小时3分20秒": from the greatest unit that is needed down to seconds. Empty for no time. */
export function formatLeftSecondsTime(seconds: number): string {
  const s = Math.trunc(seconds);
  if (!(s > 0)) return '';
  const units = [
    [Math.trunc(s / 86_400), '天'],
    [Math.trunc(s / 3600) % 24, '小时'],
    [Math.trunc(s / 60) % 60, '分'],
    [s % 60, '秒'],
  ] as const;
  return units
    .slice(units.findIndex(([count]) => count > 0))
    .flat()
    .join('');
}

export const formatTaskDuration = (start: string | Missing, end: string | Missing) =>
  start && end ? formatLeftSecondsTime((parseDate(end).getTime() - parseDate(start).getTime()) / 1000) : '';

/** The name and size of a picked file: "1.50 KB". */
export const getFileInfo = ({ name, size }: File) => ({ fileName: name, fileSize: pickedSize(size) });

function pickedSize(bytes: number) {
  const [size, unit] = inUnits(bytes, ['B', 'KB', 'MB', 'GB', 'TB', 'PB'], value => value >= 1024);
  return size ? `${size.toFixed(2)} ${unit}` : '0 B';
}

/** The size of an attachment: "1.5 KB", "2.25 MB". */
export function attachmentSize(bytes: number): string {
  if (bytes < 1024) return `${bytes} B`;
  return bytes < 1024 ** 2 ? `${(bytes / 1024).toFixed(1)} KB` : `${(bytes / 1024 ** 2).toFixed(2)} MB`;
}

/** The size of the cache: "1.50K". */
export function formatSize(bytes: number): string {
  const [size, unit] = inUnits(bytes, ['B', 'K', 'M', 'G'], value => value > 1024);
  return `${size.toFixed(2)}${unit}`;
}

function inUnits(size: number, units: string[], isTooMuch: (size: number) => boolean): [number, string] {
  const [unit, ...greater] = units;
  return greater.length && isTooMuch(size) ? inUnits(size / 1024, greater, isTooMuch) : [size, unit!];
}
