/** A stepper goes on in the last decimal of its value: 2.35 by 0.01, 3 by 1. */
export function stepped(value: number, direction: 1 | -1, whole?: boolean): number {
  const step = whole ? 1 : 10 ** -decimalsOf(value);
  const next = value + direction * step;
  // Binary sums leave traces: 0.2 + 0.1 is 0.30000000000000004.
  return next < 0 ? value : Number(next.toFixed(decimalsOf(next)));
}

/** How a stepper writes a number. */
export const shown = (value: number, whole?: boolean) =>
  whole ? String(Math.round(value)) : value.toFixed(decimalsOf(value));

/** The decimals that count; what lies beyond the twelfth comes from calculating. */
export function decimalsOf(value: number): number {
  return (
    value
      .toFixed(12)
      .replace(/\.?0+$/, '')
      .split('.')[1]?.length ?? 0
  );
}
