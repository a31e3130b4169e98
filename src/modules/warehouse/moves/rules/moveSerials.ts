import { compare, plus, times } from '#/core/format/decimal';

export const MAX_SERIAL_CHARACTERS = 50;
const MAX_GENERATED_SERIALS = 1000;
const MAX_STEP = '99999999999999999999';

/** How serial numbers are made, as the user has typed it. */
interface SerialPattern {
  prefix: string;
  start: string;
  step: string;
  count: string;
}

function patternProblem({ prefix, start, step, count }: SerialPattern) {
  if (!prefix || !start || !step || !count) return '请填写完整的自动生成参数';
  if (!/^\d{1,50}$/.test(start) || !/^\d+$/.test(count)) return '仅限输入数字';
  if (Number(count) < 1 || Number(count) > MAX_GENERATED_SERIALS) return '生成总数须为1至1000';
  if (compare(step, 1) < 0 || compare(step, MAX_STEP) > 0) return `递增量须为1至${MAX_STEP}`;
  if (prefix.length + start.length > MAX_SERIAL_CHARACTERS) return '前缀+起始号的总位数不能超过50位';
  if (start.length < count.length) return '起始号的位数不能小于总数的位数！';
  return undefined;
}

/** The serial numbers of a pattern, or why there are none. A step of at least 1 never gives a number twice. */
export function generatedSerials(pattern: SerialPattern): { serials: string[]; problem?: string } {
  const problem = patternProblem(pattern);
  if (problem) return { serials: [], problem };
  const { prefix, start, step, count } = pattern;
  const serials = Array.from({ length: Number(count) }, (_, index) => {
    // The numbers can be too long for a plain number, so they are rounded as fractions.
    const { numerator, denominator } = plus(start, times(step, index), 0.5);
    return prefix + String(numerator / denominator).padStart(start.length, '0');
  });
  const isTooLong = serials.some(({ length }) => length > MAX_SERIAL_CHARACTERS);
  return isTooLong ? { serials: [], problem: '生成序列号总长度已超过50个字符！' } : { serials };
}

/** What stands between pasted serial numbers. Chinese keyboards write their own signs. */
export const SEPARATORS = { 换行: /\n/, 空格: /[ \u3000]/, 分号: /[;；]/, 逗号: /[,，]/ };

/** Splits a pasted text into serial numbers, without repeats. */
export const splitSerials = (text: string, separator: RegExp) => [
  ...new Set(text.split(separator).filter(Boolean)),
];

/** A message if `serials` can't be added to `existing`. */
export function newSerialsProblem(serials: readonly string[], existing: readonly string[]) {
  if (!serials.length || serials.includes('')) return '请输入序列号';
  if (serials.some(({ length }) => length > MAX_SERIAL_CHARACTERS)) return '序列号长度不能超过50位';
  const there = new Set(existing);
  return serials.some(serial => there.has(serial)) ? '存在重复序列号' : undefined;
}

/** A serial number with a `problem` must be removed before the list can be taken. */
export interface CheckedSerial {
  sequenceNo: string;
  problem?: string;
}

/** `known`: those that the server knows. `occupied`: those of the other lines. */
export const checkedSerials = (
  serials: readonly string[],
  known: ReadonlySet<string>,
  occupied: ReadonlySet<string>,
): CheckedSerial[] =>
  serials.map(sequenceNo => {
    if (!known.has(sequenceNo)) return { sequenceNo, problem: 'PLM不存在' };
    return occupied.has(sequenceNo) ? { sequenceNo, problem: '分录行中重复' } : { sequenceNo };
  });
