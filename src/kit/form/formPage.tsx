import { useEffect, useState } from 'react';
import { notice, toast } from '../../core/notices';
import { useStore } from '../../core/Store';
import { type Page, useLeaveGuard, usePage } from '../../stack';
import { Screen } from '../../ui/basics';
import { ConfirmWidget } from '../../ui/form/ConfirmWidget';
import { confirm } from '../../ui/overlays';
import { useUploads } from '../fields/useUploads';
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
  const { title, start, opened, Rows, checks, speaksBy = 'error', submitLabel, send } = definition;

  return function FormPage(args) {
    const { close } = usePage<Result>();
    const [form] = useState(() => new Form(start(args)));
    const { values, isChanged } = useStore(form);
    const uploads = useUploads();

    // biome-ignore lint/correctness/useExhaustiveDependencies: a page keeps what it was opened with
    useEffect(() => {
      const page = new AbortController();
      opened?.(form, args, page.signal);
      return () => page.abort();
    }, [form]);

    useLeaveGuard(isChanged, () => confirm('内容尚未提交，确定离开吗？'));

    async function submit() {
      const problem = uploads.problem ?? firstProblem(checks, form.values);
      if (problem) speakers[speaksBy](problem);
      else close(await send(form.values, args));
    }

    return (
      <Screen title={typeof title === 'string' ? title : title(args)}>
        <div className="flex-1 overflow-y-auto pt-10 pb-20">
          <Rows form={form} values={values} args={args} />
        </div>
        <ConfirmWidget onClick={submit}>{submitLabel}</ConfirmWidget>
      </Screen>
    );
  };
}
