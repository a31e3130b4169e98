import { useEffect, useState } from 'react';
import { notice, toast } from '../../core/notices';
import { useStore } from '../../core/Store';
import { type Page, useLeaveGuard, usePage } from '../../stack';
import { Screen } from '../../ui/basics';
import { AnchoredSections } from '../../ui/form/AnchoredSections';
import { ConfirmWidget } from '../../ui/form/ConfirmWidget';
import { confirm } from '../../ui/overlays';
import { useHasUploads, useUploads } from '../fields/useUploads';
import { Loaded } from '../load/Loaded';
import { useClosing } from '../load/useClosing';
import { useLoad } from '../load/useLoad';
import { type FormDefinition, firstProblem } from './definition';
import { Form } from './Form';

const speakers = { ...notice, toast };

/**
 * A page to fill in and send. It sends once however often it is tapped, and keeps what was typed
 * through every failure. Whoever leaves it with something unsent is asked first.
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
  const { start, opened, Rows, sections, checks, speaksBy = 'error', submitLabel, send } = definition;
  const { close } = usePage<Result>();
  const [form] = useState(() => new Form(start(args)));
  const { values, isChanged } = useStore(form);
  const uploads = useUploads();
  const hasUploads = useHasUploads(uploads);
  const closing = useClosing();

  // biome-ignore lint/correctness/useExhaustiveDependencies: a page keeps what it was opened with
  useEffect(() => opened?.(form, args, closing), [form]);

  useLeaveGuard(isChanged || hasUploads, () => confirm('内容尚未提交，确定离开吗？'));

  async function submit() {
    if (uploads.problem) return toast(uploads.problem);
    const problem = firstProblem(checks, form.values);
    if (problem) return speakers[speaksBy](problem);
    const result = await send(form.values, args);
    if (result !== undefined) close(result);
  }

  const props = { form, values, args };
  return (
    <>
      {sections ? (
        <AnchoredSections sections={sections(props)} />
      ) : (
        <div className="flex-1 overflow-y-auto pt-10 pb-20">
          <Rows {...props} />
        </div>
      )}
      <ConfirmWidget onClick={submit}>{submitLabel}</ConfirmWidget>
    </>
  );
}
