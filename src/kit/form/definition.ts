import type { ReactNode } from 'react';
import type { Section } from '../../ui/form/AnchoredSections';
import type { Form } from './Form';

/** Everything that tells one form from another. `Args` are what its page is opened with, `Result` what it answers. */
export type FormDefinition<Values extends object, Args extends object, Result> = {
  title: string | ((args: Args) => string);
  /** Fetches what the arguments lack, such as the record to edit. Nothing can be typed before it is there. */
  load?(args: Args, signal: AbortSignal): Promise<Partial<Args>>;
  start(args: Args): Values;
  /** Runs when the form can be filled in: adds what the server or the phone tells. `closed` ends with the page. */
  opened?(form: Form<Values>, args: Args, closed: AbortSignal): void;
  /** In order; the first that has something to say is heard, and nothing is sent. */
  checks: readonly Check<Values>[];
  /** How a check speaks: as an error notice unless said otherwise. */
  speaksBy?: 'error' | 'info' | 'toast';
  submitLabel?: string;
  /** Sends the form and answers what the page is to answer its opener. The form stays when that is undefined. */
  send(values: Values, args: Args): Promise<Result | undefined>;
} & (
  | { Rows(props: FormProps<Values, Args>): ReactNode; sections?: undefined }
  /** For a long form: its rows under titles, with a tab for each. */
  | { sections(props: FormProps<Values, Args>): readonly Section[]; Rows?: undefined }
);

/** What the rows are drawn from, anew with every change. */
interface FormProps<Values extends object, Args extends object> {
  form: Form<Values>;
  values: Values;
  args: Args;
}

/** What is missing or wrong, if anything. */
export type Check<Values> = (values: Values) => string | false | undefined | null;

export function firstProblem<Values>(checks: readonly Check<Values>[], values: Values): string | undefined {
  for (const check of checks) {
    const problem = check(values);
    if (problem) return problem;
  }
  return undefined;
}
