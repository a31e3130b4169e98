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
  /** The first values. `Record.fromJson({})` gives an empty record. */
  start(args: Args): Values;
  /**
   * Requests for first values that come later, such as the user's department. They run side by side while the
   * user fills in the form, and never replace what the user has set.
   */
  defaults?: readonly ((values: Values, args: Args, signal: AbortSignal) => Promise<Partial<Values>>)[];
  /** Runs when the form is open, for what `defaults` can't do. `closed` is aborted when the page closes. */
  opened?(form: Form<Values>, args: Args, closed: AbortSignal): unknown;
  /** The number of a new document, which the server proposes. */
  number?: NumberRule<Values, Args>;
  /** Sending waits for this first, for values that the server is still asked for. */
  beforeChecks?(values: Values): Promise<unknown> | undefined;
  /** For what concerns several rows. A row that must not be empty says so itself with `must`. */
  checks?: readonly Check<Values, Args>[];
  /** How the message of a check is shown: as an error notice by default. */
  noticeKind?: 'error' | 'info' | 'toast';
  /** The same for the first section, if it differs. */
  headNoticeKind?: 'error' | 'info' | 'toast';
  submitLabel?: string;
  /** The text of a second button, which does the same as the back arrow. */
  cancelLabel?: string;
  /** Keys that go into `body` although no row has them, such as the id of something that was picked. */
  sends?: readonly (keyof Values)[];
  /** Sends the form. Returns what the page answers; with undefined the form stays open. */
  send(filled: { values: Values; body: FormBody }, args: Args): Promise<Result | undefined>;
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

/** Returns a message if something is wrong. */
export type Check<Values, Args = {}> = (values: Values, args: Args) => string | false | undefined | null;

/** A page and what it is opened with: `next: id => pageCall(CustomerDetailPage, { id })`. */
interface PageCall {
  page: Page<any, any>;
  args: object;
}
export const pageCall = <Args extends object>(page: Page<Args, any>, args: NoInfer<Args>): PageCall => ({
  page,
  args,
});
