import type { ReactNode } from 'react';
import type { Form } from './Form';

/** Everything that tells one form from another. `Args` are what its page is opened with, `Result` what it answers. */
export interface FormDefinition<Values extends object, Args extends object, Result> {
  title: string | ((args: Args) => string);
  start(args: Args): Values;
  /** Runs when the page has opened: fills in what the server or the phone tells. `closed` ends with the page. */
  opened?(form: Form<Values>, args: Args, closed: AbortSignal): void;
  /** The rows of the form, drawn anew with every change. */
  Rows(props: { form: Form<Values>; values: Values; args: Args }): ReactNode;
  /** In order; the first that has something to say is heard, and nothing is sent. */
  checks: readonly Check<Values>[];
  /** How a check speaks: as an error notice unless said otherwise. */
  speaksBy?: 'error' | 'info' | 'toast';
  submitLabel?: string;
  /** Sends the form and answers what the page is to answer its opener. */
  send(values: Values, args: Args): Promise<Result>;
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
