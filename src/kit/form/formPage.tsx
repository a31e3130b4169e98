import { useEffect, useState } from 'react';
import { notice, toast } from '#/core/notices';
import { useStore } from '#/core/Store';
import { useHasUploads, useUploads } from '#/kit/files/useUploads';
import { Loaded } from '#/kit/load/Loaded';
import { useClosing } from '#/kit/load/useClosing';
import { useLoad } from '#/kit/load/useLoad';
import { type Page, useLeaveGuard, usePage } from '#/stack';
import { Screen } from '#/ui/basics';
import { AnchoredSections } from '#/ui/form/AnchoredSections';
import { ConfirmWidget } from '#/ui/form/ConfirmWidget';
import { confirm } from '#/ui/overlays';
import type { FormDefinition } from './definition';
import { drawnSection } from './drawnSection';
import { Form } from './Form';
import { problemIn, sectionsBody } from './sections';
import { useNumber } from './useNumber';

const notices = { ...notice, toast };

/**
 * A page to fill in and send. A double tap sends once. After a failure the form stays as it was filled in.
 * If the user leaves without sending, they are asked first.
 */
export function formPage<Values extends object, Args extends object, Result>(
  definition: FormDefinition<Values, Args, Result>,
): Page<Args, Result> {
  const { title, load } = definition;
  const Content = load ? LoadedForm : OpenForm;
  return function FormPage(args) {
    return (
      <Screen title={typeof title === 'string' ? title : title(args)}>
        <Content definition={definition} args={args} />
      </Screen>
    );
  };
}

interface FormProps<Values extends object, Args extends object, Result> {
  definition: FormDefinition<Values, Args, Result>;
  args: Args;
}

function LoadedForm<Values extends object, Args extends object, Result>(
  props: FormProps<Values, Args, Result>,
) {
  const { definition, args } = props;
  const found = useLoad(async signal => definition.load?.(args, signal));
  return (
    <Loaded of={found}>{found => <OpenForm definition={definition} args={{ ...args, ...found }} />}</Loaded>
  );
}

function OpenForm<Values extends object, Args extends object, Result>({
  definition,
  args,
}: FormProps<Values, Args, Result>) {
  const { start, opened, number, Rows, checks = [], noticeKind = 'error', sends } = definition;
  const { close, replace, willAnswer } = usePage<Result>();
  const [form] = useState(() => new Form(start(args)));
  const { values, isChanged } = useStore(form);
  const uploads = useUploads();
  const hasUploads = useHasUploads(uploads);
  const closing = useClosing();
  const sendWithNumber = useNumber(number, form, args);
  const sections =
    definition.sections ?? (definition.fields ? [{ title: '', fields: definition.fields }] : []);

  // biome-ignore lint/correctness/useExhaustiveDependencies: a page keeps what it was opened with
  useEffect(() => void opened?.(form, args, closing), [form]);

  useLeaveGuard(isChanged || hasUploads, () => confirm('内容尚未提交，确定离开吗？'));

  async function submit() {
    if (uploads.problem) return toast(uploads.problem);
    const problem = problemIn(sections, checks, form.values, args);
    if (problem) return notices[noticeKind](problem);
    const result = await sendWithNumber(() => {
      const { values } = form;
      return definition.send({ values, body: sectionsBody(sections, values, args, sends) }, args);
    });
    if (result === undefined) return;
    const next = definition.next?.(result, args);
    if (!next) return close(result);
    // The page that opened the form hears what happens to the new record.
    willAnswer(replace(next.page, next.args));
  }

  return (
    <>
      {definition.sections ? (
        <AnchoredSections sections={sections.map(section => drawnSection(section, form, args))} />
      ) : (
        <div className="flex-1 overflow-y-auto pt-10 pb-20">
          {Rows ? (
            <Rows form={form} values={values} args={args} />
          ) : (
            drawnSection(sections[0]!, form, args).content
          )}
        </div>
      )}
      <ConfirmWidget onClick={submit}>{definition.submitLabel}</ConfirmWidget>
    </>
  );
}
