/** The lines of a document while it is filled in. They stay plain records, which are sent unchanged. */
export interface Lines<Line extends object> {
  all: readonly Line[];
  /** Adds copies, because the same product may be taken twice. Returns them. */
  add(...lines: readonly Line[]): Line[];
  /** Also works with an old copy of the line, for answers that come late. A deleted line stays deleted. */
  change(line: Line, changes: Partial<Line>): void;
  remove(line: Line): void;
}

/** Lines that are kept elsewhere, such as among the values of a form. `read` must return their current state. */
export function linesOf<Line extends object>(
  read: () => readonly Line[],
  write: (lines: readonly Line[]) => void,
): Lines<Line> {
  return {
    all: read(),
    add(...lines) {
      const copies = lines.map(line => ({ ...line }));
      if (copies.length) write([...read(), ...copies]);
      return copies;
    },
    change: (line, changes) =>
      write(read().map(other => (isSame(other, line) ? changedLine(other, changes) : other))),
    remove: line => write(read().filter(other => !isSame(other, line))),
  };
}

/** What differs from the line at the tap. The answer of a picker can hold the whole line, and part of it has changed since. */
export const changesIn = <Line extends object>(answer: Partial<Line>, atTap: Line) =>
  Object.fromEntries(
    Object.entries(answer).filter(([key, value]) => !Object.is(value, atTap[key as keyof Line])),
  ) as Partial<Line>;

const keys = new WeakMap<object, number>();
let count = 0;

/** Stays the same through all changes of a line. */
export function lineKey(line: object): number {
  const key = keys.get(line) ?? ++count;
  keys.set(line, key);
  return key;
}

const isSame = (one: object, other: object) => lineKey(one) === lineKey(other);

/** A changed copy that is still the same line, so its rows keep their focus. */
export function changedLine<Line extends object>(line: Line, changes: Partial<Line>): Line {
  const copy = { ...line, ...changes };
  keys.set(copy, lineKey(line));
  return copy;
}
