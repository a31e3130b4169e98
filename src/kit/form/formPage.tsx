import { useEffect, useState } from 'react';
import { notice, toast } from '#/core/notices';
import { useStore } from '#/core/Store';
import { useHasUploads, useUploads } from '#/kit/files/useUploads';
import { Loaded } from '#/kit/load/Loaded';
import { forArgs } from '#/kit/load/pageArgs';
import { useClosing } from '#/kit/load/useClosing';
import { useLoad } from '#/kit/load/useLoad';
import { type Page, usePage } from '#/stack';
import { Screen } from '#/ui/basics';
import { AnchoredSections } from '#/ui/form/AnchoredSections';
import { ConfirmTwoWidget } from '#/ui/form/ConfirmTwoWidget';
import { ConfirmWidget } from '#/ui/form/ConfirmWidget';
import type { FormDefinition } from './definition';
import { drawnSection } from './drawnSection';
import { Form } from './Form';
import { scrollToLine } from './LineRows';
import { lineNamedIn, problemIn, sectionsBody } from './sections';
import { useLeaveQuestion } from './useLeaveQuestion';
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
      <Screen title={forArgs(title, args)}>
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
  const { start, defaults = [], opened, number, checks = [], noticeKind = 'error', sends, done } = definition;
  const { close, back, replace, willAnswer } = usePage<Result>();
  const [form] = useState(() => new Form(start(args)));
  const { isChanged } = useStore(form);
  const uploads = useUploads();
  const hasUploads = useHasUploads(uploads);
  const closing = useClosing();
  const sendWithNumber = useNumber(number, form, args);
  const sections = definition.sections ?? [
    { title: '', fields: definition.fields, checkOrder: definition.checkOrder },
  ];
  const closeQuestion = useLeaveQuestion(isChanged || hasUploads);

  // biome-ignore lint/correctness/useExhaustiveDependencies: a page keeps what it was opened with
  useEffect(() => {
    for (const load of defaults) void load(form.values, args, closing).then(form.suggest);
    void opened?.(form, args, closing);
  }, [form]);

  async function submit() {
    if (uploads.problem) return toast(uploads.problem);
    await definition.beforeChecks?.(form.values);
    if (closing.aborted) return;
    const problem = problemIn(sections, checks, form.values, args);
    if (problem) {
      const line = lineNamedIn(problem, sections, form.values);
      if (line) scrollToLine(line, 'end'); // its rows stand at its end
      const isInHead = !!problemIn(sections.slice(0, 1), [], form.values, args);
      return notices[(isInHead && definition.headNoticeKind) || noticeKind](problem);
    }

    const sending = sendWithNumber(() => {
      const { values } = form;
      return definition.send({ values, body: sectionsBody(sections, values, args, sends) }, args);
    });
    // If the user leaves while the request runs, the page beneath still gets the result.
    willAnswer(sending.catch(() => undefined));
    const result = await sending;
    if (result === undefined) return;

    closeQuestion();
    if (done) notice.success(forArgs(done, args));
    const next = definition.next?.(result, args);
    if (!next) return close(result);
    // The page beneath gets the result when the next page closes, because that page may change the record too.
    const shown = replace(next.page, next.args).then(() => result);
    willAnswer(shown.catch(() => result));
    // If the next page can't be loaded, the form must still close. Otherwise it could be sent twice.
    await shown.finally(() => close(result));
  }

  return (
    <>
      {definition.sections ? (
        <AnchoredSections sections={sections.map(section => drawnSection(section, form, args))} />
      ) : (
        <div className="flex-1 overflow-y-auto pt-10 pb-20">
          {drawnSection(sections[0]!, form, args).content}
        </div>
      )}
      {definition.cancelLabel ? (
        <ConfirmTwoWidget
          left={definition.cancelLabel}
          onLeft={back}
          right={definition.submitLabel ?? '提交'}
          onRight={submit}
        />
      ) : (
        <ConfirmWidget onClick={submit}>{definition.submitLabel}</ConfirmWidget>
      )}
    </>
  );
}
