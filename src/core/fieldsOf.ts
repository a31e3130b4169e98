/** What a value from outside holds under its names: nothing when it is no object. */
export const fieldsOf = (value: unknown): Record<string, unknown> =>
  typeof value === 'object' && value && !Array.isArray(value) ? { ...value } : {};
