import { over, plus } from '#/core/format/decimal';

/** How far a whole order has come. Each value goes from 0 to 1. */
export interface OrderProgress {
  workOrderIssueProgress: number | null;
  workOrderScheduleProgress: number | null;
  processReportProgress: number | null;
  workOrderReportProgress: number | null;
}

interface Process {
  processName: string | null;
  processQuantity: number | null;
  assignTaskQuantity: number | null;
  processReportQuantity: number | null;
}

export interface Ring {
  name: string;
  value: number;
}

const shareOf = (part: number | null, whole: number | null) =>
  whole !== null && whole > 0 ? Number(over(part, whole)) : 0;

export const withinOne = (share: number) => Math.max(0, Math.min(share, 1));

/** The rings of the page 生产报工, and their mean. */
export function reportedRings(processes: readonly Process[]) {
  const rings = processes.map(({ processName, processQuantity, processReportQuantity }) => ({
    name: processName ?? '--',
    value: withinOne(shareOf(processReportQuantity, processQuantity ?? 1)),
  }));
  return { rings, mean: shareOf(Number(plus(...rings.map(({ value }) => value))), rings.length) };
}

/** The rings of a production order may say more than 100%. A process without tasks counts as not reported. */
export const productionRings = (processes: readonly Process[]) =>
  ringsOf(processes, '', (part, { processQuantity, assignTaskQuantity }) =>
    (assignTaskQuantity ?? 0) > 0 ? shareOf(part, processQuantity ?? 1) : 0,
  );

export const reworkRings = (processes: readonly Process[]) =>
  ringsOf(processes, '--', (part, { processQuantity }) => withinOne(shareOf(part, processQuantity)));

function ringsOf(
  processes: readonly Process[],
  noName: string,
  share: (part: number | null, of: Process) => number,
) {
  const of = (key: 'assignTaskQuantity' | 'processReportQuantity'): Ring[] =>
    processes.map(process => ({ name: process.processName || noName, value: share(process[key], process) }));
  return { scheduled: of('assignTaskQuantity'), reported: of('processReportQuantity') };
}
