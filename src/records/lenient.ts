/** Kinds for the few records that accept a value of the wrong type instead of failing. */
import { integer, type Kind, listOf, type RecordFields, real, text, untyped } from './codec';

/** A value that does not fit counts as missing. */
export function lenient<Value, Missing>(kind: Kind<Value, Missing>): Kind<Value | Missing, Missing> {
  return {
    ...kind,
    fromJson(json) {
      try {
        return kind.fromJson(json);
      } catch {
        return kind.missing();
      }
    },
  };
}

/** Any value, as text. */
export const asText: Kind<string> = {
  ...text,
  fromJson: json => (typeof json === 'object' ? JSON.stringify(json) : String(json)),
};

/** Any value, as text without blanks around it. Nothing but blanks counts as missing. */
export const trimmedText: Kind<string | null> = {
  ...text,
  fromJson: json => asText.fromJson(json).trim() || null,
  toJson: value => value,
};

/** A number, also when it is sent as text. Any other value counts as missing. */
export const asNumber: Kind<number | null> = {
  ...real,
  fromJson(json) {
    const value = typeof json === 'string' && json.trim() ? Number(json) : json;
    return typeof value === 'number' && Number.isFinite(value) ? value : null;
  },
  toJson: value => value,
};

/** The same table, but its numbers may also be sent as texts: "5.00". */
export const withTextNumbers = <Fields extends RecordFields>(fields: Fields) =>
  Object.fromEntries(
    Object.entries(fields).map(([key, kind]) => [key, kind === real ? asNumber : kind]),
  ) as Fields;

/** For a key that only some answers have. A record that came without it is sent back without it. */
export const ifSent = <Value>(kind: Kind<Value>): Kind<Value, undefined> => ({
  ...kind,
  missing: () => undefined,
  omitUnset: true,
});

/** Any number, without its fraction. */
export const wholePart: Kind<number> = { ...integer, fromJson: json => Math.trunc(real.fromJson(json)) };

/** The elements of a list that are objects; the others are skipped. */
export function rowsOf<Row>(row: Kind<Row, any>): Kind<Row[], Row[]> {
  const rows = listOf(row);
  const isObject = (one: unknown) => typeof one === 'object' && one !== null && !Array.isArray(one);
  return { ...rows, fromJson: json => (Array.isArray(json) ? rows.fromJson(json.filter(isObject)) : []) };
}

/** Rows that the server sends as a bare list, or under `items`. */
export function bareOrPagedRows<Row>(row: Kind<Row, any>): Kind<Row[], Row[]> {
  const rows = rowsOf(row);
  return { ...rows, fromJson: json => rows.fromJson(Array.isArray(json) ? json : Object(json).items) };
}

/** For lines that are sent back whole: they keep keys that the record does not name, and a missing key stays missing. */
export const withSentKeys = <Values extends object>(kind: Kind<Values>): Kind<Partial<Values>> => ({
  fromJson(json) {
    const read = Object.entries(kind.fromJson(json)).filter(([key]) => key in (json as object));
    return { ...(json as object), ...Object.fromEntries(read) } as Partial<Values>;
  },
  toJson: values => values,
  missing: kind.missing,
});

/** The elements of a list that can be read. The others are skipped. */
export function readableOf<Row extends object>(row: Kind<Row>): Kind<Row[], Row[]> {
  const anything = listOf(untyped);
  return {
    ...listOf(row),
    fromJson: json => anything.fromJson(json).flatMap(one => lenient(row).fromJson(one) ?? []),
  };
}
