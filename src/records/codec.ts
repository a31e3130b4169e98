/**
 * Reads the server's JSON into typed records and writes them back.
 *
 * A record is a table of its keys, one line each, in the order in which they are written:
 *
 *     export const Tag = record('Tag', { id: text, tagName: text, creationTime: dateTime });
 *     export type Tag = RecordOf<typeof Tag>;
 *
 * Reading is strict: one value of another type fails it as a whole, and the error names the value.
 * Keys that the table does not name are dropped. Records hold plain JSON values, so they can be
 * stored, compared and copied as they are.
 */

/** How one value is read and written, and what stands for it when its key is missing or null. */
export interface Kind<Value, Missing = null> {
  /** `place` says where the value stands, for the message of a failed reading. */
  fromJson(json: unknown, place?: string): Value;
  toJson(value: Value): unknown;
  missing(place?: string): Missing;
  /** The key is left out when it has no value, rather than written as null. */
  omitUnset?: boolean;
  /** A key that is read when the field's own is missing or null. */
  otherKey?: string;
}

export type Fields = Record<string, Kind<any, any>>;
type Values<F extends Fields> = {
  [Key in keyof F]: ReturnType<F[Key]['fromJson']> | ReturnType<F[Key]['missing']>;
};

export interface RecordKind<F extends Fields> extends Kind<Values<F>> {
  /** The table, from which other records can be made: `record('Row', { ...Header.fields, remark: text })`. */
  fields: F;
  toJson(record: Values<F>): Record<string, unknown>;
}

export type RecordOf<R extends { fields: Fields }> = Values<R['fields']>;

/** "SaleOrder.products[3].quantity: expected an integer, got text" */
export class UnreadableJson extends Error {}

/** Names the place and the type of the value, never the value itself: it may be anybody's. */
function unreadable(place: string | undefined, expected: string, json: unknown): never {
  const given =
    json == null
      ? 'nothing'
      : Array.isArray(json)
        ? 'a list'
        : (typeNames[typeof json] ?? (Number.isInteger(json) ? 'a whole number' : 'a fraction'));
  throw new UnreadableJson(`${place || 'JSON'}: expected ${expected}, got ${given}`);
}

const typeNames: Record<string, string> = { string: 'text', object: 'an object', boolean: 'true or false' };

function kind<Value>(expected: string, fits: (json: unknown) => json is Value): Kind<Value> {
  return {
    fromJson: (json, place) => (fits(json) ? json : unreadable(place, expected, json)),
    toJson: value => value,
    missing: () => null,
  };
}

export const text = kind('text', json => typeof json === 'string');
export const integer = kind('an integer', (json): json is number => Number.isInteger(json));
export const real = kind('a number', json => typeof json === 'number');
export const flag = kind('true or false', json => typeof json === 'boolean');
/** Any value, kept as it came. */
export const untyped = kind('a value', (_json): _json is unknown => true);

/** The answer to what the server has done. Anything else means that it has not. */
export const yes = required(kind('true', (json): json is true => json === true));

/** A date-time, held as ISO-8601 text: "2024-05-01T08:30:00.000" in local time, with a closing "Z" in UTC. */
export const dateTime: Kind<string> = {
  ...text,
  fromJson: (json, place) =>
    canonicalDateTime(text.fromJson(json, place)) ?? unreadable(place, 'a date-time', json),
};

/** A date-time of which only the date is written. */
export const dateOnly: Kind<string> = { ...dateTime, toJson: value => value.slice(0, 10) };

/** A list, empty when its key is missing or null. */
export function listOf<Item>(item: Kind<Item, any>): Kind<Item[], Item[]> {
  return {
    fromJson(json, place = '') {
      if (!Array.isArray(json)) unreadable(place, 'a list', json);
      return json.map((element, index) => item.fromJson(element, `${place}[${index}]`));
    },
    toJson: items => items.map(item.toJson),
    missing: () => [],
  };
}

/** A value without which the record cannot be read. */
export function required<Value>(kind: Kind<Value, any>): Kind<Value, never> {
  return { ...kind, missing: place => unreadable(place, 'a value', null) };
}

/** A value with a default of its own. */
export function orElse<Value, Default>(kind: Kind<Value, any>, value: Default): Kind<Value, Default> {
  return { ...kind, missing: () => value };
}

export function record<F extends Fields>(name: string, fields: F): RecordKind<F> {
  return {
    fields,
    fromJson(json, place = name) {
      if (typeof json !== 'object' || json === null || Array.isArray(json))
        unreadable(place, 'an object', json);
      const given = json as Record<string, unknown>;
      const values: Record<string, unknown> = {};
      for (const key in fields) {
        const field = fields[key]!;
        const value = given[key] ?? (field.otherKey && given[field.otherKey]);
        values[key] =
          value == null ? field.missing(`${place}.${key}`) : field.fromJson(value, `${place}.${key}`);
      }
      return values as Values<F>;
    },
    toJson(record) {
      const json: Record<string, unknown> = {};
      for (const key in fields) {
        const field = fields[key]!;
        const value = record[key] ?? field.missing(`${name}.${key}`);
        if (value != null) json[key] = field.toJson(value);
        else if (!field.omitUnset) json[key] = null;
      }
      return json;
    },
    missing: () => null,
  };
}

const dateTimeForm =
  /^(\d{4})-?(0[1-9]|1[0-2])-?(0[1-9]|[12]\d|3[01])(?:[T ]([01]\d|2[0-3])(?::?([0-5]\d)(?::?([0-5]\d)(?:[.,](\d+))?)?)?(?: ?(?:([Zz])|([-+][01]\d)(?::?([0-5]\d))?))?)?$/;

/** The one form in which records hold a date-time; nothing when the text is none. */
export function canonicalDateTime(given: string): string | undefined {
  const match = dateTimeForm.exec(given);
  if (!match) return;
  const [
    ,
    year,
    month,
    day,
    hour = '00',
    minute = '00',
    second = '00',
    fraction = '',
    utc,
    ahead,
    aheadMinutes = '00',
  ] = match;
  const time = `${year}-${month}-${day}T${hour}:${minute}:${second}`;
  const micros = fraction.slice(3, 6).padEnd(3, '0');
  const decimals = `.${fraction.slice(0, 3).padEnd(3, '0')}${micros === '000' ? '' : micros}`;
  if (ahead) return `${new Date(`${time}${ahead}:${aheadMinutes}`).toISOString().slice(0, 19)}${decimals}Z`;
  return `${time}${decimals}${utc ? 'Z' : ''}`;
}
