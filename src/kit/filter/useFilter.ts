import { type ComponentType, useEffect, useState } from 'react';
import { SPUtils } from '#/core/SPUtils';
import { type EventName, useEvent } from '#/core/XEvent';
import type { FilterField } from '#/kit/list/filters';

/** What the user chose, as it is stored and sent to the lists. All values are texts. An empty text means "not set". */
export type SavedFilter<Key extends string = string> = Record<Key, string>;

/**
 * A condition and the keys under which it is stored. A text has one key. A choice has two, for its value and its name.
 * A period has one for each end. Picked things are stored as JSON under one key.
 */
export type PageField<Key extends string = string> = (
  | Exclude<FilterField, { kind: 'many' | 'range' }>
  | OwnFilter
) & {
  keys: readonly Key[];
};

/** Draws a condition with any component. It gets the text under its key. */
interface OwnFilter {
  kind: 'own';
  label: string;
  Row: ComponentType<{ text: string; onChange(text: string): void }>;
}

/** A filter that several lists share. It is set on a page of its own, made by `filterPage`. */
export interface FilterDefinition<Key extends string> {
  /** The event that brings what was chosen to the lists. */
  name: Extract<EventName, `${string}filter`>;
  /** What is stored when nothing is chosen, with all keys in their order. */
  empty: SavedFilter<Key>;
  fields: readonly PageField<NoInfer<Key>>[];
  /** For a filter that is not stored as texts alone. Flags and null are read back as texts. */
  stored?(filter: SavedFilter<NoInfer<Key>>): Record<string, unknown>;
}

/** The key in the store under which the filter page keeps its values. */
export const storeKeyOf = (name: string) => `${name}-key`;

/**
 * Holds the filter for all lists of a page, also for one that is opened after it was set.
 * It is empty when the page opens, and is emptied when the page closes.
 */
export function useFilter<Key extends string>({ name, empty }: FilterDefinition<Key>) {
  const [filter, setFilter] = useState(empty);
  useEvent(name, chosen => setFilter(chosen as SavedFilter<Key>));
  useEffect(() => {
    const forget = () => SPUtils.setMap(storeKeyOf(name), {});
    forget();
    return forget;
  }, [name]);
  return { filter, isOn: Object.values(filter).some(Boolean) };
}
