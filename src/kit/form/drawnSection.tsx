import { Fields } from '#/kit/detail/Fields';
import type { Section } from '#/ui/form/AnchoredSections';
import { Empty } from '#/ui/page/Empty';
import { FieldRows } from './FieldRows';
import type { Form } from './Form';
import { LineRows, linesInForm, scrollToLine } from './LineRows';
import { type FormSection, fieldsFor, linesIn, type PlainLines, sectionContent } from './sections';

/** Draws one section of a form. */
export function drawnSection<Values extends object, Args>(
  section: FormSection<Values, Args>,
  form: Form<Values>,
  args: Args,
): Section {
  const { title, tab, addRow } = section;
  const content = sectionContent(section);
  if (content.lines) return { title, tab, ...drawnLines(content.lines, form) };
  const { values, change, fill } = form;
  const fields = fieldsFor(content.fields, values, args);
  const rows = <FieldRows of={values} fields={fields} change={change} fill={fill} />;
  const onAdd = addRow && (() => change(addRow(form.values)));
  return { title, tab, onAdd, content: rows };
}

function drawnLines<Values extends object>(section: PlainLines<Values>, form: Form<Values>) {
  const { add, addText, scan, totals, emptyText = '请添加产品' } = section;
  const lines = linesIn(section, form.values);
  async function addLines(answer: Promise<readonly object[] | undefined>) {
    const [first] = linesInForm(section, form).add(...((await answer) ?? []));
    if (first) scrollToLine(first);
  }
  return {
    addText,
    onAdd: add && (() => addLines(add(form.values))),
    onScan: scan && (() => addLines(scan(form.values))),
    content: lines.length ? (
      <>
        <LineRows section={section} form={form} />
        {totals && (
          <div className="mt-10 bg-card pt-8">
            <h3 className="px-15 py-4 font-medium">合计</h3>
            <Fields
              bare
              of={lines}
              fields={totals.map(([label, value]) => [label, () => value(lines, form.values)] as const)}
            />
          </div>
        )}
      </>
    ) : (
      <Empty compact text={typeof emptyText === 'string' ? emptyText : emptyText(form.values)} />
    ),
  };
}
