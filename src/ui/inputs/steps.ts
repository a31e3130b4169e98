import { formatDouble } from '#/core/format/formats';

/** Decimals beyond this are rounding errors of a calculation. */
export const STEPPER_PLACES = 12;

/** The next value of a stepper. It steps in the last decimal place: 2.35 by 0.01, 3 by 1. Never below 0. */
export function stepped(value: number, direction: 1 | -1, whole?: boolean): number {
  const places = whole ? 0 : (stepperText(value).split('.')[1]?.length ?? 0);
  const next = Number((value + direction * 10 ** -places).toFixed(places));
  return next < 0 ? value : Math.abs(next); // not -0
}

/** How a stepper writes a number: without rounding errors, so 0.1 + 0.2 is "0.3". */
export function stepperText(value: number, whole?: boolean): string {
  if (whole) return formatDouble(Math.round(value));
  return formatDouble(Number(Number(value.toFixed(STEPPER_PLACES)).toPrecision(15)));
}
