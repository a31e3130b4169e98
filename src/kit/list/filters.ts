import type { Option } from '../../ui/Chips';
import type { Period } from '../../ui/period';

export type FilterField =
  | { kind: 'text'; label: string; hint: string }
  | { kind: 'one' | 'many'; label: string; options(): Promise<readonly Option[]> }
  | { kind: 'period'; label: string; what: string };

export type FilterFields = Record<string, FilterField>;

interface ValueOf {
  text: string;
  one: Option['value'];
  many: readonly Option['value'][];
  period: Period;
}

/** What the user set. Fields left alone are missing. */
export type FilterValues<Fields extends FilterFields> = {
  [Name in keyof Fields]?: ValueOf[Fields[Name]['kind']];
};

/** What to say when a period has only one end; undefined when all is well. */
export function periodProblem<Fields extends FilterFields>(fields: Fields, values: FilterValues<Fields>) {
  for (const [name, field] of Object.entries(fields)) {
    if (field.kind !== 'period') continue;
    const { from, to } = (values[name] as Period | undefined) ?? {};
    if (from && !to) return `请选择${field.what}结束时间`;
    if (to && !from) return `请选择${field.what}开始时间`;
  }
  return undefined;
}

/** Leaves out what says nothing: blank texts, empty choices and periods without ends. */
export function withoutBlanks<Values extends object>(values: Values): Partial<Values> {
  return Object.fromEntries(Object.entries(values).filter(([, value]) => !isBlank(value))) as Partial<Values>;
}

function isBlank(value: unknown): boolean {
  if (typeof value === 'string') return !value.trim();
  if (typeof value === 'object' && value) return Object.values(value).every(isBlank);
  return value === undefined || value === null;
}
