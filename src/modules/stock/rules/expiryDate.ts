import { formatDate, parseDate } from '#/core/format/dates';

/** How long a product lasts. */
export interface ShelfLifeRule {
  timeUnit: number | null;
  shelfLifePeriod: number | null;
  expirationCalculationMethod: number | null;
}

const MONTHS = 2;
const YEARS = 3;
/** The production date counts as the first day of the period. */
const FROM_SAME_DAY = 1;
const FROM_NEXT_DAY = 2;

/** The expiry date for a production date: "2027-05-01". Null if the rule is incomplete. */
export function expiryDate(made: string | null, rule: ShelfLifeRule | null | undefined): string | null {
  const { timeUnit, shelfLifePeriod, expirationCalculationMethod: method } = rule ?? {};
  if (!made || timeUnit == null || shelfLifePeriod == null) return null;
  if (method !== FROM_SAME_DAY && method !== FROM_NEXT_DAY) return null;
  const end = parseDate(made);
  const period = Math.trunc(shelfLifePeriod);
  if (timeUnit === MONTHS) end.setMonth(end.getMonth() + period);
  else if (timeUnit === YEARS) end.setFullYear(end.getFullYear() + period);
  else end.setDate(end.getDate() + period);
  if (method === FROM_SAME_DAY) end.setDate(end.getDate() - 1);
  return formatDate(end, 'yyyy-MM-dd') ?? null;
}
