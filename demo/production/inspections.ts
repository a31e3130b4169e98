import { daysAgo } from '../moments';
import type { Person } from '../people/people';
import { type Keys, refuse } from '../warehouse/Store';
import { Result } from './codes';
import { newReworkOrder } from './orders/lifeCycle';
import type { Inspection, Plant } from './Plant';

const MINUTE_IN_DAYS = 1 / 24 / 60;

export function openInspection(
  { inspections }: Plant,
  what: Pick<Inspection, 'type' | 'order' | 'task' | 'quantity' | 'reworkQuantity'>,
  by: Person,
) {
  const number = 1001 + inspections.length;
  const inspection: Inspection = {
    ...what,
    id: `inspection-${number}`,
    no: `SJD-${number}`,
    // An inspection must be later than its apply, also if it is completed at once.
    applied: { by, time: daysAgo(MINUTE_IN_DAYS) },
    result: Result.none,
    kept: {},
  };
  inspections.unshift(inspection);
  return inspection;
}

const NEEDED = {
  reportNumber: '检验报告编号',
  serverFileName: '检验报告',
  inspectionTime: '检验日期',
  inspectionUserId: '检验员',
  inspectionDepId: '检验部门',
};

/** A failed inspection makes a rework order: for the pieces marked for rework, or for all if none is marked. */
export function completeInspection(plant: Plant, inspection: Inspection, body: Keys) {
  const { inspectionResultsEnum: result, ...kept } = body;
  if (inspection.result !== Result.none) refuse('该检验记录已完成');
  if (![Result.passed, Result.failed, Result.tolerated].includes(result)) refuse('检验结果不能为空');
  for (const [key, name] of Object.entries(NEEDED)) if (!body[key]) refuse(`${name}不能为空`);
  inspection.result = result;
  inspection.kept = { ...kept, inspectionTime: String(body.inspectionTime).replace(' ', 'T') };
  if (result === Result.failed)
    plant.orders.unshift(
      newReworkOrder(plant, inspection.order, inspection.reworkQuantity || inspection.quantity),
    );
}
