import { localIso, parseDate } from '#/core/format/dates';
import type { Option } from '#/ui/inputs/Chips';
import type { NumberRange } from '#/ui/inputs/NumberRangeInput';
import type { Period } from '#/ui/inputs/period';

/** One condition in a filter drawer or page. It is sent under its own name; a period or range under its two `ends`. */
export type FilterField =
  | { kind: 'text'; label: string; hint: string }
  | (Choice & { kind: 'one' })
  | (Choice & { kind: 'many' })
  | PickedFilter
  | PeriodField
  | RangeField;

/** Whole numbers from one end to the other. An end that is 0 is not sent. */
interface RangeField {
  kind: 'range';
  label: string;
  unit: string;
  ends: readonly [min: string, max: string];
}

interface PeriodField {
  kind: 'period';
  label: string;
  /** Used when one end is missing: "请选择创建结束时间". */
  what?: string;
  /** The server's keys for both ends. */
  ends?: readonly [from: string, to: string];
  /** The server's key for both ends as a list of two. It is sent besides `ends`. */
  pair?: string;
  /** The user chooses days, and the last day counts to its end. Otherwise each end has a time. */
  days?: boolean;
}

interface Choice {
  label: string;
  /** `args` are what the page was opened with. */
  options(args?: any): Promise<readonly Option[]>;
  /** The title of the picker on a filter page. "请选择" and the label by default. */
  ask?: string;
}

/** Things that are chosen on another page or in a sheet, such as people or industries. */
export interface PickedFilter {
  kind: 'picked';
  label: string;
  pick(current: readonly any[]): Promise<readonly any[] | undefined>;
  nameOf(thing: any): string | null;
  /** What is sent for each thing. The thing itself by default. */
  send?(thing: any): unknown;
}

export type FilterFields = Record<string, FilterField>;

interface Values {
  text: string;
  one: Option['value'];
  many: readonly Option['value'][];
  period: Period;
  range: NumberRange;
}

type ValueOf<Field extends FilterField> = Field extends PickedFilter
  ? NonNullable<Awaited<ReturnType<Field['pick']>>>
  : Values[Exclude<Field, PickedFilter>['kind']];

/** The values that the user has set. The others are missing. */
export type FilterValues<Fields extends FilterFields> = { [Name in keyof Fields]?: ValueOf<Fields[Name]> };

/** The message for a period with only one end. Undefined if there is none. */
export function periodProblem<Fields extends FilterFields>(fields: Fields, values: FilterValues<Fields>) {
  for (const [name, field] of Object.entries(fields)) {
    const problem = field.kind === 'period' && missingEnd(values[name] as Period | undefined, field.what);
    if (problem) return problem;
  }
  return undefined;
}

export function missingEnd({ from, to }: Period = {}, what = ''): string | undefined {
  if (from && !to) return `请选择${what}结束时间`;
  if (to && !from) return `请选择${what}开始时间`;
  return undefined;
}

/** The filters as they are sent. */
export function filterBody<Fields extends FilterFields>(fields: Fields, values: FilterValues<Fields>) {
  const parts = Object.entries(values).map(([name, value]) => {
    const field = fields[name];
    if (field?.kind === 'period' && (field.ends || field.pair)) return periodBody(field, value as Period);
    if (field?.kind === 'range') return rangeBody(field.ends, value as NumberRange);
    if (field?.kind === 'picked' && field.send)
      return { [name]: (value as readonly unknown[]).map(field.send) };
    return { [name]: value };
  });
  return Object.assign({}, ...parts) as Record<string, unknown>;
}

const rangeBody = ([first, last]: readonly [string, string], { min, max }: NumberRange) => ({
  ...(min > 0 && { [first]: min }),
  ...(max > 0 && { [last]: max }),
});

function periodBody({ ends, pair, days }: PeriodField, period: Period) {
  const end = (text: string | undefined, time: string) =>
    text && localIso(parseDate(days ? text.slice(0, 10) + time : text));
  const [from, to] = [end(period.from, 'T00:00:00'), end(period.to, 'T23:59:59')];
  return {
    ...(pair && from && to && { [pair]: [from, to] }),
    ...(ends && from && { [ends[0]]: from }),
    ...(ends && to && { [ends[1]]: to }),
  };
}

/** Leaves out empty values (blank texts, empty lists, periods without ends) and trims the texts. */
export function withoutBlanks<Values extends object>(values: Values): Partial<Values> {
  const kept = Object.entries(values).filter(([, value]) => !isBlank(value));
  return Object.fromEntries(
    kept.map(([name, value]) => [name, typeof value === 'string' ? value.trim() : value]),
  ) as Partial<Values>;
}

function isBlank(value: unknown): boolean {
  if (typeof value === 'string') return !value.trim();
  if (typeof value === 'object' && value) return Object.values(value).every(isBlank);
  return value === undefined || value === null;
}
