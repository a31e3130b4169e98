/**
 * Reads the server's JSON into typed records and writes them back.
 *
 * A record is a table of its keys, one line each, in the order in which they are written:
 *
 *     export const Tag = record('Tag', { id: text, tagName: text, creationTime: dateTime });
 *     export type Tag = RecordOf<typeof Tag>;
 *
 * Reading is strict: one value of another type fails it as a whole, and the error names the place.
 * Keys that the table does not name are dropped. Records hold plain JSON values, so they can be
 * stored, compared, copied and sent as they are.
 */

/** How one value is read and written, and what stands for it when its key is missing or null. */
export interface Kind<Value, Missing = null> {
  fromJson(json: unknown): Value;
  toJson(value: Value): unknown;
  missing(): Missing;
  /** The key is left out when it has no value, rather than written as null. */
  omitUnset?: boolean;
  /** A key that is read when the field's own is missing or null. */
  otherKey?: string;
}

export type RecordFields = Record<string, Kind<any, any>>;
type Values<F extends RecordFields> = {
  [Key in keyof F]: ReturnType<F[Key]['fromJson']> | ReturnType<F[Key]['missing']>;
};

interface RecordKind<F extends RecordFields> extends Kind<Values<F>> {
  /** The table, from which other records can be made: `record('Row', { ...Header.fields, remark: text })`. */
  fields: F;
  toJson(record: Values<F>): Record<string, unknown>;
}

export type RecordOf<R extends { fields: RecordFields }> = Values<R['fields']>;

export function record<F extends RecordFields>(name: string, fields: F): RecordKind<F> {
  let table: Table | undefined;
  return {
    fields,
    fromJson(json) {
      if (typeof json !== 'object' || json === null || Array.isArray(json))
        unreadable('an object', json, name);
      const given = json as Record<string, unknown>;
      const { keys, kinds, empty } = (table ??= tableOf(fields));
      const values = { ...empty };
      let index = 0;
      try {
        for (; index < keys.length; index++) {
          const kind = kinds[index]!;
          const value = given[keys[index]!] ?? (kind.otherKey && given[kind.otherKey]);
          values[keys[index]!] = value == null ? kind.missing() : kind.fromJson(value);
        }
      } catch (error) {
        throw withStep(error, `.${keys[index]}`, name);
      }
      return values as Values<F>;
    },
    toJson(values) {
      const { keys, kinds, empty } = (table ??= tableOf(fields));
      const json = { ...empty };
      let index = 0;
      try {
        for (; index < keys.length; index++) {
          const kind = kinds[index]!;
          const value = values[keys[index]!] ?? kind.missing();
          if (value != null) json[keys[index]!] = kind.toJson(value);
          else if (kind.omitUnset) delete json[keys[index]!];
        }
      } catch (error) {
        throw withStep(error, `.${keys[index]}`, name);
      }
      return json;
    },
    missing: () => null,
  };
}

interface Table {
  keys: string[];
  kinds: Kind<any, any>[];
  /** Copied for every record: far quicker than an object that grows key by key. */
  empty: Record<string, unknown>;
}

/** Made at the first use, because a record that contains itself is not complete earlier. */
function tableOf(fields: RecordFields): Table {
  const keys = Object.keys(fields);
  return {
    keys,
    kinds: keys.map(key => fields[key]!),
    empty: Object.fromEntries(keys.map(key => [key, null])),
  };
}

/** A list, empty when its key is missing or null. */
export function listOf<Item>(item: Kind<Item, any>): Kind<Item[], Item[]> {
  return {
    fromJson(json) {
      if (!Array.isArray(json)) unreadable('a list', json);
      let at = 0;
      try {
        return json.map((element, index) => {
          at = index;
          return item.fromJson(element);
        });
      } catch (error) {
        throw withStep(error, `[${at}]`);
      }
    },
    toJson: items => items.map(one => item.toJson(one)),
    missing: () => [],
  };
}

/** One page of rows, and how many rows there are in all. */
export const pageOf = <Row>(row: Kind<Row, any>) =>
  record('Page', { totalCount: integer, items: listOf(row) });

/** A value without which the record cannot be read. */
export function required<Value>(kind: Kind<Value, any>): Kind<Value, never> {
  return { ...kind, missing: () => unreadable('a value', null) };
}

/** A value with a default of its own. */
export function orElse<Value, Default>(kind: Kind<Value, any>, value: Default): Kind<Value, Default> {
  return { ...kind, missing: () => value };
}

function kind<Value>(expected: string, fits: (json: unknown) => json is Value): Kind<Value> {
  return {
    fromJson: json => (fits(json) ? json : unreadable(expected, json)),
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

/** A date-time, held as ISO-8601 text: "2024-05-01T08:30:00.000" in local time, with a closing "Z" in UTC. */
export const dateTime: Kind<string> = {
  ...text,
  fromJson: json => canonicalDateTime(text.fromJson(json)) ?? unreadable('a date-time', json),
};

/** A date-time of which only the date is written. */
export const dateOnly: Kind<string> = { ...dateTime, toJson: value => value.slice(0, 10) };

/** A day of the calendar, taken as it is written. Its time and zone are dropped, so it is the same day on every phone. */
export const calendarDay: Kind<string> = {
  ...dateOnly,
  fromJson: json => dateTime.fromJson(text.fromJson(json).split(/[T ]/)[0]),
};

/** "SaleOrder.products[3].quantity: expected an integer, got text" */
export class UnreadableJson extends Error {
  constructor(
    readonly reason: string,
    /** The outermost record, and the way from there to the value. */
    readonly root = 'JSON',
    readonly path = '',
  ) {
    super(`${root}${path}: ${reason}`);
  }
}

/** Adds one step to the path in the error. */
const withStep = (error: unknown, step: string, root?: string) =>
  error instanceof UnreadableJson
    ? new UnreadableJson(error.reason, root ?? error.root, step + error.path)
    : error;

/** Names the type of the value, never the value itself: it may be personal data. */
function unreadable(expected: string, json: unknown, root?: string): never {
  const given =
    json == null
      ? 'nothing'
      : Array.isArray(json)
        ? 'a list'
        : (typeNames[typeof json] ?? (Number.isInteger(json) ? 'a whole number' : 'a fraction'));
  throw new UnreadableJson(`expected ${expected}, got ${given}`, root);
}

const typeNames: Record<string, string> = { string: 'text', object: 'an object', boolean: 'true or false' };

/** The form of nearly all date-times. It is several times quicker to read than the general form below. */
const usualForm =
  /^\d{4}-(?:0[1-9]|1[0-2])-(?:0[1-9]|[12]\d|3[01])T(?:[01]\d|2[0-3]):[0-5]\d:[0-5]\d(?:\.\d+)?$/;
const dateTimeForm =
  /^(\d{4})-?(0[1-9]|1[0-2])-?(0[1-9]|[12]\d|3[01])(?:[T ]([01]\d|2[0-3])(?::?([0-5]\d)(?::?([0-5]\d)(?:[.,](\d+))?)?)?(?: ?(?:([Zz])|([-+][01]\d)(?::?([0-5]\d))?))?)?$/;

/** The one form in which records hold a date-time. Undefined if the text is not a date-time. */
export function canonicalDateTime(given: string): string | undefined {
  if (usualForm.test(given)) return given.slice(0, 19) + decimals(given.slice(20));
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
  if (ahead)
    return `${new Date(`${time}${ahead}:${aheadMinutes}`).toISOString().slice(0, 19)}${decimals(fraction)}Z`;
  return `${time}${decimals(fraction)}${utc ? 'Z' : ''}`;
}

/** Milliseconds, and microseconds where there are any. */
function decimals(fraction: string) {
  const micros = fraction.slice(3, 6).padEnd(3, '0');
  return `.${fraction.slice(0, 3).padEnd(3, '0')}${micros === '000' ? '' : micros}`;
}
