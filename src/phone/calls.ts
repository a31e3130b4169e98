import { toast } from '#/core/notices';
import { host } from './host';
import { dial } from './links';

/** What the phone reports of a call that has ended. */
export interface CallReport {
  /** The server's code for whether, and how, the two got through to each other. */
  status: number;
  startedAt: Date;
  seconds: number;
}

/**
 * Phones a number, and answers when the call is over. A browser only opens the dialler and never learns how
 * the call went: it answers undefined, as does a call that could not be placed.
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
    return readReport(await host.calls.place(number));
  } catch {
    toast('调用拨号时出错');
    return undefined;
  }
}

/** Undefined when a value is missing or is no whole number: half a report is no record of a call. */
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
