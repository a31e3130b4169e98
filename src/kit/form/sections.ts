import type { Field } from '#/kit/detail/Field';
import type { Check } from './definition';
import { bodyOf, type FormBody, type FormField, missingIn } from './fields';

/** The fields of a form. A function if they depend on the values or on what the page was opened with. */
export type FormFields<Values, Args> =
  readonly FormField<Values>[] | ((values: Values, args: Args) => readonly FormField<Values>[]);

/** One part of a long form: fields, or the lines of a document. `tab` is the short title for the tab bar. */
export type FormSection<Values, Args> = { title: string; tab?: string } & (
  | { fields: FormFields<Values, Args>; checkOrder?: readonly string[]; lines?: undefined }
  | AnyLines<Values>
);

/** The lines under one of the keys that hold a list. The compiler then knows what a line is. */
type AnyLines<Values> = {
  [Key in keyof Values]-?: Values[Key] extends readonly (infer Line extends object)[]
    ? LineSection<Values, Key, Line>
    : never;
}[keyof Values];

export interface LineSection<Values, Key, Line> {
  lines: Key;
  /** Shown above each line, with its number. "产品分录" by default. */
  name?: string;
  /** Stays in sight beside the name while the line scrolls. The name and the attributes of its product by default. */
  subject?(line: Line): string | null | undefined;
  /** Messages name a line without quotation marks. */
  hasNoQuotes?: boolean;
  /** What is shown of a line above its rows. */
  info?: readonly Field<Line>[];
  /** So many of the first rows stand above `info`. */
  rowsAboveInfo?: number;
  /** A function if the rows depend on the head of the form. It runs again when the head changes, not when a line does. */
  fields: LineFields<Values, Line>;
  /** Makes typing in the head quicker: `fields` then runs again only when one of these values changes. */
  fieldsUse?: readonly (keyof Values)[];
  /** Lets the user choose more lines. Returns undefined if they went back. */
  add?(values: Values): Promise<readonly Line[] | undefined>;
  /** Does the same by scanning a code. */
  scan?(values: Values): Promise<readonly Line[] | undefined>;
  /** The text of the button for `add`. "新增" by default. */
  addText?: string;
  /** Figures about all lines, shown below them. */
  totals?: readonly (readonly [label: string, value: (lines: readonly Line[]) => string | number])[];
  /** The lines can't be deleted. */
  fixed?: boolean;
  /** The message when there is no line but must be. */
  must?: string;
  /** Shown when there are no lines. */
  emptyText?: string | ((values: Values) => string);
  /** The labels of the rows in the order in which they are checked, if that is not the order on the screen. */
  checkOrder?: readonly string[];
}

/** `allLines` reads the lines as they are at that moment, for a picker that must know the other lines. */
type LineFields<Values, Line> =
  | readonly FormField<Line>[]
  | ((values: Values, allLines: () => readonly Line[]) => readonly FormField<Line>[]);

/** Lines of any kind. The compiler has checked the definition where it was written. */
export type PlainLines<Values> = LineSection<Values, keyof Values, any>;

/** Whether a section holds fields or lines. */
export const sectionContent = <Values, Args>(
  section: FormSection<Values, Args>,
): { fields: FormFields<Values, Args>; lines?: undefined } | { lines: PlainLines<Values> } =>
  section.lines === undefined
    ? { fields: section.fields as FormFields<Values, Args> }
    : { lines: section as PlainLines<Values> };

const LINE_NAME = '产品分录';
export const lineName = ({ name = LINE_NAME }: { name?: string }, index: number) => `${name}${index + 1}`;

export const fieldsFor = <Values, Args>(fields: FormFields<Values, Args>, values: Values, args: Args) =>
  typeof fields === 'function' ? fields(values, args) : fields;

export const lineFieldsOf = <Values>(
  section: PlainLines<Values>,
  form: { values: Values },
): readonly FormField<any>[] =>
  typeof section.fields === 'function'
    ? section.fields(form.values, () => linesIn(section, form.values))
    : section.fields;

export const linesIn = <Values>({ lines }: PlainLines<Values>, values: Values) =>
  values[lines] as readonly object[];

/** The first message of a form: sections from top to bottom, then `checks`. Undefined if the form can be sent. */
export function problemIn<Values, Args>(
  sections: readonly FormSection<Values, Args>[],
  checks: readonly Check<Values, Args>[],
  values: Values,
  args: Args,
): string | undefined {
  for (const section of sections) {
    const content = sectionContent(section);
    const problem = content.lines
      ? missingInLines(content.lines, values)
      : missingIn(inCheckOrder(fieldsFor(content.fields, values, args), section.checkOrder), values);
    if (problem) return problem;
  }
  for (const check of checks) {
    const problem = check(values, args);
    if (problem) return problem;
  }
  return undefined;
}

/** The rows with these labels come first. The others keep their order. */
function inCheckOrder<Values>(fields: readonly FormField<Values>[], labels: readonly string[] = []) {
  const rank = ({ label }: FormField<Values>) =>
    labels.includes(label) ? labels.indexOf(label) : labels.length;
  return [...fields].sort((one, other) => rank(one) - rank(other));
}

/** The message of the first line in which something is missing: `请选择"产品分录2"库位`. */
function missingInLines<Values>(section: PlainLines<Values>, values: Values): string | undefined {
  const { must, checkOrder, hasNoQuotes } = section;
  const quote = hasNoQuotes ? '' : '"';
  const lines = linesIn(section, values);
  if (must && !lines.length) return must;
  const fields = inCheckOrder(lineFieldsOf(section, { values }), checkOrder);
  for (const [index, line] of lines.entries()) {
    const problem = missingIn(fields, line);
    if (problem)
      return problem
        .replace('{number}', String(index + 1))
        .replace('{line}', quote + lineName(section, index) + quote);
  }
  return undefined;
}

/** The line that a message is about: the second one for `请选择"产品分录2"库位` and for `第2条分录：…`. */
export function lineNamedIn<Values, Args>(
  message: string,
  sections: readonly FormSection<Values, Args>[],
  values: Values,
): object | undefined {
  for (const { lines } of sections.map(sectionContent)) {
    const named = /^第(\d+)条/.exec(message)?.[1] ?? message.split(lines?.name ?? LINE_NAME)[1];
    const number = Number.parseInt(named ?? '', 10);
    if (lines && number) return linesIn(lines, values)[number - 1];
  }
  return undefined;
}

/** What the sections fill in, under the server's keys. Lines are sent unchanged. */
export function sectionsBody<Values extends object, Args>(
  sections: readonly FormSection<Values, Args>[],
  values: Values,
  args: Args,
  sends?: readonly (keyof Values)[],
): FormBody {
  const contents = sections.map(sectionContent);
  const fields = contents.flatMap(one => (one.lines ? [] : fieldsFor(one.fields, values, args)));
  const lines = contents.flatMap(one => (one.lines ? [one.lines.lines] : []));
  return bodyOf(fields, values, [...(sends ?? []), ...lines]);
}
