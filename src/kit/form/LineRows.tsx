import { memo, useMemo } from 'react';
import { Fields } from '#/kit/detail/Fields';
import { NumberedRow } from '#/ui/form/NumberedRow';
import { FieldRows } from './FieldRows';
import type { Form } from './Form';
import type { FormField } from './fields';
import { keyOf, type Lines, linesOf } from './lines';
import { lineFieldsOf, lineName, linesIn, type PlainLines } from './sections';

interface LineRowsProps<Values extends object> {
  section: PlainLines<Values>;
  form: Form<Values>;
}

/** The lines of a document. A change draws only its own line again, so typing stays quick with hundreds of lines. */
export function LineRows<Values extends object>({ section, form }: LineRowsProps<Values>) {
  const { fieldsUse = [] } = section;
  const lines = useMemo(() => linesInForm(section, form), [section, form]);
  // biome-ignore lint/correctness/useExhaustiveDependencies: new fields would draw all lines again
  const fields = useMemo(
    () => lineFieldsOf(section, form.values),
    [section, ...fieldsUse.map(key => form.values[key])],
  );
  return (
    <div className="flex flex-col gap-10">
      {linesIn(section, form.values).map((line, index) => (
        <LineRow
          key={keyOf(line)}
          name={lineName(section, index)}
          line={line}
          lines={lines}
          section={section}
          fields={fields}
        />
      ))}
    </div>
  );
}

/** The lines under the section's key. Changing them changes the form. */
export const linesInForm = <Values extends object>(section: PlainLines<Values>, form: Form<Values>) =>
  linesOf(
    () => linesIn(section, form.values),
    all => form.change({ [section.lines]: all } as Partial<Values>),
  );

interface LineRowProps {
  name: string;
  line: object;
  lines: Lines<object>;
  section: PlainLines<any>;
  fields: readonly FormField<any>[];
}

/** The browser skips lines that are out of sight. Their height is guessed until they have been seen. */
const LineRow = memo(function LineRow({ name, line, lines, section, fields }: LineRowProps) {
  const { info, fixed } = section;
  return (
    <div className="[contain-intrinsic-size:auto_600px] [content-visibility:auto]">
      <NumberedRow title={name} onDelete={fixed ? undefined : () => lines.remove(line)}>
        {info && <Fields bare of={line} fields={info as []} />}
        <FieldRows of={line} fields={fields} change={changes => lines.change(line, changes)} />
      </NumberedRow>
    </div>
  );
});
