import { toast } from '#/core/notices';
import { host } from './host';
import { dial, dialled } from './links';

/** What the phone reports of a call that has ended. */
export interface CallReport {
  /** The server's code for the result of the call. */
  status: number;
  startedAt: Date;
  seconds: number;
}

/**
 * Calls a number, and answers when the call is over. Undefined if the call could not be placed. Also undefined in a
 * browser, which only opens the dialler.
 */
export async function placeCall(number: string): Promise<CallReport | undefined> {
  if (!number) {
    toast('通话异常');
    return undefined;
  }
  if (!host.calls) {
    await dial(number);
    return undefined;
  }
  try {
    return readReport(await host.calls.place(dialled(number)));
  } catch {
    toast('调用拨号时出错');
    return undefined;
  }
}

/** Undefined if a value is missing or is not a whole number. */
export function readReport(report: {
  type?: unknown;
  date?: unknown;
  duration?: unknown;
}): CallReport | undefined {
  const [status, date, seconds] = [report.type, report.date, report.duration].map(value =>
    typeof value === 'string' && /^\d+$/.test(value) ? Number(value) : undefined,
  );
  if (status === undefined || date === undefined || seconds === undefined) return undefined;
  return { status, startedAt: new Date(date), seconds };
}
