import { useState } from 'react';
import { notice, toast } from '#/core/notices';
import { XEvent } from '#/core/XEvent';
import { sendChange } from '#/kit/actions/sendChange';
import { usePageRecord } from '#/kit/list/usePageLists';
import { Loaded } from '#/kit/load/Loaded';
import { OldContentBar, TryAgainBar } from '#/kit/load/TryAgain';
import { useCloseOnRefusal } from '#/kit/load/useCloseOnRefusal';
import { useLoad } from '#/kit/load/useLoad';
import type { ConfirmationArgs } from '#/modules/attendance/pages';
import { type Page, pauseTaps, usePage } from '#/stack';
import { TwoButtonBar } from '#/ui/form/TwoButtonBar';
import { confirm } from '#/ui/overlays/overlays';
import { Screen } from '#/ui/page/Screen';
import { Spinner } from '#/ui/page/Spinner';
import {
  AmountsSwitch,
  type MonthlySheet,
  SheetCertificate,
  SheetReview,
  type SheetRow,
  SheetRows,
} from './sheetViews';

/** A kind of monthly sheet that the employee confirms or sends back. */
export interface SheetKind<Sheet> {
  /** The word in its titles and questions: "考勤". */
  subject: string;
  load(args: ConfirmationArgs, signal: AbortSignal): Promise<Sheet>;
  /** The rows below name, number and phone. Until the sheet is loaded they have only their labels. */
  rows(sheet: Sheet | undefined): readonly SheetRow[];
  /** The values of `rows` are hidden until the user asks for them. */
  isPrivate?: boolean;
  /** Confirms the sheet, or asks for a review of it. */
  answer(args: ConfirmationArgs, isCorrect: boolean): Promise<unknown>;
  /** The notice after an accepted answer. */
  done?: string;
  /** Posted when the sheet was answered. */
  posts?: 'confirm_refresh';
}

const OPEN = 0;
const CONFIRMED = 1;

/**
 * The page of one sheet. A list knows the state of the sheet and names the view, which is then drawn at once.
 * Without `view` the loaded sheet decides, and the page closes if the server refuses to show it.
 */
export function sheetPage<Sheet extends MonthlySheet>(
  kind: SheetKind<Sheet>,
  view?: 'certificate' | 'review',
): Page<ConfirmationArgs> {
  const { subject, posts, done } = kind;

  return function SheetPage(args) {
    const { close } = usePage();
    const loaded = useLoad(signal => kind.load(args, signal));
    const { value: sheet, error, reload } = loaded;
    usePageRecord(loaded.reread);
    useCloseOnRefusal(view || sheet ? undefined : error);
    const figures = kind.rows(sheet);
    const hasAmounts = Boolean(kind.isPrivate) && figures.length > 0;
    const [isShown, setIsShown] = useState(false);
    const isHidden = hasAmounts && !isShown;

    /** Nobody confirms amounts that are hidden: the first tap only shows them. */
    function showAmountsFirst() {
      pauseTaps();
      setIsShown(true);
      toast('请先核对金额，再确认');
    }

    async function answer(isCorrect: boolean) {
      const question = isCorrect
        ? `您正在确认[${sheet?.userName ?? ''}]的${subject}信息，确认后将无法修改，是否确认？`
        : '是否确认本次操作？';
      if (!(await confirm(question, { title: '温馨提示' }))) return;
      await sendChange(kind.answer(args, isCorrect));
      if (done) notice.success(done);
      if (posts) XEvent.post(posts);
      close();
    }

    const title = `${subject}确认详情`;
    if (!view && !sheet)
      return (
        <Screen title={title}>
          <Loaded of={loaded}>{() => null}</Loaded>
        </Screen>
      );

    const rows = (
      <>
        {!sheet && (error === undefined ? <Waiting /> : <TryAgainBar onRetry={reload} />)}
        {hasAmounts && <AmountsSwitch isHidden={isHidden} onToggle={() => setIsShown(!isShown)} />}
        <SheetRows sheet={sheet} rows={isHidden ? figures.map(([label]) => [label, '****']) : figures} />
      </>
    );
    if (view ? view === 'certificate' : sheet?.isConfirm === CONFIRMED)
      return (
        <SheetCertificate subject={subject} month={args.time} sheet={sheet}>
          {rows}
        </SheetCertificate>
      );
    return (
      <Screen title={title}>
        {sheet && error !== undefined && <OldContentBar onRetry={reload} />}
        <SheetReview sheet={sheet}>{rows}</SheetReview>
        {sheet?.isConfirm === OPEN && (
          <TwoButtonBar
            left="申请复核"
            onLeft={() => answer(false)}
            right="确认无误"
            onRight={isHidden ? showAmountsFirst : () => answer(true)}
          />
        )}
      </Screen>
    );
  };
}

const Waiting = () => (
  <div className="appear-late absolute inset-x-0 top-160">
    <Spinner />
  </div>
);
