import type { HTMLAttributes, ReactNode } from 'react';
import { showDate } from '#/core/format/dates';
import type { QuantityLimit } from '#/ui/form/QuantityRow';
import type { Clean } from '#/ui/inputs/typing';

/** The keys of a record whose values are of one type. */
type KeyOf<Values, Value> = {
  [Key in keyof Values]-?: Values[Key] extends Value ? Key : never;
}[keyof Values];

export type TextKey<Values> = KeyOf<Values, string | null | undefined>;
type NumberKey<Values> = KeyOf<Values, number | null | undefined>;

/**
 * One row of a form or of a document line. The same entry draws the row and checks it. If the form's
 * `send` uses `body`, the value is sent too.
 *
 *     { kind: 'text', label: '入库单号', key: 'no', must: '请输入入库单号' }
 *
 * `Changed` is for rows that are shared by several kinds of lines: it names the values that they may change.
 */
export type FormField<Values, Changed = Values> = {
  label: string;
  /** Shown while the row is empty. */
  hint?: string;
  /** The message when the row is empty but must not be. "{line}" in it becomes the name of the line ("产品分录2"), "{number}" its number. */
  must?: string | ((values: Values) => string | false | null | undefined);
  /** Shows a star like `must`, but does not check the row. Do that in `checks`. */
  hasStar?: boolean | ((values: Values) => boolean | null | undefined);
  /** False if the row makes no sense for this record. It is then locked, and may be empty. */
  isFor?(values: Values): boolean | null | undefined;
  /** False hides the row. It is then not checked, but its value is still sent. */
  isShown?(values: Values): boolean | null | undefined;
  /** Returns a message if what is filled in is wrong. An empty row is not checked. "{line}" works as in `must`. */
  check?(values: Values): string | false | null | undefined;
} & (
  | ShownField<Values>
  | TypedField<Values, Changed>
  | QuantityField<Values, Changed>
  | DateField<Values, Changed>
  | ChoiceField<Values, Changed>
  | SwitchField<Values, Changed>
  | PickedField<Values, Changed>
  | OwnField<Values>
);

/** What else changes when the user changes the row. */
interface Following<Values, Changed, Value> {
  follow?(values: Values, value: Value): Partial<Changed>;
}

/** The text of a row: the value under `key`, or the result of `text`. */
type ShownText<Values> =
  | { key: TextKey<Values>; text?(values: Values): string | null | undefined }
  | { key?: undefined; text(values: Values): string | null | undefined };

/** A value that the user can only read. It is not sent. */
type ShownField<Values> = {
  kind: 'shown';
} & ShownText<Values>;

interface TypedField<Values, Changed> extends Following<Values, Changed, string> {
  kind: 'text';
  key: TextKey<Values>;
  /** The largest number of characters. The text then stands below the title, with a counter. */
  limit?: number;
  keyboard?: HTMLAttributes<HTMLElement>['inputMode'];
  /** Removes characters that are not allowed. */
  clean?: Clean;
}

interface QuantityField<Values, Changed> extends Following<Values, Changed, number | null> {
  kind: 'quantity';
  key: NumberKey<Values>;
  /** How many decimal places can be typed. 4 by default. */
  places?: number | ((values: Values) => number);
  /** Shows "12.5000" for 12.5 if this is 4, except while the user is typing. 'all' is the same number as `places`. */
  shownPlaces?: number | 'all';
  canBeNegative?: boolean;
  /** The largest quantity: `line => ({ max: line.waitQuantity })`. */
  limit?(values: Values): QuantityLimit;
  /** An emptied row has the quantity from before the user typed, and shows it when the user leaves the row. */
  ignoresEmpty?: boolean;
  /** Shown after the number. */
  unit?: string | ((values: Values) => string | null | undefined);
  /** With `must`: 0 is refused like an empty row. */
  refusesZero?: boolean;
}

/** A day: "2026-05-01". */
interface DateField<Values, Changed> extends Following<Values, Changed, string> {
  kind: 'date';
  key: TextKey<Values>;
  /** The user also chooses a time: "2026-05-01T08:30:00.000". */
  withTime?: boolean;
}

export interface RowOption {
  value: string | number | boolean;
  label: string;
}

/** One entry of a list. For the server's lists: `enumOptions('…')` for a code list, `optionsOf(load, 'id', 'name')` for another. */
type ChoiceField<Values, Changed> = Following<Values, Changed, RowOption['value']> & {
  kind: 'choice';
  key: KeyOf<Values, RowOption['value'] | null | undefined>;
  /** The title of the picker. "请选择" and the label by default. */
  ask?: string;
} & (
    | { options: readonly RowOption[]; textKey?: TextKey<Values> }
    /** `textKey` keeps the text of the chosen entry. It is not sent. */
    | { options(values: Values): Promise<readonly RowOption[]>; textKey: TextKey<Values> }
  );

/** On or off. */
interface SwitchField<Values, Changed> extends Following<Values, Changed, boolean> {
  kind: 'switch';
  key: KeyOf<Values, boolean | null | undefined>;
}

/** Something that is chosen on another page or in a sheet. */
type PickedField<Values, Changed> = ShownText<Values> & {
  kind: 'picked';
  /** Opens the page or sheet. Returns the values that change, or undefined if the user went back. */
  pick(values: Values): Promise<Partial<Changed> | undefined>;
  /** Does the same by scanning a code. */
  scan?(values: Values): Promise<Partial<Changed> | undefined>;
  /** Offers the link "新增", which makes a new entry and takes it. It answers like `pick`. */
  add?(values: Values): Promise<Partial<Changed> | undefined>;
  /** Offers a button that empties the row by setting these values. */
  cleared?: Partial<Changed>;
};

/** Draws the row with any component, for what the other kinds can't do. `draw` may use hooks. */
type OwnField<Values> = {
  [Key in keyof Values]-?: { kind: 'own'; key: Key; draw(row: OwnRow<Values[Key], Values>): ReactNode };
}[keyof Values];

/** The props of a row of kind `own`. */
export interface OwnRow<Value, Values> {
  title: string;
  required: boolean;
  /** True if `isFor` locks the row. */
  disabled: boolean;
  value: Value;
  onChange(value: Value): void;
  /** All values of the form or line. */
  values: Values;
  /** Changes several values at once. */
  change(changes: Partial<Values>): void;
  /** For what the page finds out by itself, such as the position. The form does not count as changed by the user. */
  fill(changes: Partial<Values>): void;
}

/** What a row shows as text. */
export function rowText<Values>(field: FormField<Values>, values: Values): string {
  const value =
    'text' in field && field.text ? field.text(values) : field.key === undefined ? null : values[field.key];
  return value == null ? '' : String(value);
}

export const isRowShown = <Values>({ isShown }: FormField<Values>, values: Values) =>
  !isShown || !!isShown(values);

export const isForValues = <Values>({ isFor }: FormField<Values>, values: Values) =>
  !isFor || !!isFor(values);

/** The message for a required row that is empty. Undefined if the row is not required. */
const mustOf = <Values>(field: FormField<Values>, values: Values) =>
  (isForValues(field, values) && (typeof field.must === 'function' ? field.must(values) : field.must)) ||
  undefined;

export const isStarred = <Values>(field: FormField<Values>, values: Values) =>
  !!mustOf(field, values) ||
  (isForValues(field, values) &&
    !!(typeof field.hasStar === 'function' ? field.hasStar(values) : field.hasStar));

/** The message of the first row that is wrong, or required and empty. */
export function missingIn<Values>(fields: readonly FormField<Values>[], values: Values): string | undefined {
  for (const field of fields) {
    if (!isRowShown(field, values) || !isForValues(field, values)) continue;
    const message = isEmpty(field, values) ? mustOf(field, values) : field.check?.(values);
    if (message) return message;
  }
  return undefined;
}

function isEmpty<Values>(field: FormField<Values>, values: Values): boolean {
  const value = field.kind === 'own' ? values[field.key] : rowText(field, values);
  if (field.kind === 'quantity' && field.refusesZero && Number(value) === 0) return true;
  if (Array.isArray(value)) return value.length === 0;
  return value == null || (typeof value === 'string' && value.trim() === '');
}

/**
 * What is sent: the value of each row under its key, and the values of the other keys in `sends`.
 * Texts are trimmed. A row that only shows something is not sent.
 */
export function bodyOf<Values extends object>(
  fields: readonly FormField<Values>[],
  values: Values,
  sends: readonly (keyof Values)[] = [],
): FormBody {
  const body: FormBody = {};
  for (const field of fields) {
    if (field.kind === 'shown' || field.key === undefined) continue;
    body[String(field.key)] = sentValue(field, values[field.key]);
  }
  for (const key of sends) body[String(key)] = trimmed(values[key]);
  return body;
}

export type FormBody = Record<string, unknown>;

function sentValue<Values>(field: FormField<Values>, value: unknown) {
  // Server records have dates with a time, and null for empty texts.
  if (field.kind === 'date' && field.withTime) return value || null;
  if (field.kind === 'switch') return !!value;
  if (field.kind === 'date') return showDate(value as string | null) ?? null;
  return field.kind === 'text' ? String(value ?? '').trim() : trimmed(value);
}

const trimmed = (value: unknown) => (typeof value === 'string' ? value.trim() : value);
