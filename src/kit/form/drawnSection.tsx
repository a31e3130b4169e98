import { Empty } from '#/ui/basics';
import type { Section } from '#/ui/form/AnchoredSections';
import { FieldRows } from './FieldRows';
import type { Form } from './Form';
import { LineRows, linesInForm } from './LineRows';
import { contentOf, type FormSection, fieldsOf, linesIn, type PlainLines } from './sections';

/** Draws one section of a form. */
export function drawnSection<Values extends object, Args>(
  section: FormSection<Values, Args>,
  form: Form<Values>,
  args: Args,
): Section {
  const { title, tab } = section;
  const content = contentOf(section);
  if (content.lines) return { title, tab, ...drawnLines(content.lines, form) };
  const { values, change, fill } = form;
  const fields = fieldsOf(content.fields, values, args);
  return { title, tab, content: <FieldRows of={values} fields={fields} change={change} fill={fill} /> };
}

function drawnLines<Values extends object>(section: PlainLines<Values>, form: Form<Values>) {
  const { add, emptyText = '请添加产品' } = section;
  async function addLines() {
    const more = await add?.(form.values);
    if (more) linesInForm(section, form).add(...more);
  }
  return {
    onAdd: add && addLines,
    content: linesIn(section, form.values).length ? (
      <LineRows section={section} form={form} />
    ) : (
      <Empty compact text={emptyText} />
    ),
  };
}
