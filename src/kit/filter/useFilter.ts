import { type ComponentType, useEffect, useState } from 'react';
import { SPUtils } from '#/core/session/SPUtils';
import { type EventName, useEvent } from '#/core/XEvent';
import { type FilterField, filterBody, withoutBlanks } from '#/kit/list/filters';

/** What the user chose, as it is stored and sent to the lists. All values are texts. An empty text means "not set". */
export type SavedFilter = Record<string, string>;

/**
 * A condition and the keys under which it is stored. A text has one key. A choice has two, for its value and its name.
 * A period has one for each end. Picked things are stored as JSON under one key.
 */
export type PageField = (
  | ((Extract<FilterField, { kind: 'one' }> | PagePeriod) & { keys: readonly [string, string] })
  | ((Extract<FilterField, { kind: 'text' | 'picked' }> | OwnFilter) & { keys: readonly [string] })
) & {
  /** What the server gets for the texts under `keys`. By default the value under its own key, if it is set. */
  sent?(...texts: string[]): object;
};

/** These keys work only in the `filters` of a list. Here `sent` does their work. */
type PagePeriod = Omit<Extract<FilterField, { kind: 'period' }>, 'ends' | 'pair' | 'days'>;

/** Draws a condition with any component. It gets the text under its key. */
interface OwnFilter {
  kind: 'own';
  label: string;
  Row: ComponentType<{ text: string; onChange(text: string): void }>;
}

/** A filter that several lists share. It is set on a page of its own, made by `filterPage`. */
export interface FilterDefinition {
  /** The event that brings what was chosen to the lists. */
  name: Extract<EventName, `${string}filter`>;
  fields: readonly PageField[];
  /** Makes the stored values if some are not texts. Flags and null are read back as texts. */
  stored?(filter: SavedFilter): Record<string, unknown>;
}

/** What is stored when nothing is chosen. */
export const emptyFilter = ({ fields }: FilterDefinition): SavedFilter =>
  Object.fromEntries(fields.flatMap(({ keys }) => keys.map(key => [key, ''])));

/** The filter as it is sent, for the `load` of its lists. */
export function filterQuery({ fields }: FilterDefinition, filter: SavedFilter = {}): Record<string, unknown> {
  const parts = fields.map(field => {
    const { kind, keys, sent } = field;
    const texts = keys.map(key => filter[key] ?? '');
    if (sent) return sent(...texts);
    if (field.kind === 'picked')
      return filterBody({ [keys[0]]: field }, withoutBlanks({ [keys[0]]: JSON.parse(texts[0] || '[]') }));
    const valueKeys = kind === 'period' ? keys : [keys[0]];
    return withoutBlanks(Object.fromEntries(valueKeys.map(key => [key, filter[key]])));
  });
  return Object.assign({}, ...parts);
}

/** The key in the store under which the filter page keeps its values. */
export const storeKeyOf = (name: string) => `${name}-key`;

/**
 * Holds the filter for all lists of a page, also for one that is opened after it was set.
 * It is empty when the page opens, and is emptied when the page closes.
 */
export function useFilter(definition: FilterDefinition) {
  const { name } = definition;
  const [filter, setFilter] = useState(() => emptyFilter(definition));
  useEvent(name, chosen => setFilter(chosen as SavedFilter));
  useEffect(() => {
    const forget = () => SPUtils.setMap(storeKeyOf(name), {});
    forget();
    return forget;
  }, [name]);
  return { filter, isOn: Object.values(filter).some(Boolean) };
}
