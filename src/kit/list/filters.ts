import type { TokenScope } from '../../core/XHttp';
import type { Option } from '../../ui/Chips';
import type { Period } from '../../ui/period';

/** One condition of a filter drawer or page. */
export type FilterField =
  | { kind: 'text'; label: string; hint: string }
  | (Choice & { kind: 'one' })
  | (Choice & { kind: 'many' })
  | PickedField
  /** `what` tells several periods of a list apart when one lacks an end. */
  | { kind: 'period'; label: string; what?: string };

interface Choice {
  label: string;
  options(scope?: TokenScope): Promise<readonly Option[]>;
  /** The title of its picker on a filter page, if not "请选择" and the label. */
  ask?: string;
}

/** Things that are chosen on a page or sheet of their own, such as people or industries. */
export interface PickedField {
  kind: 'picked';
  label: string;
  pick(current: readonly any[]): Promise<readonly any[] | undefined>;
  nameOf(thing: any): string | null;
}

export type FilterFields = Record<string, FilterField>;

interface Values {
  text: string;
  one: Option['value'];
  many: readonly Option['value'][];
  period: Period;
}

type ValueOf<Field extends FilterField> = Field extends PickedField
  ? NonNullable<Awaited<ReturnType<Field['pick']>>>
  : Values[Exclude<Field, PickedField>['kind']];

/** What the user set. Fields left alone are missing. */
export type FilterValues<Fields extends FilterFields> = { [Name in keyof Fields]?: ValueOf<Fields[Name]> };

/** What to say when a period has only one end; undefined when all is well. */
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

/** Leaves out what says nothing: blank texts and those around a text, empty choices and periods without ends. */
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
