import { useEffect, useState } from 'react';
import { SPUtils } from '../../core/SPUtils';
import { type EventName, useEvent } from '../../core/XEvent';
import type { FilterField, FilterValues } from '../list/filters';

/** A filter page has no room to choose many. */
export type PageFields = Record<string, Exclude<FilterField, { kind: 'many' }>>;

/** A filter that several lists share. It is set on a page of its own, made by `filterPage`. */
export interface FilterDefinition<Fields extends PageFields> {
  /** The event that brings what was chosen to the lists. */
  name: Extract<EventName, `${string}filter`>;
  fields: Fields;
}

/** Where the filter page finds again what was chosen. */
export const storeKeyOf = (name: string) => `${name}-key`;

/**
 * Holds the filter for all lists of a page, also for one that is opened after it was set.
 * It begins empty, and ends with the page.
 */
export function useFilter<Fields extends PageFields>({ name }: FilterDefinition<Fields>) {
  const [filter, setFilter] = useState<FilterValues<Fields>>({});
  useEvent(name, chosen => setFilter(chosen as FilterValues<Fields>));
  useEffect(() => {
    const forget = () => SPUtils.setMap(storeKeyOf(name), {});
    forget();
    return forget;
  }, [name]);
  return filter;
}
