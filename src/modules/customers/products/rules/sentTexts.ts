/**
 * The server gets some amounts of a line as texts ("12.5") and others as numbers. A line holds them all as numbers,
 * and here the texts that are sent in their place.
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
