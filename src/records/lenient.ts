/** Kinds for the few records that take what the server sends as far as it goes, instead of failing. */
import { integer, type Kind, listOf, real, text, untyped } from './codec';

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

/** Any number, without its fraction. */
export const wholePart: Kind<number> = { ...integer, fromJson: json => Math.trunc(real.fromJson(json)) };

/** The elements of a list that are objects; the others are skipped. */
export function rowsOf<Row>(row: Kind<Row, any>): Kind<Row[], Row[]> {
  return {
    fromJson: json =>
      (Array.isArray(json) ? json : [])
        .filter(one => typeof one === 'object' && one && !Array.isArray(one))
        .map(one => row.fromJson(one)),
    toJson: rows => rows.map(one => row.toJson(one)),
    missing: () => [],
  };
}

/** The elements of a list that can be read. One that cannot does not take the others with it. */
export function readableOf<Row extends object>(row: Kind<Row>): Kind<Row[], Row[]> {
  return {
    ...listOf(row),
    fromJson: (json, place) =>
      listOf(untyped)
        .fromJson(json, place)
        .flatMap(one => lenient(row).fromJson(one) ?? []),
  };
}
