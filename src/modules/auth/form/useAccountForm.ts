import { useState } from 'react';
import { plainTel } from '#/core/format/validation';
import { busy, toast } from '#/core/notices';
import { useClosing } from '#/kit/load/useClosing';
import { accountChecks, type Entries, problemOf } from '#/modules/auth/rules/checks';

export type AccountFormState = ReturnType<typeof useAccountForm>;

/** What the user has entered. It stays after a failure. */
export function useAccountForm(start?: Partial<Entries>) {
  const [entries, setEntries] = useState<Entries>({
    account: '',
    password: '',
    code: '',
    isAgreed: false,
    ...start,
  });
  const set = (changes: Partial<Entries>) => setEntries(before => ({ ...before, ...changes }));

  const closing = useClosing();

  /** Checks the entries and sends them. Leaving the page cancels the request. */
  async function submit(
    purpose: keyof typeof accountChecks,
    waiting: string,
    work: (entries: Entries, signal: AbortSignal) => Promise<void>,
  ) {
    const { account, password, code } = entries;
    const given = {
      ...entries,
      account: plainTel(account.trim()),
      password: password.trim(),
      code: code.trim(),
    };
    const problem = problemOf(accountChecks[purpose], given);
    if (problem) return toast(problem);
    (document.activeElement as HTMLElement | null)?.blur(); // hides the keyboard
    await busy(work(given, closing), waiting);
  }

  return { entries, set, submit };
}
