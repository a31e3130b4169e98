import type { ReactNode } from 'react';
import type { ByArgs } from '#/kit/load/pageArgs';
import type { Page } from '#/stack';
import type { Form } from './Form';
import type { NumberRule } from './FormNumber';
import type { FormBody } from './fields';
import type { FormFields, FormSection } from './sections';

/**
 * A form: its first values, its rows, its checks and its request. `Args` are what the page is opened with,
 * `Result` is what it answers. The values use the server's keys, so that `body` is ready to send.
 */
export type FormDefinition<Values extends object, Args extends object, Result> = {
  title: ByArgs<Args, string>;
  /** Fetches what is needed before the user can type, such as the record to edit. It is added to the arguments. */
  load?(args: Args, signal: AbortSignal): Promise<Partial<Args>>;
} & FormContentDefinition<Values, Args, Result>;

/** A form without its title bar. */
export type FormContentDefinition<Values extends object, Args extends object, Result> = {
  /** The first values. `Record.fromJson({})` gives an empty record. */
  start(args: Args): Values;
  /**
   * Requests for first values that come later, such as the user's department. They run side by side while the
   * user fills in the form, and never replace what the user has set. Sending waits for them.
   */
  defaults?: readonly ((values: Values, args: Args, signal: AbortSignal) => Promise<Partial<Values>>)[];
  /**
   * Runs when the form is open, for what `defaults` can't do. `closed` is aborted when the page closes.
   * Sending waits for what is given to `form.ask` or `form.waitFor`.
   */
  opened?(form: Form<Values>, args: Args, closed: AbortSignal): unknown;
  /** Returns more values to change after each change by the user. Copy a line with `changedLine`. */
  follow?(now: Values, before: Values): Partial<Values>;
  /** The number of a new document, which the server proposes. */
  number?: NumberRule<Values, Args>;
  /** Checks that concern several rows. For one row that must not be empty, use its `must`. */
  checks?: readonly Check<Values, Args>[];
  /** How the message of a check is shown: as an error notice by default. */
  noticeKind?: NoticeKind;
  /** Shown above the rows, such as a picture. In a long form it stands above the tab bar. */
  above?(values: Values, args: Args): ReactNode;
  /** Shown below the rows, such as a hint. */
  below?(values: Values, args: Args): ReactNode;
  submitLabel?: string;
  /** Replaces `submitLabel` while the form is being sent. */
  sendingLabel?: string;
  /** Replaces `submitLabel` while the form waits long for answers before it is sent: "正在自动填充 12/300". */
  waitingLabel?(values: Values): string | undefined;
  /** Replaces the usual notice when the user submits during an upload. */
  uploadingNotice?: string;
  /** The text of a second button, which does the same as the back arrow. */
  cancelLabel?: string;
  /** Keys that go into `body` although no row has them, such as the id of something that was picked. */
  sends?: readonly (keyof Values)[];
  /**
   * Asked after the checks: the user, or the server. With 'stay' the form stays open after sending and gets a new number.
   * Undefined sends nothing.
   */
  ask?(args: Args, values: Values): Promise<'close' | 'stay' | undefined>;
  /**
   * Sends the form. Returns what the page answers; with undefined the form stays open.
   * `isResent`: the number was taken, and the form is sent again with a new one.
   */
  send(
    filled: { values: Values; body: FormBody; isResent: boolean },
    args: Args,
  ): Promise<Result | undefined>;
  /**
   * For a record that several people edit, with a `load`. An edit loads it again before it is sent, and only what the
   * user has changed replaces the newest values. Otherwise it would undo what others have saved meanwhile.
   * `together`: keys that make sense only together, such as a city and its street. If the user has changed one of them,
   * all are sent as the user saw them.
   */
  keepsOthersChanges?: { together?: readonly (readonly (keyof Values)[])[] };
  /**
   * Sending twice does no harm, as when a record is edited. Otherwise the user is warned when it is unknown whether
   * the form has arrived. A form with a `number` knows this from `isNew`.
   */
  isRepeatable?: ByArgs<Args, boolean>;
  /** The notice after the form was sent: "提交成功". */
  done?: ByArgs<Args, string>;
  /** The page that opens instead of the form after sending, such as the page about the new record. */
  next?(result: Result, args: Args): PageCall | undefined;
} & (
  | {
      fields: FormFields<Values, Args>;
      /** The labels of the rows that are checked first. */
      checkOrder?: readonly string[];
      sections?: undefined;
    }
  /** A long form: a tab bar leads to its sections. */
  | { sections: readonly FormSection<Values, Args>[]; fields?: undefined }
);

export type NoticeKind = 'error' | 'info' | 'toast';

/** A message about one line. The form scrolls to it. */
export interface LineProblem<Key = never> {
  message: string;
  /** Counted from 0. */
  index: number;
  /** The key of the lines, if they are not the first ones of the form. */
  lines?: Key;
}

/** Returns a message if something is wrong. */
export type Check<Values, Args = {}> = (
  values: Values,
  args: Args,
) => string | LineProblem<keyof Values> | false | undefined | null;

/** A page and what it is opened with: `next: id => pageCall(CustomerDetailPage, { id })`. */
interface PageCall {
  page: Page<any, any>;
  args: object;
}
export const pageCall = <Args extends object>(page: Page<Args, any>, args: NoInfer<Args>): PageCall => ({
  page,
  args,
});
