import { Refusal, type Session } from './Api';
import type { Organisation } from './people/people';

/** Data that each organisation has for itself, made when it is first asked for. */
export function perOrganisation<Data>(make: (organisation: Organisation) => Data) {
  const made = new Map<Organisation, Data>();
  return ({ organisation }: Session): Data => {
    if (!organisation) throw new Refusal(403, '请先进入组织');
    if (!made.has(organisation)) made.set(organisation, make(organisation));
    return made.get(organisation)!;
  };
}

/** The row with this id, or the usual refusal. */
export function rowOf<Row extends { id: string }>(rows: readonly Row[], id: string | undefined): Row {
  const row = rows.find(row => row.id === id);
  if (!row) throw new Refusal(403, '数据不存在或已被删除');
  return row;
}

/**
 * Filters rows for a list request. A text must be contained in the row's text, a list must contain the row's value,
 * and other values must be equal. Empty criteria and unknown keys are ignored.
 */
export function matching<Row extends Record<string, any>>(
  rows: readonly Row[],
  criteria: Record<string, any>,
): Row[] {
  const given = Object.entries(criteria).filter(([, value]) => value != null && value !== '');
  return rows.filter(row =>
    given.every(([key, value]) => {
      if (!(key in row)) return true;
      if (Array.isArray(value))
        return value.length === 0 || value.some(one => String(one) === String(row[key]));
      const own = row[key];
      return typeof own === 'string' ? own.includes(String(value)) : String(own) === String(value);
    }),
  );
}

/** The element at this index. After the last one, the list starts again. */
export const pick = <T>(list: readonly T[], index: number): T => list[index % list.length]!;
