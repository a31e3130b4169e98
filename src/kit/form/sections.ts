import type { Field } from '#/kit/detail/Field';
import type { Check, NoticeKind } from './definition';
import { bodyOf, type FormBody, type FormField, missingIn } from './fields';

/** The fields of a form. A function if they depend on the values or on what the page was opened with. */
export type FormFields<Values, Args> =
  readonly FormField<Values>[] | ((values: Values, args: Args) => readonly FormField<Values>[]);

/** One part of a long form: fields, or the lines of a document. `tab` is the short title for the tab bar. */
export type FormSection<Values, Args> = {
  title: string;
  tab?: string;
  /** False hides the section. It is then not checked, but its values are still sent. */
  isShown?(values: Values, args: Args): boolean | null | undefined;
  /** How the messages about this section are shown, if not like those of the form. */
  noticeKind?: NoticeKind;
  /** For fields with rows that repeat: offers 新增 beside the title. Returns the values with one more row. */
  addRow?(values: Values): Partial<Values>;
} & (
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
  /** A function if the rows depend on the head of the form. It runs again when a value changes that it has read. */
  fields: LineFields<Values, Line>;
  /** Lets the user choose more lines. Returns undefined if they went back. */
  add?(values: Values): Promise<readonly Line[] | undefined>;
  /** Does the same by scanning a code. */
  scan?(values: Values): Promise<readonly Line[] | undefined>;
  /** The text of the button for `add`. "新增" by default. */
  addText?: string;
  /** Figures about all lines, shown below them. */
  totals?: readonly (readonly [
    label: string,
    value: (lines: readonly Line[], values: Values) => string | number,
  ])[];
  /** The lines can't be deleted. */
  fixed?: boolean;
  /** The message when there are no lines. Without it, no line is required. */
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

export const shownSections = <Values, Args>(
  sections: readonly FormSection<Values, Args>[],
  values: Values,
  args: Args,
) => sections.filter(({ isShown }) => !isShown || isShown(values, args));

/** Why a form can't be sent. */
interface Problem {
  message: string;
  /** The line that the message is about. */
  line?: object;
  /** The `noticeKind` of the section that the message is about. */
  noticeKind?: NoticeKind;
}

/** The first problem of a form: sections from top to bottom, then `checks`. Undefined if the form can be sent. */
export function problemIn<Values, Args>(
  sections: readonly FormSection<Values, Args>[],
  checks: readonly Check<Values, Args>[],
  values: Values,
  args: Args,
): Problem | undefined {
  for (const section of shownSections(sections, values, args)) {
    const { noticeKind, checkOrder } = section;
    const content = sectionContent(section);
    if (content.lines) {
      const problem = missingInLines(content.lines, values);
      if (problem) return { ...problem, noticeKind };
    } else {
      const message = missingIn(inCheckOrder(fieldsFor(content.fields, values, args), checkOrder), values);
      if (message) return { message, noticeKind };
    }
  }
  for (const check of checks) {
    const found = check(values, args);
    if (!found) continue;
    if (typeof found === 'string') return { message: found };
    const section = sections.find(({ lines }) => lines !== undefined && lines === (found.lines ?? lines));
    const lines = section && linesIn(section as PlainLines<Values>, values);
    return { message: found.message, line: lines?.[found.index], noticeKind: section?.noticeKind };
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
function missingInLines<Values>(section: PlainLines<Values>, values: Values): Problem | undefined {
  const { must, checkOrder, hasNoQuotes } = section;
  const quote = hasNoQuotes ? '' : '"';
  const lines = linesIn(section, values);
  if (must && !lines.length) return { message: must };
  const fields = inCheckOrder(lineFieldsOf(section, { values }), checkOrder);
  for (const [index, line] of lines.entries()) {
    const problem = missingIn(fields, line);
    if (!problem) continue;
    const name = quote + lineName(section, index) + quote;
    return { message: problem.replace('{number}', String(index + 1)).replace('{line}', name), line };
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
