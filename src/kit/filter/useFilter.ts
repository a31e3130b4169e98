import { useEffect, useState } from 'react';
import { SPUtils } from '#/core/SPUtils';
import { type EventName, useEvent } from '#/core/XEvent';
import type { FilterField } from '#/kit/list/filters';

/** What was chosen, as it is stored and told to the lists: texts, of which the empty ones say nothing. */
export type SavedFilter<Key extends string = string> = Record<Key, string>;

/**
 * A condition, and the keys that keep it: of a text its own, of a choice those of its value and its name,
 * of a period those of both ends. Chosen things are kept as JSON. A page has no room to choose many.
 */
export type PageField<Key extends string = string> = Exclude<FilterField, { kind: 'many' | 'range' }> & {
  keys: readonly Key[];
};

/** A filter that several lists share. It is set on a page of its own, made by `filterPage`. */
export interface FilterDefinition<Key extends string> {
  /** The event that brings what was chosen to the lists. */
  name: Extract<EventName, `${string}filter`>;
  /** What is stored when nothing is chosen, with all keys in their order. */
  empty: SavedFilter<Key>;
  fields: readonly PageField<NoInfer<Key>>[];
}

/** Where the filter page finds again what was chosen. */
export const storeKeyOf = (name: string) => `${name}-key`;

/**
 * Holds the filter for all lists of a page, also for one that is opened after it was set.
 * It begins empty, and ends with the page.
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
