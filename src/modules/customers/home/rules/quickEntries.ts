/** The title says what the entry opens. `image` is stored, but not shown. */
export interface QuickEntry {
  title: string;
  image: string;
}

export interface QuickOrder {
  selected: readonly QuickEntry[];
  available: readonly QuickEntry[];
}

function entriesIn(list: unknown): QuickEntry[] | undefined {
  if (list == null) return [];
  if (!Array.isArray(list) || list.some(one => typeof one !== 'object' || !one)) return undefined;
  const entries = list.map(({ title, image }) => ({ title: title ?? '', image: image ?? '' }));
  const areTexts = entries.every(
    ({ title, image }) => typeof title === 'string' && typeof image === 'string',
  );
  return areTexts ? entries : undefined;
}

/** Undefined if nothing is stored, or if it can't be read. */
export function quickOrderIn(stored: Record<string, unknown> | undefined): QuickOrder | undefined {
  const selected = stored && entriesIn(stored.selected);
  return selected && { selected, available: entriesIn(stored.available) ?? [] };
}

/** The entry goes to the end of the other group. */
export function afterBadgeTap({ selected, available }: QuickOrder, entry: QuickEntry): QuickOrder {
  const toggled = (group: readonly QuickEntry[]) =>
    group.includes(entry) ? group.filter(other => other !== entry) : [...group, entry];
  return { selected: toggled(selected), available: toggled(available) };
}

/** Moves the entry to this position among the selected ones. */
export function afterEntryDrop(order: QuickOrder, entry: QuickEntry, place: number): QuickOrder {
  const selected = order.selected.filter(other => other !== entry);
  selected.splice(place, 0, entry);
  return { ...order, selected };
}
