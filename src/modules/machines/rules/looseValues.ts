import { fieldsOf } from '#/core/fieldsOf';

// The terminals' settings come with numbers as texts, texts as numbers, and keys left out.

export const looseText = (value: unknown, missing = '') => String(value ?? missing);

export function looseInteger(value: unknown): number | undefined {
  const text = looseText(value).trim();
  return /^[-+]?\d+$/.test(text) ? Number(text) : undefined;
}

/** A whole number as text, so that a long id keeps all its digits. */
export const looseDigits = (value: unknown) =>
  looseInteger(value) === undefined ? undefined : String(BigInt(looseText(value)));

export function looseReal(value: unknown): number | undefined {
  const text = looseText(value).trim();
  return text && Number.isFinite(Number(text)) ? Number(text) : undefined;
}

export const looseList = (value: unknown): unknown[] => (Array.isArray(value) ? value : []);

/** The objects of a list, without the empty ones. */
export const looseObjects = (value: unknown) =>
  looseList(value)
    .map(fieldsOf)
    .filter(fields => Object.keys(fields).length > 0);
