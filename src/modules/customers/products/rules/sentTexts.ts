/**
 * The server gets some amounts of a line as texts ("12.5") and others as numbers.
 * A line keeps all amounts as numbers. The texts to send in their place are kept here.
 */
export interface SentTexts<Key extends string> {
  sentTexts: { [Name in Key]?: string };
}

/** From now on these amounts are sent as numbers. */
export function asNumbers<Key extends string>(line: SentTexts<Key>, ...keys: NoInfer<Key>[]): SentTexts<Key> {
  const sentTexts = { ...line.sentTexts };
  for (const key of keys) delete sentTexts[key];
  return { sentTexts };
}

export const withSentTexts = ({ sentTexts, ...values }: SentTexts<string>): Record<string, unknown> => ({
  ...values,
  ...sentTexts,
});
