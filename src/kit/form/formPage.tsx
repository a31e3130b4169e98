import { useEffect, useRef, useState } from 'react';
import { CallFailed, isClearRefusal, isUnknown } from '#/core/http/CallFailed';
import { showError } from '#/core/http/handleError';
import { MAYBE_SAVED, sendOnce } from '#/core/http/sendOnce';
import { notice, takeNotice, toast } from '#/core/notices';
import { useStore } from '#/core/Store';
import { holdSession } from '#/core/session/holdSession';
import { only } from '#/core/words';
import { tellMaybeSaved, tellNotSent } from '#/kit/actions/sendChange';
import { useHasUploads, useUploads } from '#/kit/files/useUploads';
import { rereadOpenPages } from '#/kit/list/usePageLists';
import { Loaded } from '#/kit/load/Loaded';
import { forArgs } from '#/kit/load/pageArgs';
import { useClosing } from '#/kit/load/useClosing';
import { useLoad } from '#/kit/load/useLoad';
import { type Page, usePage } from '#/stack';
import { AnchoredSections } from '#/ui/form/AnchoredSections';
import { SubmitBar } from '#/ui/form/SubmitBar';
import { TwoButtonBar } from '#/ui/form/TwoButtonBar';
import { confirm } from '#/ui/overlays/overlays';
import { Screen } from '#/ui/page/Screen';
import type { FormContentDefinition, FormDefinition } from './definition';
import { drawnSection } from './drawnSection';
import { Form } from './Form';
import { scrollToLine } from './LineRows';
import { type FormSection, problemIn, sectionsBody, shownSections } from './sections';
import { useLeaveQuestion } from './useLeaveQuestion';
import { useNumber } from './useNumber';

const notices = { ...notice, toast };

/** So long a wait must be explained to the user. */
const LONG_WAIT_MS = 1000;

const MAYBE_SAVED_QUESTION = '刚才的提交可能已成功，现在返回核对吗？';
const STOPPED_QUESTION = '提交已停止，离开后不保留已填内容。确定离开吗？';
const SEND_AGAIN_QUESTION = `${MAYBE_SAVED}。仍要再提交一次吗？`;
const sayLocked = () => notice.info('正在提交，暂时不能修改');

export const sendAnywayButtons = { cancel: '返回检查', ok: '仍要提交' };

/** Asks whether to send without the missing values. Otherwise a broken service would block the form. */
async function maySendIncomplete() {
  // The notice of the failure would cover the question, so its text moves into the dialog.
  const reason = takeNotice();
  const question = '部分内容加载失败，没有自动填入。仍要提交吗？';
  return confirm(
    reason ? (
      <>
        {question}
        <p className="mt-6 text-13 text-faint">{reason}</p>
      </>
    ) : (
      question
    ),
    sendAnywayButtons,
  );
}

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

/** A form without a title bar, for a page of your own that loads the form's record. */
export const formContent =
  <Values extends object, Args extends object, Result>(
    definition: FormContentDefinition<Values, Args, Result>,
  ) =>
  (args: Args) => <OpenForm definition={definition} args={args} />;

interface FormProps<Values extends object, Args extends object, Result> {
  definition: FormDefinition<Values, Args, Result>;
  args: Args;
}

function LoadedForm<Values extends object, Args extends object, Result>(
  props: FormProps<Values, Args, Result>,
) {
  const { definition, args } = props;
  const found = useLoad(async signal => definition.load?.(args, signal));
  // Somebody else may have changed or deleted the record. The pages beneath then show it as it is now.
  const isRefused = isClearRefusal(found.error);
  useEffect(() => {
    if (isRefused) void rereadOpenPages();
  }, [isRefused]);
  // This is a part of sending, which goes on when the page closes. So it is never cancelled.
  const loadAgain = async () => ({
    ...args,
    ...(await definition.load?.(args, new AbortController().signal)),
  });
  return (
    <Loaded of={found}>
      {found => <OpenForm definition={definition} args={{ ...args, ...found }} loadAgain={loadAgain} />}
    </Loaded>
  );
}

function OpenForm<Values extends object, Args extends object, Result>({
  definition,
  args,
  loadAgain,
}: {
  definition: FormContentDefinition<Values, Args, Result>;
  args: Args;
  loadAgain?(): Promise<Args>;
}) {
  const { start, defaults = [], opened, number, checks = [], noticeKind = 'error', sends, done } = definition;
  const { close, back, replace, willAnswer } = usePage<Result>();
  const [form] = useState(() => new Form(start(args), definition.follow));
  const { isChanged } = useStore(form);
  const uploads = useUploads();
  const hasUploads = useHasUploads(uploads);
  const closing = useClosing();
  const formNumber = useNumber(number, form, args);
  /** The result of the last successful sending. */
  const lastResult = useRef<Result>(undefined);
  const sections: readonly FormSection<Values, Args>[] = definition.sections ?? [
    { title: '', fields: definition.fields, checkOrder: definition.checkOrder },
  ];
  /** From the tap on the button on, the rows can't be changed. So what is sent is what the user saw then. */
  const [isLocked, setLocked] = useState(false);
  const [waitsLong, setWaitsLong] = useState(false);
  const [isSending, setSending] = useState(false);
  /** Ends the waiting for missing answers before the form is sent. */
  const stopWaiting = useRef(() => {});
  const [tries] = useState(() => ({ mayBeSaved: false }));
  const submitLabel =
    (waitsLong && definition.waitingLabel?.(form.values)) ||
    (isSending && definition.sendingLabel) ||
    definition.submitLabel;
  const closeQuestion = useLeaveQuestion(isChanged || hasUploads || isLocked, {
    text: tries.mayBeSaved ? MAYBE_SAVED_QUESTION : isLocked ? STOPPED_QUESTION : undefined,
    isSending,
    onAsk: () => stopWaiting.current(),
  });

  // biome-ignore lint/correctness/useExhaustiveDependencies: a page keeps what it was opened with
  useEffect(() => {
    for (const load of defaults) form.ask(() => load(form.values, args, closing).then(form.suggest));
    void opened?.(form, args, closing);
  }, [form]);

  /** The newest record, with the changes of this user in it. */
  async function withOthersChanges(values: Values): Promise<Values> {
    const newest = await loadAgain?.().catch(error => {
      if (isClearRefusal(error)) throw error;
      return tellNotSent(error);
    });
    if (!newest) return values;
    const opened = start(args);
    const isChanged = (key: keyof Values) =>
      form.keysOfUser.has(key) || JSON.stringify(values[key]) !== JSON.stringify(opened[key]);
    const keys = Object.keys(values) as (keyof Values)[];
    const groups = [...keys.map(key => [key]), ...(definition.keepsOthersChanges?.together ?? [])];
    return { ...start(newest), ...only(values, groups.filter(group => group.some(isChanged)).flat()) };
  }

  function send(checked: Values) {
    const isRepeatable = forArgs(definition.isRepeatable ?? (number ? !number.isNew(args) : false), args);
    const checkSession = holdSession();
    let requests = 0;
    function request(values: Values) {
      checkSession();
      const filled = { values, body: sectionsBody(sections, values, args, sends), isResent: requests++ > 0 };
      return isRepeatable
        ? definition.send(filled, args).catch(tellMaybeSaved)
        : sendOnce(() => definition.send(filled, args), tries);
    }
    async function sendChecked() {
      const values =
        isRepeatable && definition.keepsOthersChanges ? await withOthersChanges(checked) : checked;
      return formNumber ? formNumber.send(values, request) : request(values);
    }
    // A request that comes before, such as that about the number, may fail too. It must not hide the warning.
    const sending = tries.mayBeSaved ? sendOnce(sendChecked, tries) : sendChecked();
    return sending.catch(error => {
      if (!requests) checkSession();
      // After a change of the organisation, the answer to the saving request is dropped.
      else if (error instanceof CallFailed && error.kind === 'cancelled')
        checkSession('请回到原组织核对刚才的提交是否成功');
      throw error;
    });
  }

  /** The form may have been saved, or somebody else has changed its record. Load the open pages again when it closes. */
  function rereadLater(error: unknown): undefined {
    if (!isUnknown(error) && !isClearRefusal(error)) return;
    if (closing.aborted) void rereadOpenPages();
    else closing.addEventListener('abort', rereadOpenPages);
  }

  /** Waits for all missing answers. Undefined if the user goes back meanwhile. */
  async function waitForAnswers() {
    if (!form.isAsking) return true;
    setLocked(true);
    const stopped = new Promise<undefined>(resolve => (stopWaiting.current = () => resolve(undefined)));
    const timer = setTimeout(() => setWaitsLong(true), LONG_WAIT_MS);
    const isComplete = await Promise.race([form.isComplete(), stopped]);
    clearTimeout(timer);
    setWaitsLong(false);
    return isComplete;
  }

  const submit = () => checkAndSend().finally(() => setLocked(false));

  async function checkAndSend() {
    formNumber?.askIfMissing();
    const isComplete = await waitForAnswers();
    if (isComplete === undefined || closing.aborted) return;
    if (uploads.isRunning && definition.uploadingNotice) return notice.info(definition.uploadingNotice);
    if (uploads.problem) return toast(uploads.problem);
    // What is checked here is sent, also at a further try.
    const { values, changeCount } = form;
    const problem = problemIn(sections, checks, values, args);
    if (problem) {
      if (problem.line) scrollToLine(problem.line, 'end'); // the inputs are at the end of a line
      // "Please enter the number" alone would hide that the line is down.
      const reason = formNumber?.isMissing && takeNotice();
      const text = reason ? `${reason}\n${problem.message}` : problem.message;
      return notices[problem.noticeKind ?? noticeKind](text);
    }
    setLocked(true);
    if (!isComplete && !(await maySendIncomplete())) return;
    // The notice about the lost answer is easily missed.
    const mayDouble = tries.mayBeSaved && !formNumber?.isProtected(values);
    if (mayDouble && !(await confirm(SEND_AGAIN_QUESTION, { ok: '再提交一次' }))) return;
    const afterwards = definition.ask ? await definition.ask(args, values) : 'close';
    if (!afterwards) return;

    setSending(true);
    // The next record can be filled in meanwhile. What the user changes now stays in the form.
    if (afterwards === 'stay') setLocked(false);
    const sending = send(values).finally(() => setSending(false));
    // If the user leaves while the request runs, the page beneath still gets the result.
    willAnswer(
      sending.catch(rereadLater).then(result => (lastResult.current = result ?? lastResult.current)),
    );
    const result = await sending;
    if (result === undefined) return;

    closeQuestion();
    if (done) notice.success(forArgs(done, args));
    if (afterwards === 'stay') {
      form.set({ isChanged: form.changeCount > changeCount });
      // After a failure, sending asks again.
      return void formNumber?.replace(() => {});
    }
    const next = definition.next?.(result, args);
    if (!next) return close(result);
    // The page beneath gets the result when the next page closes, because that page may change the record too.
    // A moment later, because a page whose code is there takes this one away at once, with the answer of that moment.
    const shown = Promise.resolve()
      .then(() => replace(next.page, next.args))
      .then(() => result);
    willAnswer(shown.catch(() => result));
    // If the next page can't be loaded, the form must still close. Otherwise it could be sent twice.
    await shown.catch(showError);
    close(result);
  }

  const drawn = shownSections(sections, form.values, args).map(section => drawnSection(section, form, args));
  const above = definition.above?.(form.values, args);
  const below = definition.below?.(form.values, args);
  const onLockedTap = isLocked ? sayLocked : undefined;
  return (
    <>
      {definition.sections ? (
        <>
          {above}
          <AnchoredSections sections={drawn} onLockedTap={onLockedTap} />
          {below}
        </>
      ) : (
        <div
          className={`flex-1 overflow-y-auto overflow-x-hidden pb-20 ${above ? '' : 'pt-10'}`}
          onClick={onLockedTap && (event => event.target === event.currentTarget && onLockedTap())}
        >
          {above}
          <div className="contents" inert={isLocked}>
            {drawn[0]!.content}
          </div>
          {below}
        </div>
      )}
      {definition.cancelLabel ? (
        <TwoButtonBar
          left={definition.cancelLabel}
          onLeft={back}
          right={submitLabel ?? '提交'}
          onRight={submit}
        />
      ) : (
        <SubmitBar onClick={submit}>{submitLabel}</SubmitBar>
      )}
    </>
  );
}
